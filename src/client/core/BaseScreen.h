#pragma once

#include "client/core/HPanelScreen.h"
#include "runtime/controls/Button.h"

namespace game {

class SceneManager;

/// Base of the full-size screens: 640 wide, with a header that holds a back button, the title and the
/// premium currency. What is added to it goes below the header.
///
///     class TaxScreen : public BaseScreen {
///     public:
///         TaxScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("Tax")); }
///     protected:
///         void assetsLoaded() override { addNew<Label>($("No tax is due.")); }
///     };
///
/// "complete", which the back button sends, goes back; "closeNav" closes the window where its opener says so.
/// Listeners end with the screen by themselves.
class BaseScreen : public HPanelScreen, public HasProperties {
public:
    static constexpr int HEADER_HEIGHT = 127;

    explicit BaseScreen(std::string group);

    /// Shows the present data anew. `NavManager::updateActiveScreen` calls it once the content is there.
    virtual void updateView() {}
    /// Loads the screen's data anew.
    virtual void refresh() {}
    /// Goes back, except while screens slide.
    virtual void onBackButton();
    /// What the opener passed on, before the screen is shown.
    void applyProperties(const Value&) override {}

    double h() const; ///< room below the header

protected:
    void made() override;
    /// Sets the layout of the content. Without one, children stand where they are put.
    virtual void initLayout() {}
    Ref<Header> createHeaderFactory() override;

    SceneManager& _sceneManager;
    Ref<Button> _backButton;
};

} // namespace game
