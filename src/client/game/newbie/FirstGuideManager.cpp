/*
 * Runs the guides for single features and keeps account of the tags that are done. A `breakPoint`
 * of 1 or 2 reports the tag when the record is shown, and 2 also lets the button end the guide.
 * `over` then moves the reported tags into `RoleData::firstGuide`.
 */
#include "client/game/newbie/FirstGuideManager.h"

#include "client/game/newbie/BaseGuide.h"
#include "client/game/newbie/GuideManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "protocol/Login.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

// What `breakPoint` says for these guides.
constexpr int kDone = 1, kLast = 2;

} // namespace

FirstGuideManager& FirstGuideManager::getInstance()
{
    static auto* const instance = new Ref<FirstGuideManager>(make<FirstGuideManager>());
    return **instance;
}

bool FirstGuideManager::isFirst(std::string_view tag)
{
    return !GuideManager::getInstance().inGuide() && !RoleData::firstGuide[tag].toFlag();
}

std::unique_ptr<BaseGuide> FirstGuideManager::createControl() const { return GuideFactory::CreateFirstGuide(step); }

int FirstGuideManager::flag() const
{
    // The cell is cleared of plain and wide blanks before it is read, so that " 2 " counts as 2.
    std::string text = rGuide()["breakPoint"].toText();
    for (const char* blank : {" ", "\u3000"})
        text = text::replaceAll(text, blank, "");
    return Value(text).toInt();
}

void FirstGuideManager::tellServer() const
{
    Value all = RoleData::firstGuide.clone();
    for (const std::string& shown : shown_)
        all.set(shown, 1);
    Conn::send(Protocol::C_PLAYER_STEP, {{"first", all}});
}

void FirstGuideManager::setComplete(const std::string& doneTag)
{
    if (!isFirst(doneTag))
        return;
    RoleData::firstGuide.set(doneTag, 1);
    tellServer();
}

void FirstGuideManager::save()
{
    const int now = flag();
    // `insert` says whether the tag is new, so two flagged records of one guide send one message.
    if ((now == kDone || now == kLast) && shown_.insert(tag).second)
        tellServer();
}

bool FirstGuideManager::isReady()
{
    if (guide)
        return true;
    // With the atlas loaded already, this runs `inited`, and so `goIndex`, before it returns. The
    // false below then keeps `show` from calling `goIndex` a second time.
    loadAssets();
    return false;
}

void FirstGuideManager::inited()
{
    if (control_)
        control_->goIndex(stepIndex);
}

void FirstGuideManager::onGuideBtn()
{
    if (flag() == kLast)
        over();
    else
        goNext();
}

void FirstGuideManager::over()
{
    for (const std::string& shown : shown_)
        RoleData::firstGuide.set(shown, 1);
    shown_.clear();
    tag.clear();
    end();
}

} // namespace game
