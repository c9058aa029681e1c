#include "client/game/alliance/manage/AppliacationScreen.h"

#include <algorithm>

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/member/SingleApplication.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"
#include "runtime/display/Image.h"

namespace game {

SCREEN(AppliacationScreen)

namespace {

constexpr double kWidth = 640, kBarHeight = 90, kRowHeight = 90;
enum Answer { REFUSE = 0, ACCEPT = 1 };

} // namespace

AppliacationScreen::AppliacationScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void AppliacationScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createList();
    createBar();
    Conn::onReply(Protocol::S_APPLICATION_LIST, this, &AppliacationScreen::updateView);
    const AllianceManager& alliance = *_sceneManager.allianceManager;
    if (alliance.haveApproveRight() && alliance.applicationList.isNull())
        return SendMessage::sendApplicationList();
    for (Value application : applications().items())
        application.set("select", false);
    updateView();
}

void AppliacationScreen::createList()
{
    list_ = addNew<List>();
    list_->resize(kWidth, h() - kBarHeight);
    list_->setSelectable(false);
    list_->setRowHeight(kRowHeight);
    list_->setRowContent([](const Value& application) { return make<SingleApplication>(application); });
    list_->setDataProvider(Value::list());
    list_->on(SingleApplication::SELECT_PLAYER_APPLICATION, this, &AppliacationScreen::onTick);
    nobody_ = add(DisplayUtil::createEmptyNote($("暂无申请"), 60));
}

void AppliacationScreen::createBar()
{
    bar_ = addNew<Container>();
    bar_->setY(h() - kBarHeight);
    bar_->setVisible(false);
    const auto back = bar_->addNew<NineSlice>(LoadTexture::getTexture("down-black"), Component::DOWN_BLACK_RECT);
    back->resize(kWidth, kBarHeight);
    all_ = bar_->addNew<Check>();
    all_->setName("all");
    all_->addStyleName(Component::CUSTOM_CHECK);
    all_->resize(60, 60);
    all_->moveTo(20, 15);
    all_->on("change", this, [this](Event&) { selectAll(all_->selected()); });

    const auto button = [this](const char* label, double x, int color, Answer type) {
        const auto made = DisplayUtil::createBtn1($(label), bar_, {this, [this, type](Event&) { answer(type); }}, color);
        made->resize(195, 60);
        made->moveTo(x, 15);
    };
    button("Refuse", 100, DisplayUtil::BUTTON_RED, REFUSE);
    button("Accept", 320, DisplayUtil::BUTTON_GREEN, ACCEPT);
    const auto close = bar_->add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", 20, 0xFFFFFF, 555, 15));
    close->setName("close");
    close->onTriggered(this, [this](Event&) { selectAll(false); });
}

const Value& AppliacationScreen::applications() const { return _sceneManager.allianceManager->applicationList; }

void AppliacationScreen::updateView()
{
    const bool isEmpty = applications().empty();
    Value rows = Value::list(); // the manager changes its own list
    for (const Value& application : applications().items())
        rows.push(application);
    list_->dataProvider()->setRows(rows);
    nobody_->setVisible(isEmpty);
    showBar(!isEmpty);
}

Value AppliacationScreen::selection() const
{
    Value names = Value::list();
    for (const Value& application : applications().items()) {
        const std::string name = application["username"].toText();
        const auto& known = names.items();
        if (application["select"].toFlag() &&
            std::none_of(known.begin(), known.end(), [&](const Value& each) { return each.text() == name; }))
            names.push(name);
    }
    return names;
}

void AppliacationScreen::onTick(const Value& change)
{
    for (Value application : applications().items())
        if (application["username"].toText() == change["userName"].toText())
            application.set("select", change["select"]);
    showBar(selection().size() > 0);
}

void AppliacationScreen::selectAll(bool select)
{
    for (Value application : applications().items()) {
        application.set("select", select);
        if (auto* row = dynamic_cast<SingleApplication*>(list_->contentOf(application)))
            row->updateSelect(select);
    }
    showBar(select);
}

void AppliacationScreen::showBar(bool visible)
{
    bar_->setVisible(visible);
    if (selection().empty()) // or the next tap on the box for all would untick nobody
        all_->setSelectedQuietly(false);
}

void AppliacationScreen::answer(int type)
{
    SendMessage::sendProcessApplication(selection(), type);
    selectAll(false);
}

} // namespace game
