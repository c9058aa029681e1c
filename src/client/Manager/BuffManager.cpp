/*
 * Holds the running buffs and counts them down on the shared time counter. Server data enters
 * through initBuffList or addOrUpdateBuff, which note the local arrival time, and updateTime
 * derives from it what is left. Changes to the list and the passing of time are told by two
 * separate events. The rest looks up table rows and opens windows.
 */
#include "client/Manager/BuffManager.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/core/TimeCounter.h"
#include "client/game/warRoom/WarRoomLevelUpPop.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"

namespace game {

class BuffDetailScreen;
class BuffScreen;

namespace {

double clockNow() { return static_cast<double>(Loop::get().now()); }

} // namespace

void BuffManager::initBuffList(const Value& list)
{
    // Entries without time left are skipped. The event after the loop is needed for an empty
    // result, since addOrUpdateBuff sends one just for the buffs it takes.
    buffList.clear();
    for (const Value& buff : list.items())
        if (buff["etime"].toInt() > 0)
            addOrUpdateBuff(buff);
    dispatchWith(BUFF_LIST_CHANGE);
}

void BuffManager::addOrUpdateBuff(const Value& buff)
{
    const std::int32_t id = buff["id"].toInt();
    Ref<BuffData> data = getBuffById(id);
    // A buff with a known id is updated in place: it keeps its position, and whoever holds the
    // reference sees the new times.
    if (!data) {
        data = make<BuffData>();
        buffList.push_back(data);
    }
    data->id = id;
    data->etime = buff["etime"].toInt();
    data->startTime = clockNow();
    // Multiplied in 64 bits because milliseconds soon outgrow 32: 30 days are 2,592,000 s, and
    // 2,592,000,000 ms exceed 2,147,483,647.
    data->remainTime = data->etime * std::int64_t{1000};
    TimeCounter::getInstance().attach(this);
    dispatchWith(BUFF_LIST_CHANGE);
}

Ref<BuffData> BuffManager::getBuffById(std::int32_t id) const
{
    const auto held = std::find_if(buffList.begin(), buffList.end(), [id](const auto& buff) { return buff->id == id; });
    return held != buffList.end() ? *held : Ref<BuffData>();
}

// The event is sent even when no such buff was running.
void BuffManager::deleteBuff(std::int32_t id)
{
    const auto held = std::find_if(buffList.begin(), buffList.end(), [id](const auto& buff) { return buff->id == id; });
    if (held != buffList.end())
        buffList.erase(held);
    dispatchWith(BUFF_LIST_CHANGE);
}

// Takes the id of the buff being started and removes its counterpart: 17 ends 18, and 18 ends 17.
// Other ids do nothing.
void BuffManager::spcialDelete(std::int32_t id)
{
    if (id == 17 || id == 18)
        deleteBuff(id == 17 ? 18 : 17);
}

double BuffManager::getBuffEffectNumById(std::int32_t id) const
{
    const auto row = RBuff::get(id);
    // Needs both a table row and a running buff; the number comes from the row, not from the
    // server's data.
    return row && getBuffById(id) ? row.effect_num() : 0;
}

bool BuffManager::isLocked(std::int32_t category) const
{
    const int hall = _sceneManager.buildingManager->getMeetingRoomLevel();
    // Without a meeting hall the level is 0 and nothing counts as locked. With a hall at 3, a
    // category that needs 5 is locked; at 5 it is open.
    return hall > 0 && hall < RBaseLevel::get(category).level();
}

Value BuffManager::getDetailDataById(std::int32_t category)
{
    Value buffs = Value::list();
    for (int i = 0, rows = RBuff::recordsLength(); i < rows; ++i)
        if (const RBuff& row = RBuff::getAt(i); row.type() == category)
            buffs.push(row.getData());
    return buffs;
}

void BuffManager::openWarRoomPop(std::int32_t lv, const Value& reward)
{
    PopUpManager::addPopUp(make<WarRoomLevelUpPop>(lv, reward));
}

void BuffManager::openBuffWindow()
{
    _sceneManager.navManager->initNavigator({
        {screen<BuffScreen>(), true, {{"complete", NavManager::closeNav}, {"showBuffDetail", screen<BuffDetailScreen>()}}},
        {screen<BuffDetailScreen>(), false, {{"complete", screen<BuffScreen>()}}},
    });
}

std::string BuffManager::getMainBuffIcon(int icon) { return "assets/images/mainBufficon/" + Utils::addZero(icon) + ".png"; }

std::string BuffManager::getsubBuffIcon(int icon) { return "assets/images/subBufficon/" + Utils::addZero(icon) + ".png"; }

// Gives the first row for that level, or null when the table has none.
Value BuffManager::getLevelUpDataByLv(std::int32_t lv)
{
    for (int i = 0, rows = RLevelupReward::recordsLength(); i < rows; ++i)
        if (const RLevelupReward& row = RLevelupReward::getAt(i); row.level() == lv)
            return row.getData();
    return {};
}

void BuffManager::updateTime()
{
    // The beat that finds a buff at its end still counts it.
    if (std::erase_if(buffList, [](const Ref<BuffData>& buff) { return buff->remainTime < 0; }) > 0)
        dispatchWith(BUFF_LIST_CHANGE);
    // Reckoned anew from the start time and not by subtracting a second, so skipped beats don't
    // matter. A buff of 10 s seen after 10.5 s gets -500, is still announced by this beat, and is
    // removed by the next.
    for (const Ref<BuffData>& buff : buffList)
        buff->remainTime = static_cast<std::int64_t>(buff->etime * 1000.0 - (clockNow() - buff->startTime));
    // With nothing left to count the beat isn't needed; addOrUpdateBuff joins the counter again.
    if (buffList.empty())
        TimeCounter::getInstance().detach(this);
    dispatchWith(BUFF_TIME_UPDATE);
}

} // namespace game
