/*
 * Plays one music track at a time along with short effects, and keeps both mute settings in
 * `LocalData`. Music tracks load one after another, and so do effects, each chain driven by its
 * own load callbacks. `current_` remembers the chosen track even while nothing may sound, so that
 * `playCurrentBg` can start it later.
 */
#include "client/game/media/SoundManager.h"

#include "client/App.h"
#include "client/globals/LocalData.h"

namespace game {
namespace {

struct Track {
    const char* path;
    double volume;
};
// The order must follow LOADING, MAIN_CITY and MAP, which index this table, `music_` and
// `musicLoaded_` alike.
constexpr Track kTracks[] = {
    {"assets/music/loading.mp3", 0.5},
    {"assets/music/mainCity.mp3", 0.3},
    {"assets/music/map.mp3", 0.3},
};

} // namespace

SoundManager& SoundManager::getInstance()
{
    // Never deleted, so the `this` held by load callbacks stays valid until the program ends.
    static auto* const instance = new SoundManager;
    return *instance;
}

SoundManager::SoundManager()
{
    // A missing setting is written out with its default. `setBgMute` makes no sound here because
    // `current_` is still null.
    if (LocalData::data.has("bgMute"))
        setBgMute(LocalData::data["bgMute"].toFlag());
    else
        saveBgMute();
    if (LocalData::data.has("effectMute"))
        effectMute_ = LocalData::data["effectMute"].toFlag();
    else
        saveEffectMute();
}

void SoundManager::startLoadMusic()
{
    for (std::uint32_t type = 0; type < music_.size(); ++type) {
        music_[type] = make<Sound>();
        music_[type]->setVolume(kTracks[type].volume);
        music_[type]->setRepeatCount(-1);
    }
    loadTrack(LOADING);
}

void SoundManager::loadTrack(std::uint32_t type)
{
    music_[type]->load(kTracks[type].path, [this, type](bool ok) {
        // Set before the call below, since `playBgSoundByType` ignores tracks that aren't marked
        // as loaded.
        musicLoaded_[type] = ok;
        if (ok && type == LOADING)
            playBgSoundByType(LOADING);
        // Goes on after a failure too, so one broken track doesn't hold up the rest.
        if (type + 1 < music_.size())
            loadTrack(type + 1);
    });
}

void SoundManager::startLoadEffect()
{
    dropEffects();
    for (const Value& row : App::database["sound"]["records"].items()) {
        Ref<Sound>& effect = effects_[row["id"].toInt()];
        effect = make<Sound>();
        effect->setVolume(0.9);
        effect->setRepeatCount(row["repeatCount"].toInt());
        effectsToLoad_.emplace_back(effect, "assets/music/" + row["fileName"].toText() + ".mp3");
    }
    // Without a scene the queue waits, and `sceneShown` starts it.
    if (App::sceneID)
        loadNextEffect();
}

void SoundManager::sceneShown()
{
    // The second check prevents a parallel chain when scenes change during loading.
    if (!effectsToLoad_.empty() && !effectsLoading_)
        loadNextEffect();
}

void SoundManager::loadNextEffect()
{
    effectsLoading_ = !effectsToLoad_.empty();
    if (!effectsLoading_) {
        effectsLoaded_ = true;
        return;
    }
    // Copied out of the queue, because `pop_back` destroys the entry. Taking from the back loads
    // the table's last row first.
    const auto [effect, path] = effectsToLoad_.back();
    effectsToLoad_.pop_back();
    effect->load(path, [this](bool) { loadNextEffect(); }); // a broken file only stays silent itself
}

void SoundManager::dropEffects()
{
    for (auto& [id, effect] : effects_)
        effect->dispose();
    effects_.clear();
    effectsToLoad_.clear();
    effectsLoading_ = false;
}

void SoundManager::playBgSoundByType(std::uint32_t type, bool isFromBegin)
{
    // Pausing keeps the position, from which `resume` can go on when `isFromBegin` is false.
    stopBgSound();
    if (type < music_.size() && musicLoaded_[type]) {
        if (current_ && current_ == music_[LOADING])
            current_->stop(); // it doesn't come back
        current_ = music_[type];
    }
    if (!current_ || bgMute_ || !App::appIsActivate) // it begins when the player comes back
        return;
    if (isFromBegin)
        current_->play();
    else
        current_->resume();
}

void SoundManager::playCurrentBg()
{
    if (current_ && !bgMute_)
        current_->play();
}

void SoundManager::stopBgSound()
{
    if (current_)
        current_->pause();
}

void SoundManager::playEffect(int id)
{
    if (!App::appIsActivate || !effectsLoaded_ || effectMute_)
        return;
    if (const auto found = effects_.find(id); found != effects_.end())
        found->second->play();
}

void SoundManager::stopEffectSound(int id)
{
    if (const auto found = effects_.find(id); found != effects_.end())
        found->second->pause();
}

void SoundManager::setBgMute(bool mute)
{
    // Stored before the branch below, as `playCurrentBg` reads it.
    bgMute_ = mute;
    saveBgMute();
    if (mute)
        stopBgSound();
    else
        playCurrentBg();
}

void SoundManager::setEffectMute(bool mute)
{
    // `playEffect` reads the flag at each call, so a change counts from the next effect on.
    effectMute_ = mute;
    saveEffectMute();
}

void SoundManager::saveBgMute()
{
    LocalData::data.set("bgMute", bgMute_);
    LocalData::saveData();
}

void SoundManager::saveEffectMute()
{
    LocalData::data.set("effectMute", effectMute_);
    LocalData::saveData();
}

} // namespace game
