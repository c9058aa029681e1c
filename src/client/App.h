#pragma once

#include <memory>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"
#include "runtime/data/Xml.h"

namespace rt {
class Stage;
class TcpSocket;
} // namespace rt

namespace game {

class AccountData;
class BaseConfig;
class HAssetsManager;
class MainLoading;

/// What every part of the client reads: sizes, language, edition, the one socket, the static
/// database. It lives as long as the process; a relogin changes only some flags.
class App {
public:
    static constexpr double NO_SCALE_WIDTH = 640; ///< the layout is designed for this size
    static constexpr double NO_SCALE_HEIGHT = 960;
    static inline double STAGE_WIDTH = 640; ///< the screen in device pixels, always portrait
    static inline double STAGE_HEIGHT = 960;
    static constexpr int frameRate = 30;
    static constexpr double TOUCH_OFFSET = 15; ///< how far a finger may move and still tap, in layout pixels

    static inline bool appIsActivate = true; ///< false in the background
    static inline bool inReLogin = false;
    static inline int loginSucceedNum = 0; ///< completed logins since the start
    static inline int sceneID = 0;         ///< a `GameType`: 0 before the first scene, 1 city, 3 world map

    static inline std::string notificationTokenId;
    static inline std::string appID;
    static inline std::string version;
    static inline std::string os; ///< an `OSType`, or empty
    static inline std::string lang = "en";

    static inline Xml xml{};       ///< the edition's loader document
    static inline Xml assetsXml{}; ///< atlas folders by group
    static inline Value database;  ///< tables by name, each with `records` and `recordHash`

    static std::unique_ptr<AccountData> accountData; ///< never null
    static std::unique_ptr<BaseConfig> gameConfig;   ///< null for an unknown application id
    static Ref<HAssetsManager> sAssets;
    static Ref<MainLoading> mainLoading; ///< null while no loading screen is shown
    static Ref<Stage> stage;
    /// The one connection to the game server; "connEcho" is dispatched on it.
    static const Ref<TcpSocket> socket;

    /// Fills the registry from the device and the settings record.
    static void init(Ref<Stage> nativeStage);
    /// Sets `os` and `lang`.
    static void getOS();

    // From the design size to the screen, rounded up to a thousandth.
    static double getScaleX();
    static double getMinScale();
    static double getMaxScale();
    /// From the screen's density: the city's natural zoom.
    static double getDPIScale();

    /// Builds an index over a list of rows for `arrayKey`. A later row with the same key wins.
    static void setArrayKey(const Value& rows, std::string_view field = "id");
    /// The index last built over these rows: an object from key to row, or null.
    static const Value& arrayKey(const Value& rows, std::string_view field = "id");
};

} // namespace game
