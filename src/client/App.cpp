/*
 * Fills the client's shared registry from the device profile and the saved settings, and answers
 * questions derived from it. `init` has to run after the settings are loaded and before a scale is
 * asked for, because a scale is worked out once from the stage size and then kept until the next
 * `init`. Indexes over table rows are attached to the rows themselves, and building and reading
 * one must name the same field.
 */
#include "client/App.h"

#include <algorithm>
#include <vector>

#include "client/game/login/AccountData.h"
#include "client/globals/BaseConfig.h"
#include "client/globals/LocalData.h"
#include "client/globals/OSType.h"
#include "client/loading/MainLoading.h"
#include "client/textures/HAssetsManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"
#include "runtime/net/TcpSocket.h"

namespace game {
namespace {

std::string chooseLanguage(const std::string& wanted)
{
    if (wanted == "zh-Hans" || wanted == "zh-CN")
        return "zh-CN";
    if (wanted == "zh-Hant" || wanted == "zh-TW")
        return "zh-TW";
    // The first code found anywhere in the text wins, so "pt-BR" gives "pt". "ja" or an empty text
    // matches none and gives "en".
    for (const char* code : {"en", "ru", "de", "fr", "es", "pt", "tr", "it"})
        if (wanted.find(code) != std::string::npos)
            return code;
    return "en";
}

// 0 until first asked for, after `init` has set the size.
double scaleX = 0, minScale = 0, maxScale = 0;

double fixedOnce(double& scale, double value)
{
    // A width of 1080 gives 1080 / 640 = 1.6875, kept as 1.688. Later calls ignore `value`.
    if (scale == 0)
        scale = num::roundUpThousandth(value);
    return scale;
}

/// Under which an index is kept with its rows.
std::string indexName(std::string_view field) { return field == "id" ? "key" : "key_" + std::string(field); }

} // namespace

std::unique_ptr<AccountData> App::accountData = std::make_unique<AccountData>();
std::unique_ptr<BaseConfig> App::gameConfig;
Ref<HAssetsManager> App::sAssets;
Ref<MainLoading> App::mainLoading;
Ref<Stage> App::stage;
const Ref<TcpSocket> App::socket = make<TcpSocket>();

void App::init(Ref<Stage> nativeStage)
{
    accountData = std::make_unique<AccountData>();
    stage = std::move(nativeStage);
    Loop::get().setFrameRate(frameRate);

    const Profile& device = Device::get().profile();
    // Portrait whichever way the device is held: 1920 by 1080 becomes 1080 by 1920.
    STAGE_WIDTH = std::min(device.width, device.height);
    STAGE_HEIGHT = std::max(device.width, device.height);
    // The size may have changed, and a scale other than 0 would never be worked out again.
    scaleX = minScale = maxScale = 0;

    version = device.version;
    appID = device.applicationId;
    gameConfig = BaseConfig::factory(appID);
    if (const std::string token = LocalData::data["pushToken"].toText(); !token.empty())
        notificationTokenId = token;
    getOS();
}

void App::getOS()
{
    const Profile& device = Device::get().profile();
    // Lowered, so the tests below needn't mind case. A description that fits none of them leaves
    // `os` as it was.
    const std::string description = text::lower(device.os);
    if (description.find("iphone") != std::string::npos)
        os = OSType::IOS;
    else if (description.find("windows") != std::string::npos)
        os = OSType::Windows;
    else if (description.find("linux") != std::string::npos)
        os = OSType::Android;

    const std::string chosen = LocalData::data["language"].toText();
    // A saved choice comes before the device's first language. With neither, the empty text goes
    // through and ends as "en"; the test also keeps `front` from an empty list.
    lang = chooseLanguage(!chosen.empty() || device.languages.empty() ? chosen : device.languages.front());
}

double App::getScaleX() { return fixedOnce(scaleX, STAGE_WIDTH / NO_SCALE_WIDTH); }

double App::getMinScale() { return fixedOnce(minScale, std::min(STAGE_WIDTH / NO_SCALE_WIDTH, STAGE_HEIGHT / NO_SCALE_HEIGHT)); }

double App::getMaxScale() { return fixedOnce(maxScale, std::max(STAGE_WIDTH / NO_SCALE_WIDTH, STAGE_HEIGHT / NO_SCALE_HEIGHT)); }

double App::getDPIScale() { return Device::get().profile().dpi / 326 * 1.2; }

void App::setArrayKey(const Value& rows, std::string_view field)
{
    if (rows.isNull())
        return;
    Value byKey = Value::object();
    // A row that is a list is keyed by its first element, whatever `field` says. Keys are texts,
    // so the number 5 is found under "5".
    for (const Value& row : rows.items())
        if (!row.isNull())
            byKey.set((row.isList() ? row[0] : row[field]).toText(), row);
    Value(rows).attach(indexName(field), std::move(byKey));
}

const Value& App::arrayKey(const Value& rows, std::string_view field) { return rows.attached(indexName(field)); }

} // namespace game
