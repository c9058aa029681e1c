/*
 * Lists the servers, lets the player choose one and asks for a new game on it. The server list is
 * fetched first, and `showServers` turns it into `rows_`, which feeds the list and carries the
 * choice in each row's `selected` flag. A tap on a row moves that flag, and `createNewGame` reads
 * it back. On success the whole game is reset.
 */
#include "client/game/login/CreateNewGameScreen.h"

#include <algorithm>
#include <vector>

#include "client/App.h"
#include "client/baseUI/Loading.h"
#include "client/game/Game.h"
#include "client/game/login/AccountAlerts.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/AccountManager.h"
#include "client/game/login/ServerListItem.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/controls/List.h"
#include "runtime/display/Image.h"

namespace game {

SCREEN(CreateNewGameScreen, "createNewGameScreen")

constexpr double kBarHeight = 100;

CreateNewGameScreen::CreateNewGameScreen() : BaseScreen(AssetsTagInXml::MORE_BINDING) { setTitle($("开始新游戏")); }

void CreateNewGameScreen::assetsLoaded()
{
    list_ = addNew<List>();
    // The list's own selection is off because the choice is kept in the rows' `selected` flags.
    list_->setSelectable(false);
    // Leaves the bottom 100 free for the bar that `addBottomBar` puts there.
    list_->resize(App::NO_SCALE_WIDTH, h() - kBarHeight);
    list_->setRowContent([this](const Value& row) {
        const auto item = make<ServerListItem>(row);
        item->on("selectedEvent", this, &CreateNewGameScreen::serverSelected);
        return item;
    });
    addBottomBar();

    Loading::show();
    AccountManager::getInstance().getServerList([self = Weak<CreateNewGameScreen>(this)] {
        // Comes before the screen is looked up, so that the loading sign doesn't outlive a closed
        // screen.
        Loading::hide();
        if (const Ref<CreateNewGameScreen> screen = self.get())
            screen->showServers();
    });
}

void CreateNewGameScreen::addBottomBar()
{
    const auto bar = Utils::createScale9Image("down-black", nullptr, "common", Component::DOWN_BLACK_RECT);
    bar->resize(App::NO_SCALE_WIDTH, kBarHeight);
    add(bar)->setY(h() - kBarHeight);
    // Centres a button 195 wide, 20 below the bar's top edge, which is 80 above the bottom of the
    // screen.
    okBtn_ = add(DisplayUtil::createBtn1($("OK"), nullptr, {this, &CreateNewGameScreen::createNewGame},
                                         {.x = (App::NO_SCALE_WIDTH - 195) / 2, .y = bar->y() + 20}));
    // There is no row to read a choice from until `showServers` has run, which turns the button
    // on.
    okBtn_->setTouchable(false);
}

/// The newest server first, and chosen.
void CreateNewGameScreen::showServers()
{
    okBtn_->setTouchable(true);
    // Builds new rows rather than marking the shared server list, so the choice stays within this
    // screen.
    std::vector<Value> servers;
    for (const Value& server : App::accountData->serverList.items())
        servers.push_back(Value::object(
            {{"sid", server["sid"].toInt()}, {"name", server["name"]}, {"loged", server["loged"]}, {"selected", false}}));
    // Compares the ids as numbers, highest first: 3, 12, 7 become 12, 7, 3, and 12 is chosen.
    // Equal ids keep the order they came in.
    std::stable_sort(servers.begin(), servers.end(),
                     [](const Value& a, const Value& b) { return a["sid"].toInt() > b["sid"].toInt(); });
    // An empty server list has no front to mark.
    if (!servers.empty())
        servers.front().set("selected", true);

    rows_ = Value::list();
    for (Value& server : servers)
        rows_.push(std::move(server));
    list_->setDataProvider(rows_);
}

void CreateNewGameScreen::serverSelected(Event& event)
{
    // Sets the flag on every row, not just the tapped one, which clears the former choice in the
    // same pass.
    for (Value row : rows_.items())
        row.set("selected", row["sid"].toInt() == event.data["sid"].toInt());
    // The flags change inside the rows, so the list has to be told to show them.
    list_->dataProvider()->updateAll();
}

void CreateNewGameScreen::createNewGame()
{
    // Stays 0 if no row is selected. If several were, the last one would count.
    int sid = 0;
    for (const Value& row : rows_.items())
        if (row["selected"].toFlag())
            sid = row["sid"].toInt();
    okBtn_->setTouchable(false);
    // The callback holds the button itself, not the screen, so it can run after the screen has
    // closed.
    AccountManager::getInstance().createNewGame(std::to_string(sid), [button = okBtn_](const std::string& status) {
        button->setTouchable(true);
        if (status == AccountAlerts::SUCCESS)
            Game::instance->resetGame();
    });
}

} // namespace game
