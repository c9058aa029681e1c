#include "client/game/window/screens/ChangeProfileScreen.h"

#include "client/baseUI/Icon.h"
#include "client/game/hero/HeroIcon.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/List.h"
#include "runtime/display/Image.h"

namespace game {

SCREEN(ChangeProfileScreen)

namespace {

constexpr double kBarHeight = 90, kCell = 124;
constexpr int kColumns = 5;

Ref<DisplayObject> portrait(const Value& entry)
{
    const auto cell = make<Container>();
    cell->addNew<Quad>(kCell, kCell)->setAlpha(0); // room for the mark of the chosen one
    const auto icon = cell->addNew<Icon>();
    icon->setSource(HeroIcon::getRoleIconPath(entry["index"].toInt()));
    icon->moveTo((kCell - 100) / 2, (kCell - 100) / 2);
    return cell;
}

} // namespace

ChangeProfileScreen::ChangeProfileScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("更改头像")); }

void ChangeProfileScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const double bottom = h() - kBarHeight;
    grid_ = addNew<List>();
    grid_->resize(640, bottom);
    grid_->setRowStyleName(Component::SELECTABLE_LIST_ITEMRENDERER);
    Layout tiles = Layout::tiled(kColumns, 0, 0);
    tiles.align = Align::Center;
    grid_->setLayout(tiles);
    grid_->setRowContent(&portrait);
    Value entries = Value::list();
    for (int i = 0, rows = RProfile::recordsLength(); i < rows; ++i)
        entries.push(Value::object({{"index", RProfile::getAt(i).index()}}));
    grid_->setDataProvider(std::move(entries));

    add(DisplayUtil::createRoundRect(0, bottom, 640, kBarHeight, 0.8));
    accept_ = DisplayUtil::createBtn1($("Accept"), this, {this, [this](Event&) { accept(); }}, DisplayUtil::BUTTON_GREEN);
    accept_->resize(195, 60);
    accept_->moveTo((640 - 195) / 2.0, bottom + (kBarHeight - 60) / 2);
    accept_->setEnabled(false);
    grid_->on("change", this, [this](Event&) {
        if (grid_->selectedIndex() >= 0)
            accept_->setEnabled(true);
    });
}

void ChangeProfileScreen::accept()
{
    SendMessage::sendUseItem(item["id"].toInt(), 1, grid_->selectedItem()["index"].toText());
    onBackButton();
}

} // namespace game
