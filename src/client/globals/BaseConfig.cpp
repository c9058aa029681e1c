/*
 * Maps an application id to an edition's name and configuration through one constant table. Both
 * public functions use the same search, so they agree on which ids are known.
 */
#include "client/globals/BaseConfig.h"

#include "client/globals/AppID.h"
#include "client/globals/EditionConfigs.h"

namespace game {
namespace {

struct Edition {
    std::string_view appID;
    const char* name;
    std::unique_ptr<BaseConfig> (*make)();
};

// Gives each configuration class a plain function that the table can point to. Every call makes a
// new object, which the caller owns.
template <class Config> std::unique_ptr<BaseConfig> makeConfig() { return std::make_unique<Config>(); }

// An edition without a row here gets no configuration from factory() and an empty name.
constexpr Edition kEditions[] = {
    {AppID::APP_Marrowgate, AppID::NAME_Marrowgate, makeConfig<Config_Marrowgate>},
    {AppID::APP_Ashvale, AppID::NAME_Ashvale, makeConfig<Config_Ashvale>},
    {AppID::APP_Grimhollow, AppID::NAME_Grimhollow, makeConfig<Config_Grimhollow>},
    {AppID::APP_Test, AppID::NAME_Test, makeConfig<Config_test>},
    {AppID::APP_Kestrelle, AppID::NAME_Kestrelle, makeConfig<Config_Kestrelle>},
};

// The result points into the constant table, so it stays valid and must not be deleted; null means
// that no row has this id.
const Edition* find(std::string_view appID)
{
    for (const Edition& edition : kEditions)
        if (edition.appID == appID)
            return &edition;
    return nullptr;
}

} // namespace

std::unique_ptr<BaseConfig> BaseConfig::factory(std::string_view appID)
{
    const Edition* edition = find(appID);
    return edition ? edition->make() : nullptr;
}

std::string BaseConfig::getNameByPackageName(std::string_view appID)
{
    const Edition* edition = find(appID);
    return edition ? edition->name : "";
}

} // namespace game
