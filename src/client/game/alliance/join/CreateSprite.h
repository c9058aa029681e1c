#pragma once

#include <string>

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Value.h"

namespace rt {
class Button;
class Image;
class ScrollContainer;
class TextInput;
enum class ReturnKey;
} // namespace rt

namespace game {

class AllianceManager;
struct ScreenClass;

/// The form that founds an alliance. What is typed and chosen is kept by the `AllianceManager`, since a choice on another
/// screen builds the form anew.
class CreateSprite : public LayoutGroup {
public:
    static constexpr int ALLIANCE_NAME_MAX_LENGTH = 20, ALLIANCE_TAG_MAX_LENGTH = 3;
    static constexpr const char* ALLIANCE_NAME = "alliance_name";
    static constexpr const char* ALLIANCE_TAG = "alliance_tag";

    explicit CreateSprite(double height);

    bool isNameOk = false, isTagOk = false; ///< by the last answer

protected:
    void initialize() override;

private:
    /// A text that the server has to accept.
    struct Field {
        Ref<TextInput> input;
        Ref<Image> mark;
    };

    Field createField(const char* title, const char* name, int maxLength, ReturnKey key, const char* hint);
    void createFlag();
    void createLanguage();
    void createJoinSet();
    void createSubmit();
    Ref<Container> addSection(const char* title);
    /// A choice: its present value, and a button beside it that leads to the same screen.
    void addChoice(Container& section, const std::string& value, const ButtonListener& open);

    void focusOutHandler(Event& event);
    /// Asks the server about a text, unless it can't be good.
    void check(const Field& field);
    void takeName(const Value& data);
    void takeTag(const Value& data);
    void setTextValidity(const Field& field, bool ok);
    void updateSumbitBtnState();
    void create();

    const double height_;
    AllianceManager& alliances_;
    Ref<ScrollContainer> column_;
    Field name_, tag_;
    Ref<Button> submit_;
};

} // namespace game
