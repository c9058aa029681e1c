#pragma once

#include <cstdint>
#include <string>

#include "runtime/display/Image.h"

namespace rt {

enum class Align { Left, Center, Right };
enum class VAlign { Top, Middle, Bottom };

struct TextFormat {
    double size = 20;
    std::uint32_t color = 0xFFFFFF;
    bool bold = false;
    Align align = Align::Left;
    double lineSpacing = 0;
    bool underline = false;
};

/// Text in a box. A width or height of 0 or less is the text's natural one, known at once.
///
/// Plain by default. As markup it knows `font` (color, size), `b`, `i`, `u`, `br`, `p` and entities,
/// and ignores the rest. Glyphs come from one chain of fonts that covers every language of the game.
class TextField : public SizedObject {
public:
    TextField(double width, double height, std::string text = {}, TextFormat format = {});
    ~TextField() override;

    const std::string& text() const { return text_; }
    void setText(std::string text);
    void setMarkup(std::string markup);
    /// Plain text for use inside markup.
    static std::string escape(std::string_view plain);

    const TextFormat& format() const { return format_; }
    void setFormat(const TextFormat& format);
    void setVAlign(VAlign align);
    void setWordWrap(bool wrap);
    /// Natural widths are wrapped here; 0 for no limit.
    void setMaxWidth(double width);
    void resize(double width, double height) override;

    Point textSize() const; ///< of the laid-out text, without the box
    /// Caret place before a UTF-16 unit, and back. For editors.
    Rect caretRect(std::size_t unit) const;
    std::size_t unitAt(Point local) const;

    Rect localBounds() const override;
    void draw(Painter& painter) override;

private:
    void layOut() const;

    std::string text_;
    bool markup_ = false;
    TextFormat format_;
    VAlign vAlign_ = VAlign::Top;
    bool wrap_ = true;
    double maxWidth_ = 0;
    mutable Ref<Object> laid_; ///< layout and drawn glyphs, made when asked for
};

} // namespace rt
