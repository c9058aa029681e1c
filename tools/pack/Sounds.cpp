/*
 * Plays the scores in sounds.txt through the synthesiser and writes one MP3 for each sound.
 * Reading comes first and fills the voices and sounds; only then are the sounds rendered as
 * parallel jobs, which share both lists and just read them. Times in the score are counted in
 * steps, and render turns them into seconds with the step of the sound.
 */
#include "Sounds.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <stdexcept>
#include <vector>

#include "Jobs.h"
#include "Mp3.h"
#include "Source.h"
#include "Synth.h"

namespace {

struct Note {
    // Several pitches sound together as a chord.
    std::vector<double> pitches; ///< none in a rest
    double steps;
};

struct Line {
    std::string voice;
    double volume;
    std::vector<Note> notes;

    double steps() const
    {
        double sum = 0;
        for (const Note& note : notes)
            sum += note.steps;
        return sum;
    }
};

struct Sound {
    std::string name;
    bool music;
    double step; ///< seconds
    std::vector<Line> lines;
};

/// "F#4" in cycles a second.
double pitchNamed(const std::string& name)
{
    // Semitones above C within an octave.
    static const std::map<char, int> tones{{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5}, {'G', 7}, {'A', 9}, {'B', 11}};
    const auto tone = tones.find(name.at(0));
    const bool sharp = name.size() > 2 && name[1] == '#';
    if (tone == tones.end() || name.size() != (sharp ? 3u : 2u))
        throw std::runtime_error("no such note: " + name);
    const int octave = name.back() - '0';
    // A4 is semitone 9 + 48 = 57 and so gives exactly 440; F#4 is three lower, about 370.
    return 440 * std::pow(2, (tone->second + sharp + 12 * octave - 57) / 12.0);
}

Note readNote(const std::string& text)
{
    const std::vector<std::string> parts = source::split(text, ":");
    // "C4+E4:2" is two pitches held for 2 steps, "-:1" a rest of 1 step.
    Note note{{}, std::stod(parts.at(1))};
    if (parts[0] != "-")
        for (const std::string& name : source::split(parts[0], "+"))
            note.pitches.push_back(pitchNamed(name));
    return note;
}

Voice readVoice(const std::vector<std::string>& words)
{
    Voice voice;
    // The names lead straight to the fields of voice, so a setting left out keeps its default and
    // an unknown one makes at throw.
    const std::map<std::string, double*> settings{{"rise", &voice.rise}, {"fade", &voice.fade},     {"noise", &voice.noise},
                                                  {"bend", &voice.bend}, {"detune", &voice.detune}, {"room", &voice.room}};
    // The first two words are "voice" and its name.
    for (std::size_t i = 2; i < words.size(); ++i) {
        const std::vector<std::string> setting = source::split(words[i], "=");
        if (setting[0] != "partials") {
            *settings.at(setting[0]) = std::stod(setting.at(1));
            continue;
        }
        // "1:1,2:0.5" gives the two pairs (1, 1) and (2, 0.5).
        for (const std::string& partial : source::split(setting.at(1), ",")) {
            const std::vector<std::string> parts = source::split(partial, ":");
            voice.partials.emplace_back(std::stod(parts.at(0)), std::stod(parts.at(1)));
        }
    }
    return voice;
}

std::string render(const Sound& sound, const std::map<std::string, Voice>& voices)
{
    // The longest line sets the length of the sound.
    double steps = 0;
    for (const Line& line : sound.lines)
        steps = std::max(steps, line.steps());
    // An effect gets 0.35 seconds more after its last step; music gets none.
    const double ringing = sound.music ? 0 : 0.35;
    Synth synth(steps * sound.step + ringing, sound.music);
    for (const Line& line : sound.lines) {
        double at = 0;
        // In music a shorter line starts over until the longest has ended: 16 steps against 64 are
        // played four times. An effect plays each line once.
        do {
            for (const Note& note : line.notes) {
                for (const double pitch : note.pitches)
                    synth.play(voices.at(line.voice), pitch, at * sound.step, note.steps * sound.step, line.volume);
                at += note.steps;
            }
        } while (sound.music && at < steps);
    }
    // Music is packed in stereo, effects in mono.
    return encodeMp3(synth.finish(), Synth::kRate, sound.music);
}

} // namespace

void packSounds(const std::string& content, const std::string& output)
{
    std::map<std::string, Voice> voices;
    std::vector<Sound> sounds;
    source::eachLine(content + "/sounds.txt", [&](std::string_view text) {
        const std::vector<std::string> words = source::words(text);
        if (words[0] == "voice") {
            // A voice must stand above the lines that use it, as the check below looks only at
            // those read so far.
            voices[words.at(1)] = readVoice(words);
        } else if (words[0] == "sound" || words[0] == "music") {
            // The step is written in milliseconds: 125 becomes 0.125.
            sounds.push_back({words.at(1), words[0] == "music", std::stod(words.at(2)) / 1000, {}});
        } else {
            if (!voices.contains(words[0]))
                throw std::runtime_error("no voice " + words[0]);
            Line line{words[0], std::stod(words.at(1)), {}};
            for (std::size_t i = 2; i < words.size(); ++i)
                line.notes.push_back(readNote(words[i]));
            // Lines belong to the sound last opened, so a "sound" or "music" line must come before
            // them.
            sounds.back().lines.push_back(std::move(line));
        }
    });

    // The music takes longest, so that it goes first.
    std::stable_sort(sounds.begin(), sounds.end(), [](const Sound& a, const Sound& b) { return a.music > b.music; });
    // The jobs hold references into sounds and voices, so neither may change from here until
    // runAll returns; that is why the sorting is done before.
    std::vector<std::function<void()>> jobs;
    for (const Sound& sound : sounds)
        jobs.push_back([&] { source::write(output + "/assets/music/" + sound.name + ".mp3", render(sound, voices)); });
    runAll(jobs);
}
