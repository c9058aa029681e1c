/*
 * Plays sound files through SDL_mixer, with a channel for each one that could be decoded. Loading
 * decodes on a worker; back on the loop the sound gets its channel and starts if it was played
 * meanwhile. After a rest its samples are freed, and the next play() decodes them again. Jobs
 * share the Data they began with and compare it with the sound's present one, so late results of a
 * replaced or disposed sound start nothing.
 */
#include "runtime/media/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <mutex>
#include <utility>
#include <vector>

#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"

namespace rt {
namespace {

bool openDevice()
{
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return false;
    if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0)
        return false;
    Mix_Init(MIX_INIT_MP3);
    // Starts with no channels; Channels adds them as sounds need them.
    Mix_AllocateChannels(0);
    std::atexit(Mix_CloseAudio);
    return true;
}

/// Every sound has its own channel, so that none silences another.
class Channels {
public:
    int take()
    {
        if (free_.empty()) {
            // An argument of -1 only asks for the count. New channels go in from the highest down,
            // so that the lowest is taken first.
            const int first = Mix_AllocateChannels(-1);
            const int count = Mix_AllocateChannels(first + 16);
            for (int channel = count - 1; channel >= first; --channel)
                free_.push_back(channel);
        }
        if (free_.empty())
            return -1;
        const int channel = free_.back();
        free_.pop_back();
        return channel;
    }
    void give(int channel) { free_.push_back(channel); }

private:
    std::vector<int> free_;
};
Channels& channels()
{
    // Never destroyed, so that a sound that ends during exit can still give its channel back.
    static auto& all = *new Channels;
    return all;
}

constexpr double kRestMs = 10000;

/// Runs on a worker; the decoders of the mixer take turns.
Mix_Chunk* decode(const std::string& file)
{
    static std::mutex turn;
    const std::lock_guard lock(turn);
    return Mix_LoadWAV(file.c_str());
}

} // namespace

struct Sound::Data {
    std::string file;
    Mix_Chunk* chunk = nullptr;
    int channel = -1;     ///< as soon as it can sound
    bool wanted = false;  ///< played before it was loaded
    bool reading = false; ///< again
    int uses = 0;

    ~Data()
    {
        // Silenced before it is given back, or the next owner would take over a sounding channel.
        if (channel >= 0) {
            Mix_HaltChannel(channel);
            channels().give(channel);
        }
        if (chunk)
            Mix_FreeChunk(chunk);
    }
};

bool Sound::available()
{
    // Tried once; a failure is remembered too.
    static const bool opened = openDevice();
    return opened;
}

void Sound::load(const std::string& path, std::function<void(bool)> loaded)
{
    if (disposed())
        return;
    // Replacing the former Data lets go of its sound. The job keeps its own reference, so another
    // load() or a disposal can't free what the worker writes to.
    const auto data = data_ = std::make_shared<Data>();
    data->file = Files::resolve(Files::Root::Application, path);
    const auto readable = std::make_shared<bool>(false);
    const bool audible = available();
    const auto work = [data, readable, audible] {
        if (audible && !data->file.empty())
            data->chunk = decode(data->file);
        *readable = audible ? data->chunk != nullptr : std::ifstream(data->file).good();
    };
    Loop::get().background(work, [self = Ref<Sound>(this), data, readable, loaded = std::move(loaded)] {
        // `loaded` is not called in this case.
        if (self->data_ != data)
            return; // disposed, or given another file
        // A broken file keeps channel -1, so play() merely notes the wish.
        if (data->chunk)
            data->channel = channels().take();
        if (data->wanted)
            self->play();
        else
            self->restLater();
        if (loaded)
            loaded(*readable);
    });
}

void Sound::setVolume(double volume)
{
    volume_ = std::clamp(volume, 0.0, 1.0);
    if (data_ && data_->channel >= 0)
        Mix_Volume(data_->channel, static_cast<int>(volume_ * MIX_MAX_VOLUME));
}

void Sound::setRepeatCount(int count) { repeat_ = count; }

void Sound::play()
{
    if (!data_)
        return;
    // Noted before the checks, so that a load or a new decoding under way starts the sound when it
    // is done.
    data_->wanted = true;
    if (data_->channel < 0 || data_->reading)
        return;
    if (data_->chunk)
        return start();
    data_->reading = true;
    Loop::get().background([data = data_] { data->chunk = decode(data->file); },
                           [self = Ref<Sound>(this), data = data_] {
                               data->reading = false;
                               // A pause() or stop() in the meantime has cleared `wanted`, and the
                               // sound stays silent.
                               if (self->data_ == data && data->chunk && data->wanted)
                                   self->start();
                           });
}

void Sound::start()
{
    Mix_HaltChannel(data_->channel);
    Mix_Volume(data_->channel, static_cast<int>(volume_ * MIX_MAX_VOLUME));
    // The mixer counts the repeats after the first run: 3 becomes 2, 0 and 1 become 0, and below 0
    // it goes on for ever.
    Mix_PlayChannel(data_->channel, data_->chunk, repeat_ < 0 ? -1 : std::max(repeat_, 1) - 1);
    restLater();
}

/// Once it has been silent since its last use.
void Sound::restLater()
{
    // Only the newest timer may free the samples: one set with use 1 finds 2 after another start
    // and gives up.
    const int use = ++data_->uses;
    // Held weakly, so that a waiting timer doesn't keep a replaced sound's channel and samples.
    Loop::get().after(kRestMs, this, [this, data = std::weak_ptr<Data>(data_), use] {
        const auto mine = data.lock();
        if (!mine || mine->uses != use || !mine->chunk)
            return;
        if (Mix_Playing(mine->channel)) // or paused
            return restLater();
        // File and channel stay, which is all that play() needs to decode again.
        Mix_FreeChunk(std::exchange(mine->chunk, nullptr));
    });
}

void Sound::pause()
{
    if (!data_)
        return;
    data_->wanted = false;
    if (data_->channel >= 0)
        Mix_Pause(data_->channel);
}

void Sound::resume()
{
    if (!data_)
        return;
    // Mix_Playing also counts a paused channel. A finished or stopped one is started anew.
    if (data_->channel >= 0 && Mix_Playing(data_->channel))
        Mix_Resume(data_->channel);
    else
        play();
}

void Sound::stop()
{
    if (!data_)
        return;
    data_->wanted = false;
    if (data_->channel >= 0)
        Mix_HaltChannel(data_->channel);
}

bool Sound::playing() const
{
    if (!data_)
        return false;
    // Nothing sounds yet, so only a wanted endless sound counts as playing; a finite one doesn't
    // until it starts.
    if (data_->channel < 0 || data_->reading)
        return data_->wanted && repeat_ < 0;
    return Mix_Playing(data_->channel) && !Mix_Paused(data_->channel);
}

void Sound::onDispose()
{
    data_.reset();
    Object::onDispose();
}

} // namespace rt
