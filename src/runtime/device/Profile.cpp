/*
 * Builds the profile from three layers: the defaults of the struct, then the file named by
 * "profile", then the command line, which overrides the file. Both sources become one map of text
 * settings, from which the fields are filled by name. Languages and the store's folder fall back
 * to the environment of the desktop.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>

#include "runtime/data/Text.h"
#include "runtime/device/Device.h"

namespace rt {
namespace {

using Settings = std::map<std::string, std::string>;

/// The parts that hold something.
std::vector<std::string> listOf(const std::string& text, std::string_view separator)
{
    std::vector<std::string> parts;
    for (const std::string& part : text::split(text, separator))
        if (std::string trimmed = text::trim(part); !trimmed.empty())
            parts.push_back(std::move(trimmed));
    return parts;
}

// A file that can't be opened gives no settings. Lines without "=" are skipped, "#" makes a
// comment only in the first column, and the last of several equal names wins.
Settings readFile(const std::string& path)
{
    Settings settings;
    std::ifstream in(path);
    for (std::string line; std::getline(in, line);) {
        const auto equals = line.find('=');
        if (equals != std::string::npos && line[0] != '#')
            settings[text::trim(line.substr(0, equals))] = text::trim(line.substr(equals + 1));
    }
    return settings;
}

Settings readArguments(int argc, char** argv)
{
    Settings settings;
    // Takes pairs of a "--name" and a value that doesn't start with "--". In "--hidden --width
    // 800" the first word is passed over and width becomes "800".
    for (int i = 1; i + 1 < argc; ++i)
        if (std::string_view(argv[i]).starts_with("--") && !std::string_view(argv[i + 1]).starts_with("--")) {
            settings[argv[i] + 2] = argv[i + 1];
            ++i;
        }
    if (const auto file = settings.find("profile"); file != settings.end())
        settings.merge(readFile(file->second)); // the command line wins
    return settings;
}

/// The languages of the desktop, "zh_CN.UTF-8" as "zh-CN".
std::vector<std::string> desktopLanguages()
{
    std::vector<std::string> languages;
    // The first variable that yields a usable language decides alone; the lists are not mixed.
    for (const char* name : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        for (std::string language : listOf(value ? value : "", ":")) {
            language = language.substr(0, language.find_first_of(".@"));
            if (const auto dash = language.find('_'); dash != std::string::npos)
                language[dash] = '-';
            if (!language.empty() && language != "C" && language != "POSIX")
                languages.push_back(language);
        }
        if (!languages.empty())
            return languages;
    }
    return {"en"};
}

std::string userFolder(const std::string& applicationId)
{
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    if (data && *data)
        return (std::filesystem::path(data) / applicationId).string();
    return home && *home ? (std::filesystem::path(home) / ".local/share" / applicationId).string() : "";
}

} // namespace

Profile Profile::fromArguments(int argc, char** argv)
{
    const Settings settings = readArguments(argc, argv);
    // An empty value counts as given, so a file line "storeFolder =" clears the folder and turns
    // the secure store off.
    const auto text = [&](const char* name, std::string& field) {
        if (const auto it = settings.find(name); it != settings.end())
            field = it->second;
    };
    // Text that is no number reads as 0 and falls outside the range, so the field keeps its former
    // value.
    const auto number = [&](const char* name, auto& field) {
        if (const auto it = settings.find(name); it != settings.end())
            if (const double value = std::atof(it->second.c_str()); value >= 1 && value <= 16384)
                field = static_cast<std::remove_reference_t<decltype(field)>>(value);
    };

    Profile profile;
    text("applicationId", profile.applicationId);
    text("applicationName", profile.applicationName);
    text("version", profile.version);
    text("os", profile.os);
    text("processor", profile.processor);
    text("capabilities", profile.capabilities);
    text("deviceId", profile.deviceId);
    text("pushToken", profile.pushToken);
    number("width", profile.width);
    number("height", profile.height);
    if (profile.width > profile.height)
        std::swap(profile.width, profile.height); // the game stands upright
    // Keeps the width in inches: 1280 pixels give 652 dpi, as wide as 640 at 326. It has to follow
    // the swap, which settles the width, and precede an explicit dpi, which replaces the result.
    profile.dpi *= profile.width / 640.0;         // the same hand holds it
    number("dpi", profile.dpi);

    std::string languages;
    text("languages", languages);
    profile.languages = languages.empty() ? desktopLanguages() : listOf(languages, ",");
    // Needs the final applicationId, which names the folder.
    profile.storeFolder = userFolder(profile.applicationId);
    text("storeFolder", profile.storeFolder);
    return profile;
}

} // namespace rt
