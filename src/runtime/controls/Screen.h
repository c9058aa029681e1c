#pragma once

#include <functional>
#include <map>
#include <string>
#include <variant>

#include "runtime/controls/Scroller.h"
#include "runtime/controls/Label.h"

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
    void setGap(double gap);

protected:
    void made() override;
    void layout() override;

private:
    std::string title_;
    std::vector<Ref<DisplayObject>> left_, right_;
    Ref<DisplayObject> background_;
    Ref<TextField> titleField_;
    Padding padding_;
    double gap_ = 0;
};

/// What the navigator shows: any control. Its events lead on, see `ScreenNavigator`.
class Screen : public LayoutGroup {};

/// A screen with a header above scrolling content.
class PanelScreen : public ScrollContainer {
public:
    Header* header() const { return header_.get(); }

protected:
    void initialize() override;
    virtual Ref<Header> createHeaderFactory();
    void layout() override;

private:
    Ref<Header> header_;
};

/// One registration of a screen.
struct ScreenItem {
    /// A new screen for each showing, or a ready-made one that is kept until the clear.
    std::function<Ref<Control>()> create;
    Ref<Control> instance;
    /// Event type to the id of the next screen, or to a function.
    using Action = std::variant<std::string, std::function<void(Event&)>>;
    std::map<std::string, Action, std::less<>> events;
    /// Set on each new screen by `applyProperties`, by reference.
    Value properties;
};

/// Takes the properties of a registration; screens that have some implement it.
class HasProperties {
public:
    virtual ~HasProperties() = default;
    virtual void applyProperties(const Value& properties) = 0;
};

/// Shows one screen at a time, with slides of 0.3 s whose direction follows the history.
/// Events: "transitionStart", "transitionComplete", "change", "clear".
class ScreenNavigator : public Control {
public:
    void addScreen(const std::string& id, ScreenItem item);
    void removeScreen(const std::string& id);
    bool hasScreen(std::string_view id) const;
    ScreenItem* getScreen(std::string_view id);
    Control* showScreen(const std::string& id);

    Control* activeScreen() const { return active_.get(); }
    const std::string& activeScreenID() const { return activeId_; }
    bool isTransitionActive() const { return sliding_; }
    void setTransitionSeconds(double seconds) { seconds_ = seconds; }
    void clearStack() { history_.clear(); }
    /// Ends a running slide at once.
    void finishTransition();
    /// Removes the active screen without a slide.
    void clearScreen();
    /// Clears the screen and forgets all registrations. Refused (false, and a log line) during a slide.
    virtual bool removeAllScreens();

protected:
    void layout() override;
    void onDispose() override;

private:
    void listen(Control& screen, const std::string& id);
    void leave(Ref<Control> screen, const std::string& id);

    std::map<std::string, ScreenItem, std::less<>> screens_;
    Ref<Control> active_, leaving_;
    std::string activeId_, leavingId_;
    std::vector<std::string> history_;
    double seconds_ = 0.3;
    bool sliding_ = false;
};

} // namespace rt
