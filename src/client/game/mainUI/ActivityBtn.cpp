/*
 * Shows the running activities in one button, as entries with a picture and the time left. made()
 * sets the looks, subscribes to the manager's list and loads the present one at once, since it may
 * have been filled before the button existed. Later changes come through the same setData().
 */
#include "client/game/mainUI/ActivityBtn.h"

#include "client/Manager/ActivityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/display/TextField.h"

namespace game {
namespace {

Value pictureOf(const ActivityData& activity)
{
    switch (activity.type) {
    case UIType::ALLIANCE_ACTIVITY: return LoadTexture::getTexture("alicon");
    case UIType::PERSONAL_ACTIVITY: return LoadTexture::getTexture("peicon");
    // Other types have no picture, but setData() still makes an entry for them.
    default: return {};
    }
}

} // namespace

void ActivityBtn::made()
{
    RotatingBtn::made();
    setSkin(MapUIUtils::createImage("activity_up"));
    skins.set(ButtonState::Down, MapUIUtils::createImage("activity_down"));
    picture_->setTextureScale(0.5);
    picture_->moveTo(17, 5);
    time_->setFormat({.size = 16, .color = 0xC8AD90, .align = Align::Center});
    time_->setY(60);
    content_->add(time_);
    ActivityManager& events = *SceneManager::getInstance().activityManager;
    const auto show = [this, &events](Event&) { setData(events.activitys); };
    events.on(ActivityManager::ACTIVITY_LIST_CHANGE, this, show);
    setData(events.activitys);
}

void ActivityBtn::setData(const Activities& data)
{
    // Must come before the comparison: data_ starts empty, so a first empty list returns early and
    // the button would otherwise stay visible.
    setVisible(!data.empty());
    if (data == data_)
        return;
    data_ = data;
    std::vector<Entry> entries;
    for (const Ref<ActivityData>& activity : data)
        entries.push_back({pictureOf(*activity), [activity] { return activity->remainTime; }});
    setEntries(std::move(entries));
}

} // namespace game
