/*
 * Plays forty sounds from one file at once, takes some through pause, stop and long silence, and
 * then tries files that can't be played. Loading and starting happen in the loop, so the test
 * settles it before it looks at the results.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "TempFolder.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/media/Sound.h"

using namespace rt;

namespace {

/// A second of silence.
void writeWave(const std::string& path)
{
    // Writes the lowest byte first, as WAVE files want it: 44100 is 0xAC44 and gives 44 AC 00 00.
    const auto number = [](unsigned value, int size) {
        std::string bytes;
        for (int i = 0; i < size; ++i)
            bytes += static_cast<char>(value >> 8 * i & 0xff);
        return bytes;
    };
    // Uncompressed, one channel, 44100 samples a second of 2 bytes each, hence 88200 bytes a
    // second, with 16 bits a sample. The 36 below counts the header bytes that follow the size
    // field.
    const std::string format = number(1, 2) + number(1, 2) + number(44100, 4) + number(88200, 4) + number(2, 2) + number(16, 2);
    std::ofstream(path, std::ios::binary) << "RIFF" << number(36 + 88200, 4) << "WAVEfmt " << number(16, 4) << format
                                          << "data" << number(88200, 4) << std::string(88200, '\0');
}

} // namespace

TEST(Sound, ManyPlayAtOnceAndBrokenOnesStaySilent)
{
    Loop::reset(true);
    const TempFolder temp;
    const std::string folder = temp.path;
    Files::setRoots(folder, folder);
    writeWave(folder + "/good.wav");
    std::ofstream(folder + "/broken.mp3") << "no sound";

    std::vector<Ref<Sound>> sounds;
    int loaded = 0;
    for (int i = 0; i < 40; ++i) {
        sounds.push_back(make<Sound>());
        sounds.back()->setRepeatCount(-1);
        sounds.back()->load("good.wav", [&](bool ok) { loaded += ok; });
        sounds.back()->play(); // starts as soon as it can
    }
    // Callbacks come from the loop only, never from within load().
    EXPECT_EQ(loaded, 0);
    Loop::get().settle();
    EXPECT_EQ(loaded, 40);
    for (const auto& sound : sounds)
        EXPECT_TRUE(sound->playing());

    sounds[0]->pause();
    EXPECT_FALSE(sounds[0]->playing());
    sounds[0]->resume();
    EXPECT_TRUE(sounds[0]->playing());
    sounds[1]->stop();
    EXPECT_FALSE(sounds[1]->playing());
    sounds[1]->resume(); // nothing to go on with: starts
    EXPECT_TRUE(sounds[1]->playing());
    EXPECT_TRUE(sounds[39]->playing());

    Loop::get().advance(60000); // it is read again where it was silent for so long
    sounds[1]->stop();
    Loop::get().advance(60000);
    sounds[1]->play();
    // The sound may have to be loaded again first, so playing() is asked after the loop has
    // settled.
    Loop::get().settle();
    EXPECT_TRUE(sounds[1]->playing());

    // A file that doesn't exist, one that holds no sound and a path that leaves the root: each
    // must answer exactly once.
    for (const char* path : {"missing.mp3", "broken.mp3", "../good.wav"}) {
        int answers = 0;
        const auto bad = make<Sound>();
        bad->load(path, [&](bool) { ++answers; });
        Loop::get().settle();
        EXPECT_EQ(answers, 1) << path;
        bad->play();
        // Without a sound output, what playing() says is not checked.
        if (Sound::available()) {
            EXPECT_FALSE(bad->playing()) << path;
        }
    }
    // The sounds let go before their folder is deleted.
    for (const auto& sound : sounds)
        sound->dispose();
    std::filesystem::remove_all(folder);
}
