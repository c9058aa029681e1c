/*
 * Shows the executed captives page by page. assetsLoaded() builds the list, the note for an empty
 * cemetery and the page bar, then asks for the first page. The page bar uses the same request for
 * the other pages, and each reply passes through showGraves(), which replaces the rows.
 */
#include "client/game/hero/captive/CemeteryScreen.h"

#include "client/baseUI/PageBar.h"
#include "client/baseUI/RowView.h"
#include "client/game/hero/HeroIcon.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Heroes.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(CemeteryScreen, "cemeteryScreen")

namespace {

Ref<DisplayObject> createRow(const Value& grave)
{
    const auto pictures = make<Container>();
    MapUIUtils::createImage("a7", pictures, AtlasNames::PRISON)->setY(4);
    const auto hero = pictures->add(HeroIcon::ofCaptive(grave));
    hero->setScale(0.8);
    hero->setX(100);
    const auto row = make<RowView>(640, Padding{10, 20, 10, 20}, 15);
    row->setIcon(pictures);
    row->setBody(DisplayUtil::createLabel(grave["name"].toText() + "           " + $("LV{0}", grave["lv"]) + "\n" +
                                              $("所属玩家:") + grave["username"].toText(),
                                          {.wordWrap = true}));
    return row;
}

} // namespace

CemeteryScreen::CemeteryScreen() : BaseScreen(AssetsTagInXml::PRISON) {}
void CemeteryScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("墓地"));
    list_ = addNew<List>();
    list_->setSelectable(false);
    // The list gives up the height of the page bar, which sits at the bottom edge.
    list_->resize(640, h() - PageBar::HEIGHT);
    list_->setRowContent(createRow);
    none_ = add(DisplayUtil::createEmptyNote($("暂无英雄"), 60));
    const auto ask = [](int page) { SendMessage::sendGetCemeteryHeroList(page, MAX_PAGE_SIZE); };
    pages_ = addNew<PageBar>(MAX_PAGE_SIZE, ask);
    pages_->setY(h() - PageBar::HEIGHT);
    // Comes after the list, note and bar are made, since showGraves() uses all three, and before
    // the first request.
    Conn::onReply(Protocol::S_CEMETERY_HERO_LIST, this, &CemeteryScreen::showGraves);
    ask(1);
}

void CemeteryScreen::showGraves(const Value& data)
{
    // Anything but a list counts as no graves, so the note appears and old rows go.
    const Value graves = data["grave"].isList() ? data["grave"] : Value::list();
    none_->setVisible(graves.empty());
    list_->setDataProvider(graves);
    // The total comes from the reply and not from the rows, which are only one page of it.
    pages_->setTotal(data["total"].toInt());
}

} // namespace game
