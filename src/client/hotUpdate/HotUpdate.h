#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/core/Event.h"
#include "runtime/data/Xml.h"

namespace game {

/// Brings the static database up to date, once, from the moment it is made.
///
/// The cache holds the working copy. It is filled from the package and replaced by what the update server
/// has newer. Data always lands before its stamp, so that a stop in between only repeats the work.
class HotUpdate : public EventDispatcher {
public:
    /// `App::database` is set. Never sent before the maker could listen.
    static constexpr const char* UPDATE_COMPLETE_EVENT = "updateCompleteEvent";

    /// Unpacks the database at hand on a worker, for whoever loads it soon.
    static void loadAhead();
    /// Loads the cached database, else the shipped one, without asking the server.
    static bool loadLocal();

protected:
    void made() override;

private:
    void compare(const std::string& document);
    void takeDownload(const std::string& packed);
    void useCached();

    Xml remote_{};
};

} // namespace game
