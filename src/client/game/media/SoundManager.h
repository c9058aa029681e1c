#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "client/Using.h"
#include "runtime/media/Sound.h"

namespace game {

/// One looping piece of music at a time, and short effects.
class SoundManager {
public:
    static constexpr std::uint32_t LOADING = 0;
    static constexpr std::uint32_t MAIN_CITY = 1;
    static constexpr std::uint32_t MAP = 2;

    static SoundManager& getInstance();

    /// Loads the music; the loading track starts as soon as it is there.
    void startLoadMusic();
    /// Loads the effects that the `sound` table lists now, one at a time. Before the first scene they wait for it,
    /// so that its pictures have all workers.
    void startLoadEffect();
    void sceneShown();

    /// A track that isn't loaded yet leaves the current one playing, from its start.
    void playBgSoundByType(std::uint32_t type, bool isFromBegin = true);
    void playCurrentBg();
    void stopBgSound();

    /// Silent in the background, while muted, and until all effects are loaded.
    void playEffect(int id);
    void stopEffectSound(int id);

    bool bgMute() const { return bgMute_; }
    void setBgMute(bool mute);
    bool effectMute() const { return effectMute_; }
    void setEffectMute(bool mute);
    void saveBgMute();
    void saveEffectMute();

private:
    SoundManager();
    void loadTrack(std::uint32_t type);
    void loadNextEffect();
    void dropEffects();

    std::array<Ref<Sound>, 3> music_;
    std::array<bool, 3> musicLoaded_{};
    Ref<Sound> current_;
    std::map<int, Ref<Sound>> effects_;
    std::vector<std::pair<Ref<Sound>, std::string>> effectsToLoad_; ///< with their files
    bool effectsLoading_ = false;
    bool effectsLoaded_ = false;
    bool bgMute_ = false;
    bool effectMute_ = false;
};

} // namespace game
