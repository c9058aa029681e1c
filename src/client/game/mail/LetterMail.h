#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Value.h"

namespace game {

/// A letter: its title, text and sender, what lies in it, and the buttons below.
class LetterMail : public LayoutGroup {
public:
    explicit LetterMail(const Value& letter);

    /// The icon and the name of a part of a letter, "c1" to "c4".
    static Ref<LayoutGroup> createHeading(const char* icon, const std::string& name);

protected:
    void initialize() override;
    virtual std::string subject() const = 0;
    virtual std::string text() const = 0;
    virtual int portrait() const { return 0; }
    /// Beside the sender, at the end of the text.
    virtual void addToText(LayoutGroup&) {}
    virtual void addToRewards() {}
    void showText();

    const Value letter, body; ///< the letter as sent, and its parsed `body`

private:
    void addTitle();
    void addContent();
    void addRewards();
    void addButtons();

    Ref<Label> subject_, text_;
};

/// A letter of the game itself. What lies in it can be claimed.
class SystemMail : public LetterMail {
public:
    using LetterMail::LetterMail;

protected:
    std::string subject() const override;
    std::string text() const override;
    void addToRewards() override;

private:
    void showClaimed();

    Ref<Button> claim_;
};

/// A letter of another player, in his words or in translation.
class PlayerMail : public LetterMail {
public:
    explicit PlayerMail(const Value& letter);

protected:
    std::string subject() const override;
    std::string text() const override;
    int portrait() const override { return body["icon"].toInt(); }
    void addToText(LayoutGroup& row) override;

private:
    bool isTranslated_;
};

} // namespace game
