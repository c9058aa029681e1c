/*
 * Turns the buff manager's list into entries for the rotating button, at the start and after each
 * change of the list. The empty slot's picture is shown only for an empty list.
 */
#include "client/game/mainUI/MainBuffBtn.h"

#include "client/Manager/BuffManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BaseCity.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/display/TextField.h"

namespace game {

void MainBuffBtn::made()
{
    // The base comes first, as picture_ and time_ are used below without being created here.
    RotatingBtn::made();
    const auto frame = MapUIUtils::createImage("buff_up");
    setSkin(frame);
    emptySlot_ = MapUIUtils::createImage("kuangdi");
    emptySlot_->moveTo(15, 20);
    insert(emptySlot_, 1);
    picture_->setTextureScale(0.52);
    picture_->moveTo(17, 20);
    time_->resize(frame->width(), 0);
    time_->setY(80);
    add(time_);
    // Stands in for trigger(), which is empty here: a tap in the town sends the "triggered" event.
    BaseCity::onTap(this, [this] { dispatchWith("triggered"); });
    BuffManager& buffs = *SceneManager::getInstance().buffManager;
    const auto show = [this, &buffs](Event&) { setData(buffs.buffList); };
    buffs.on(BuffManager::BUFF_LIST_CHANGE, this, show);
    setData(buffs.buffList);
}

void MainBuffBtn::setData(const std::vector<Ref<BuffData>>& data)
{
    emptySlot_->setVisible(data.empty());
    std::vector<Entry> entries;
    // Each entry holds on to its buff and reads remainTime when asked, so the time shown is not
    // frozen at this moment.
    for (const Ref<BuffData>& buff : data)
        entries.push_back(
            {BuffManager::getsubBuffIcon(RBuff::get(buff->id).icon()), [buff] { return static_cast<double>(buff->remainTime); }});
    setEntries(std::move(entries));
}

} // namespace game
