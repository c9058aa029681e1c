/*
 * Checks the secure store, the alerts, the browser and the reading of a profile without touching
 * the user's own store. The fixture resets the loop and then the device for each test, with a
 * store in a temporary folder. Store tests go behind the interface: they read and overwrite the
 * files in that folder and look at what get() makes of them. Alert tests press buttons by index
 * and then turn the loop to receive the answer.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <filesystem>
#include <fstream>

#include "TempFolder.h"
#include "runtime/core/Loop.h"
#include "runtime/device/Device.h"

using namespace rt;
namespace fs = std::filesystem;

namespace {

struct DeviceTest : testing::Test {
    DeviceTest()
    {
        // The folder is ready here because members are initialised before the constructor's body
        // runs.
        Loop::reset(true);
        Profile profile;
        profile.storeFolder = folder;
        Device::reset(profile);
    }

    std::vector<fs::path> items() const
    {
        std::vector<fs::path> found;
        // Leaves out the store's own "key" file. The order of a directory is unspecified, so at(0)
        // names a certain item only while there is just one.
        for (const auto& entry : fs::directory_iterator(folder))
            if (entry.path().filename() != "key")
                found.push_back(entry.path());
        return found;
    }

    const TempFolder temp;
    // Must stay below temp, from which it is initialised.
    const std::string folder = temp.at("store");
};

std::string contentOf(const fs::path& path)
{
    std::ifstream in(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

} // namespace

TEST_F(DeviceTest, TheStoreKeepsItemsForThisUserOnly)
{
    EXPECT_FALSE(SecureStore::get("settings"));
    // The length is given because the text holds a zero byte, at which it would otherwise end: 4 +
    // 1 + 4 = 9.
    const std::string secret("pass\0word", 9);
    ASSERT_TRUE(SecureStore::set("settings", "older"));
    ASSERT_TRUE(SecureStore::set("settings", secret));
    // A name with "../" must work like any other and lead to no path outside. The empty value has
    // to come back as present, unlike an unknown name.
    ASSERT_TRUE(SecureStore::set("../empty", ""));
    EXPECT_EQ(SecureStore::get("settings"), secret);
    EXPECT_EQ(SecureStore::get("../empty"), "");
    for (const auto& entry : fs::directory_iterator(folder)) {
        struct stat facts = {};
        stat(entry.path().c_str(), &facts);
        // Only the owner may read and write, and this holds for the key file too, as the loop
        // doesn't skip it.
        EXPECT_EQ(facts.st_mode & 0777, 0600u) << entry.path();
        EXPECT_EQ(contentOf(entry.path()).find("word"), std::string::npos);
    }
}

TEST_F(DeviceTest, WhatCannotBeReadIsAbsent)
{
    struct Case {
        const char* name;
        std::function<void(std::string&)> spoil;
    };
    const Case cases[] = {
        {"one bit", [](std::string& bytes) { bytes.back() ^= 1; }},
        {"cut", [](std::string& bytes) { bytes.resize(20); }},
        {"emptied", [](std::string& bytes) { bytes.clear(); }},
        {"longer", [](std::string& bytes) { bytes += 'x'; }},
    };
    for (const Case& c : cases) {
        // Writes over the file spoiled in the turn before, so there is one item and it starts out
        // readable.
        ASSERT_TRUE(SecureStore::set("item", "value"));
        const fs::path file = items().at(0);
        std::string bytes = contentOf(file);
        c.spoil(bytes);
        std::ofstream(file, std::ios::binary) << bytes;
        EXPECT_FALSE(SecureStore::get("item")) << c.name;
    }

    ASSERT_TRUE(SecureStore::set("item", "value"));
    const fs::path first = items().at(0);
    const std::string bytes = contentOf(first);
    ASSERT_TRUE(SecureStore::set("other", "x"));
    // Puts the bytes of the first item into both files, so "other" finds well-formed bytes that
    // were made for another name.
    for (const fs::path& file : items())
        std::ofstream(file, std::ios::binary) << bytes;
    EXPECT_FALSE(SecureStore::get("other")) << "an item's bytes count under its own name only";

    std::ofstream(fs::path(folder) / "key") << "short";
    EXPECT_FALSE(SecureStore::get("item"));
    // After the key file was spoiled the old item is lost, but the store must recover and take new
    // items.
    EXPECT_TRUE(SecureStore::set("item", "again"));
    EXPECT_EQ(SecureStore::get("item"), "again");
}

TEST_F(DeviceTest, WithoutAFolderThereIsNoStore)
{
    Device::reset({});
    EXPECT_FALSE(SecureStore::available());
    EXPECT_FALSE(SecureStore::set("a", "b"));
}

TEST_F(DeviceTest, AlertsAnswerInALaterTurn)
{
    int pressed = 0;
    Device& device = Device::get();
    device.nativeAlert("a", "first", {{"ok", [&] { ++pressed; }}});
    device.nativeAlert("b", "second", {});
    // The alert has a single button with index 0, so this press changes nothing and both alerts
    // stay.
    device.pressAlert(0, 1);
    EXPECT_EQ(device.pendingAlerts().size(), 2u) << "no such button";
    device.pressAlert(0, 0);
    // The alert leaves the list at once, but its callback waits for the loop.
    EXPECT_EQ(pressed, 0);
    ASSERT_EQ(device.pendingAlerts().size(), 1u);
    EXPECT_EQ(device.pendingAlerts()[0].message, "second");
    Loop::get().advance(1);
    EXPECT_EQ(pressed, 1);
}

TEST_F(DeviceTest, TheBrowserGetsWebPagesOnly)
{
    for (const char* url : {"https://a.example/?x=1", "file:///etc/passwd", "javascript:alert(1)", "http://a b", "--help"})
        Device::get().openBrowser(url);
    EXPECT_EQ(Device::get().openedPages(), std::vector<std::string>{"https://a.example/?x=1"});
}

TEST_F(DeviceTest, ProfileFromTheCommandLineAndAFile)
{
    const std::string file = temp.at("profile");
    std::ofstream(file) << "# a tablet\nwidth = 1024\nheight=768\nlanguages = zh-CN, en\nversion = 2.0\n";
    // Arguments win over the file, so version 3.0 replaces 2.0. A dpi that is no number counts as
    // not given and is worked out below.
    const char* arguments[] = {"game", "--hidden", "--profile", file.c_str(), "--version", "3.0", "--dpi", "none"};
    const Profile profile = Profile::fromArguments(8, const_cast<char**>(arguments));
    EXPECT_EQ(profile.version, "3.0");
    EXPECT_EQ(profile.languages, (std::vector<std::string>{"zh-CN", "en"}));
    // The sides are swapped to stand upright: 1024 x 768 becomes 768 x 1024.
    EXPECT_EQ(profile.width, 768);
    EXPECT_EQ(profile.height, 1024);
    EXPECT_DOUBLE_EQ(profile.dpi, 326 * 1.2); // as large in the hand as the usual phone

    // Left empty so that LC_ALL decides. Its encoding is cut off and the underscore becomes a
    // hyphen: zh_TW.UTF-8 gives zh-TW.
    setenv("LANGUAGE", "", 1);
    setenv("LC_ALL", "zh_TW.UTF-8", 1);
    EXPECT_EQ(Profile::fromArguments(0, nullptr).languages, std::vector<std::string>{"zh-TW"});
    unsetenv("LC_ALL");
}
