/*
 * Stacks four parts in one scrolling column and fills them all from the same server reply.
 * assetsLoaded builds the column, registers takeInfo and only then asks for the place in the
 * manager's g_eid. takeInfo passes the training data to the four parts in turn, so they show one
 * state.
 */
#include "client/game/explore/ExploreScreen.h"

#include "client/Manager/ExploreManager.h"
#include "client/core/SceneManager.h"
#include "client/game/explore/ExploreContents.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Heroes.h"

namespace game {

SCREEN(ExploreScreen, "exploreScreen")

ExploreScreen::ExploreScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void ExploreScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto column = addNew<ScrollContainer>();
    column->setLayout(Layout::vertical(6, Align::Center));
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column->resize(640, h());
    column->add(DisplayUtil::createLabel($("幸存者的各项能力越高,则训练的结果越好！"),
                                         {.size = 18, .align = Align::Center, .wordWrap = true, .width = 620}));
    MapUIUtils::createImage("line", column.get(), LoadTexture::THEMES)->scaleToWidth(640);
    top_ = column->addNew<TopContent>();
    mid_ = column->addNew<MidContent>();
    bottom_ = column->addNew<BotContent>();
    buttons_ = column->addNew<ButtonContent>();
    // Registered before the request goes out, so the answer finds its listener.
    Conn::onReply(Protocol::S_EXPLOREINFO, this, &ExploreScreen::takeInfo);
    _sceneManager.exploreManager->getExploreInfo(_sceneManager.exploreManager->g_eid);
}

void ExploreScreen::takeInfo(const Value& data)
{
    const Value& training = data["disInfo"];
    // A reply with a sceneList, or with the training of a place other than g_eid, leaves the view
    // as it is. When disInfo is no object the check on id is skipped, so the parts are updated
    // then too.
    if (data.has("sceneList") || (training.isObject() && training["id"].toInt() != _sceneManager.exploreManager->g_eid))
        return;
    top_->updateView(training);
    mid_->updateView(training);
    bottom_->updateView(training);
    buttons_->updateView(training);
}

} // namespace game
