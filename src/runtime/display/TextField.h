#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "runtime/display/Image.h"
#include "runtime/display/Markup.h"

namespace rt {

enum class Align { Left, Center, Right };
enum class VAlign { Top, Middle, Bottom };

/// How much of the spare room goes before what is aligned.
inline double roomBefore(Align align, double spare)
{
    return align == Align::Left ? 0 : align == Align::Center ? spare / 2 : spare;
}
inline double roomBefore(VAlign align, double spare)
{
    return align == VAlign::Top ? 0 : align == VAlign::Middle ? spare / 2 : spare;
}

struct TextFormat {
    double size = 20;
    std::uint32_t color = 0xFFFFFF;
    bool bold = false;
    Align align = Align::Left;
    double lineSpacing = 0;
    bool underline = false;

    bool operator==(const TextFormat&) const = default;
};

/// Text in a box. A width or height of 0 or less is the text's natural one, known at once.
/// It takes no touches unless told so.
///
/// Plain by default. As markup it knows `font` (color, size), `b`, `i`, `u`, `br`, `p` and entities,
/// and ignores the rest. Glyphs come from one chain of fonts that covers every language of the game.
class TextField : public SizedObject {
public:
    TextField(double width, double height, std::string text = {}, TextFormat format = {});

    const std::string& text() const { return text_; }
    void setText(std::string text);
    void setMarkup(std::string_view markup); ///< `text()` is then the text without its tags
    /// Plain text for use inside markup.
    static std::string escape(std::string_view plain);
    static std::string colored(std::string_view plain, std::uint32_t color);

    const TextFormat& format() const { return format_; }
    void setFormat(const TextFormat& format);
    void setVAlign(VAlign align);
    void setWordWrap(bool wrap);
    /// The letters get smaller when one line is wider than its box; with word wrap, when a single word is.
    void setShrinks(bool shrinks);
    /// A dark edge around the letters, for texts that stand on pictures.
    void setOutlined(bool outlined);
    /// Natural widths end here: with a new line, or without word wrap in dots. 0 for no limit.
    void setMaxWidth(double width);
    void resize(double width, double height) override;
    double layoutWidth() const override;
    double layoutHeight() const override;

    Point textSize() const;   ///< of the laid-out text, without the box
    bool breaksWords() const; ///< where a word is wider than a line
    /// Caret place before a UTF-16 unit, and back. For editors.
    Rect caretRect(std::size_t unit) const;
    std::size_t unitAt(Point local) const;

    Rect localBounds() const override;
    void draw(Painter& painter) override;

protected:
    void leftStage() override;

private:
    struct Laid;
    Laid& laid() const;
    void layOut(double part) const;
    std::pair<double, bool> typeOf(const TextSpan& span) const; ///< size, and whether it is bold
    void layOutAnew();
    Point origin() const; ///< of the laid-out text in the box

    std::string text_;
    std::vector<TextSpan> spans_;
    TextFormat format_;
    VAlign vAlign_ = VAlign::Top;
    bool wrap_ = true, shrinks_ = false, outlined_ = false;
    double maxWidth_ = 0;
    mutable std::unique_ptr<Laid> laid_; ///< layout and drawn glyphs, made when asked for
};

} // namespace rt
