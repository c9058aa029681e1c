/*
 * Picks the panel for a building and supplies the parts that panels are put together from.
 * `factory` decides by level, then by type, and for some types by membership of an alliance.
 * `made` sets the size and vertical scrolling, so a derived panel calls it before adding its own
 * content. `addList` and `placeButton` both reckon with `FOOT`, so that a list ends where the
 * strip of buttons begins.
 */
#include "client/game/window/buildsprite/BuildingContent.h"

#include <utility>

#include "client/game/alliance/war/GroupContent.h"
#include "client/game/alliance/war/RadioContent.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/buildingContent/Academy.h"
#include "client/game/city/buildingContent/Ammo.h"
#include "client/game/city/buildingContent/BodyLabContent.h"
#include "client/game/city/buildingContent/NetworkContentInAlliance.h"
#include "client/game/city/buildingContent/NetworkContentNoAlliance.h"
#include "client/game/city/buildingContent/Wall.h"
#include "client/game/city/buildingContent/Watch.h"
#include "client/game/city/buildingContent/WorkBench.h"
#include "client/game/clinic/TreatContent.h"
#include "client/game/hero/captive/PrisonContent.h"
#include "client/game/moreInfo/BuildingMoreInfoPanel.h"
#include "client/game/warRoom/WarRoom.h"
#include "client/game/window/buildsprite/CommonContent.h"
#include "client/game/window/buildsprite/Resource.h"
#include "client/game/window/buildsprite/Storage.h"
#include "client/game/window/buildsprite/Survivor.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/gameData/RoleData.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kWidth = 640, kButtonWidth = 195, kButtonHeight = 60;

/// The panel of a building that is of use to members of an alliance only.
template <class Panel> Ref<BuildingContent> forMembers(BuildingInfoScreen* parent)
{
    // Membership is looked at once, when the panel is made; joining or leaving later doesn't turn
    // one panel into the other here.
    if (RoleData::allianceId.empty())
        return make<NetworkContentNoAlliance>(parent);
    return make<Panel>(parent);
}

} // namespace

Ref<BuildingContent> BuildingContent::factory(int buildingID, int level, BuildingInfoScreen* parent)
{
    // Tested before the type, so a building at level 0 gets the common panel even if its type has
    // one of its own.
    if (level <= 0)
        return make<CommonContent>(parent);
    switch (buildingID) {
    case BuildingID::shuJia: return make<Survivor>(parent);
    // These five types are the ones for which `Resource::keyOf` returns a key, and `Resource` uses
    // that key without testing it. A type added here needs a key there too.
    case BuildingID::chuangPu:
    case BuildingID::caiYuan:
    case BuildingID::yuShuiShouJiQi:
    case BuildingID::muCaiQieGeQi:
    case BuildingID::rongLu: return make<Resource>(parent);
    case BuildingID::cangKu: return make<Storage>(parent);
    case BuildingID::huiYiShi: return make<WarRoom>(parent);
    case BuildingID::keYanShiYanShi: return make<Academy>(parent);
    case BuildingID::gongZuoTai: return make<WorkBench>(parent);
    case BuildingID::weiQiang: return make<Wall>(parent);
    case BuildingID::gongchengtai: return make<Ammo>(parent);
    case BuildingID::weiShengZhan: return make<TreatContent>(parent);
    case BuildingID::qiuLong: return make<PrisonContent>(parent);
    case BuildingID::rentishiyanshi: return make<BodyLabContent>(parent);
    case BuildingID::wangLuoZhongXin: return forMembers<NetworkContentInAlliance>(parent);
    case BuildingID::xingCunZheDianTai: return forMembers<RadioContent>(parent);
    case BuildingID::jijietai: return forMembers<GroupContent>(parent);
    case BuildingID::liaoWangTa: return make<Watch>(parent);
    // A type without a case still gets a usable panel, with a button for its figures.
    default: return make<CommonContent>(parent);
    }
}

void BuildingContent::made()
{
    ScrollContainer::made();
    resize(kWidth, BuildingInfoScreen::contentHeight);
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
}

// Turns off the scrolling that `made` turned on for the panel, so call it after `made`. From then
// on only the column moves, and whatever else is added to the panel stays in place. The column
// gets no size or position here; both are left to the caller.
Ref<ScrollContainer> BuildingContent::addColumn()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto column = addNew<ScrollContainer>();
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding.top = layout.padding.bottom = 10;
    column->setLayout(layout);
    return column;
}

void BuildingContent::addList(double top, Value rows, List::RowView content)
{
    const auto list = addNew<List>();
    list->setSelectable(false);
    list->setRowHeight(60);
    // Takes what is left between `top` and the strip of 80: a list that starts at 100 is 180 lower
    // than the content height.
    list->resize(kWidth, BuildingInfoScreen::contentHeight - top - FOOT);
    list->setY(top);
    list->setRowContent(std::move(content));
    list->setDataProvider(std::move(rows));
}

// `key` is the text before translation, which happens here. `place` counts from 0 and has to be
// less than `count` for the button to stay within the width.
Ref<Button> BuildingContent::addButton(const char* key, int color, int place, int count, const ButtonListener& listener)
{
    const auto button = DisplayUtil::createBtn1($(key), this, listener, {.type = color});
    placeButton(*button, place, count);
    return button;
}

void BuildingContent::showInfo() { PopUpManager::addPopUp(make<BuildingMoreInfoPanel>()); }

Ref<Button> BuildingContent::addInformation(Container* parent)
{
    // `showInfo` is virtual, so the button runs the override of a derived panel where there is
    // one.
    return DisplayUtil::createBtn1($("Information"), parent, {this, &BuildingContent::showInfo},
                                   {.width = kButtonWidth, .height = kButtonHeight});
}

void BuildingContent::placeButton(Button& button, int place, int count)
{
    button.resize(kButtonWidth, kButtonHeight);
    // Centres the button in its share of the width. With two places the centres are at 160 and
    // 480, so the left edges are at 62.5 and 382.5; with a single place it is 222.5. Vertically,
    // 10 remain above and below the button within the strip.
    button.moveTo(kWidth * (place + 0.5) / count - kButtonWidth / 2,
                  BuildingInfoScreen::contentHeight - FOOT + (FOOT - kButtonHeight) / 2);
}

} // namespace game
