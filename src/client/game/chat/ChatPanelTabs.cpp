/*
 * Builds three toggle buttons that act as one choice, with a number badge over the second. `made`
 * creates the tabs, then the badge, and selects the first tab without sending an event. A tap runs
 * `setIndex` before it dispatches CHAT_TABS_CLICK, so a listener already finds the new index. The
 * badge follows the request list of FriendManager, read once at the start and again on its change
 * event.
 */
#include "client/game/chat/ChatPanelTabs.h"

#include "client/Manager/FriendManager.h"
#include "client/baseUI/NotifierNum.h"
#include "client/core/SceneManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/HTextFormat.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Button.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kStrip = 8, kWidth = 640.0 / 3;
constexpr std::array kLabels{"Chat", "Friend", "聊天室"};

Ref<Image> picture(const std::string& name) { return make<Image>(LoadTexture::getTexture(name, AssetsTagInXml::CHAT)); }

} // namespace

void ChatPanelTabs::made()
{
    Container::made();
    for (int i = 0; i < static_cast<int>(tabs_.size()); ++i)
        createTab(i);
    MapUIUtils::createImage("tiao1", this)->setTouchable(false);
    requests_ = addNew<NotifierNum>();
    // Keeps the badge 4 units inside the right edge of the second tab, which ends at 2 * 640 / 3,
    // about 426.7.
    requests_->moveTo(2 * kWidth - requests_->width() - 4, 2);
    // Comes after the loop because `setIndex` reaches through each entry of `tabs_`.
    setIndex(0);
    SceneManager::getInstance().friendManager->on(FriendManager::FRIENDS_REQUEST_CHANGED_EVENT, this,
                                                  &ChatPanelTabs::showRequestNum);
    showRequestNum();
}

void ChatPanelTabs::createTab(int number)
{
    const auto tab = addNew<ToggleButton>($(kLabels[static_cast<std::size_t>(number)]));
    const std::string icon = std::to_string(number);
    tabs_[static_cast<std::size_t>(number)] = tab;
    tab->setName("tab_" + icon);
    tab->setFormat(HTextFormat(20, 0xFFFFFF));
    tab->setSkin(picture("chatTabButton_A"));
    tab->skins.setSelectedDefault(picture("chatTabButton_B"));
    tab->setIcon(picture(icon + "_A"));
    tab->icons.setSelectedDefault(picture(icon + "_B"));
    tab->setGap(6);
    tab->moveTo(kWidth * number, kStrip);
    tab->onTriggered(this, [this, number](Event&) {
        setIndex(number);
        dispatchWith(CHAT_TABS_CLICK, number);
    });
}

// Expects 0 to 2, since `getSelectedLabel` uses the stored index unchecked. The selected tab stops
// taking touches, so a second tap can't switch it off.
void ChatPanelTabs::setIndex(int index)
{
    index_ = index;
    for (int i = 0; i < static_cast<int>(tabs_.size()); ++i) {
        tabs_[static_cast<std::size_t>(i)]->setSelectedQuietly(i == index);
        tabs_[static_cast<std::size_t>(i)]->setTouchable(i != index);
    }
}

std::string ChatPanelTabs::getSelectedLabel() const { return tabs_[static_cast<std::size_t>(index_)]->label(); }

void ChatPanelTabs::showRequestNum()
{
    // Until there is a list, the badge keeps the number it has.
    const Value& requests = SceneManager::getInstance().friendManager->requestList;
    if (requests.isList())
        requests_->setNum(static_cast<int>(requests.size()));
}

} // namespace game
