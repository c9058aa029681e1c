#pragma once

#include <string>
#include <vector>

#include "client/core/BaseScreen.h"

namespace game {

/// A list of choices, one of which is on, and "Accept" below.
class ChoiceScreen : public BaseScreen {
public:
    struct Choice {
        std::string label;
        int value;
    };

    explicit ChoiceScreen(const std::string& title);

protected:
    virtual std::vector<Choice> choices() const = 0;
    virtual int current() const = 0; ///< value of the choice that is on at first; the first one where none has it
    virtual void apply(int value) = 0;

    void assetsLoaded() override;

private:
    void createList();
    void accept();

    std::vector<Choice> choices_;
    Ref<ToggleGroup> marks_;
};

/// Changes how players join the alliance.
class ChangeJoinScreen : public ChoiceScreen {
public:
    ChangeJoinScreen();

protected:
    std::vector<Choice> choices() const override;
    int current() const override;
    void apply(int value) override;
};

/// Chooses how players will join the alliance that is being founded.
class JoinSetScreen : public ChoiceScreen {
public:
    JoinSetScreen();
    void applyProperties(const Value& properties) override;

    int joinSet = 0;

protected:
    std::vector<Choice> choices() const override;
    int current() const override { return joinSet; }
    void apply(int value) override;
};

/// Chooses the language of the alliance that is being founded.
class LanguageScreen : public ChoiceScreen {
public:
    LanguageScreen();
    void applyProperties(const Value& properties) override;

    int languageId = 1;

protected:
    std::vector<Choice> choices() const override;
    int current() const override { return languageId; }
    void apply(int value) override;
};

} // namespace game
