#pragma once

#include <functional>
#include <map>
#include <string>
#include <variant>

#include "runtime/controls/Scroller.h"

namespace rt {

/// The top strip of a panel screen: items on both sides and a title between them.
class Header : public Control {
public:
    void setTitle(std::string title);
    const std::string& title() const { return title_; }
    void setLeftItems(std::vector<Ref<DisplayObject>> items);
    void setRightItems(std::vector<Ref<DisplayObject>> items);
    void setBackground(Ref<DisplayObject> skin);
    void setTitleFormat(const TextFormat& format);
    void setPadding(const Padding& padding);
    void setGap(double gap);      ///< between items
    void setTitleGap(double gap); ///< between items and title
    void setVAlign(VAlign align);

protected:
    void made() override;
    void layout() override;

private:
    void replaceItems(std::vector<Ref<DisplayObject>>& old, std::vector<Ref<DisplayObject>> items);

    std::string title_;
    std::vector<Ref<DisplayObject>> left_, right_;
    Ref<DisplayObject> background_;
    SkinSlot skin_;
    Ref<TextField> titleField_;
    Padding padding_;
    double gap_ = 0, titleGap_ = 0;
    VAlign vAlign_ = VAlign::Middle;
};

/// What the navigator shows: any control. Its events lead on, see `ScreenNavigator`.
class Screen : public LayoutGroup {};

/// A screen with a header above scrolling content, and a footer if it makes one.
class PanelScreen : public ScrollContainer {
public:
    Header* header() const { return header_.get(); } ///< null before the first showing
    /// Also before the header exists.
    void setTitle(std::string title);
    const std::string& title() const { return title_; }

protected:
    void initialize() override;
    virtual Ref<Header> createHeaderFactory();
    virtual Ref<Control> createFooterFactory() { return {}; }
    void layout() override;

private:
    std::string title_;
    Ref<Header> header_;
    Ref<Control> footer_;
};

/// One registration of a screen.
struct ScreenItem {
    /// A new screen for each showing, or a ready-made one that is kept until the clear.
    std::function<Ref<Control>()> create;
    Ref<Control> instance;
    /// Event type to the id of the next screen, or to a function.
    using Action = std::variant<std::string, std::function<void(Event&)>>;
    std::map<std::string, Action, std::less<>> events;
    /// Given to each new screen's `applyProperties` before it is shown, by reference.
    Value properties;
};

/// Takes the properties of a registration; screens that have some implement it.
class HasProperties {
public:
    virtual ~HasProperties() = default;
    virtual void applyProperties(const Value& properties) = 0;
};

/// Shows one screen at a time, with slides of 0.3 s whose direction follows the history.
/// It is as large as its active screen.
/// Events: "transitionStart", "transitionComplete", "change", "clear".
class ScreenNavigator : public Control {
public:
    void addScreen(const std::string& id, ScreenItem item);
    /// A registered screen's events and properties anew; its maker stays.
    void updateScreen(const std::string& id, std::map<std::string, ScreenItem::Action, std::less<>> events, Value properties);
    bool hasScreen(std::string_view id) const;
    ScreenItem* getScreen(std::string_view id);
    /// Ends a running slide first. Null for an unknown id.
    Control* showScreen(const std::string& id);

    Control* activeScreen() const { return active_.screen.get(); }
    const std::string& activeScreenID() const { return active_.id; }
    bool isTransitionActive() const { return sliding_; }
    void setTransitionSeconds(double seconds) { seconds_ = seconds; }
    void clearStack() { history_.clear(); }
    /// Ends a running slide at once.
    void finishTransition();
    /// Removes the active screen without a slide.
    void clearScreen();
    /// Clears the screen and forgets all registrations. Refused (false, and a log line) during a slide.
    virtual bool removeAllScreens();
    /// The same, once a running slide has ended: for clears that nobody's tap asked for.
    void removeAllScreensAfterTransition();

protected:
    void layout() override;
    void onDispose() override;

private:
    struct Shown {
        Ref<Control> screen;
        std::string id;
        bool instance = false; ///< ready-made: it outlives its showing
    };
    void listen(Control& screen, const ScreenItem& item);
    void onScreenEvent(Event& event);
    void leave(Shown shown);
    bool goesBack(const std::string& id);
    void slide(bool back);

    std::map<std::string, ScreenItem, std::less<>> screens_;
    Shown active_, leaving_;
    Ref<Tween> tween_;
    std::vector<std::string> history_; ///< screens that lie behind the active one
    double seconds_ = 0.3;
    bool sliding_ = false, clearWhenDone_ = false;
};

} // namespace rt
