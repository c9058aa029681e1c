/*
 * Owns the push registration and gives timed jobs one place to ask for local notifications, told
 * apart by a job's id and a tag.
 */
#pragma once

#include <memory>
#include <string>

namespace game {

class GoogleNotifier;

/// Registration for push messages, and the local notifications of timed jobs, which are not scheduled.
class Notifier {
public:
    // These tags go with the id, so equal ids of different kinds stay apart.
    static constexpr const char* TYPE_BUILD = "build";
    static constexpr const char* TYPE_TECH = "tech";
    static constexpr const char* TYPE_BULLETS = "bullets";
    static constexpr const char* TYPE_TRAP = "trap";
    static constexpr const char* TYPE_CURE = "cure";
    static constexpr const char* TYPE_GARBAGE = "garbage";
    static constexpr const char* TYPE_TASK = "task";
    static constexpr const char* TYPE_ONLINE_REWARD = "onlineReward";

    Notifier();
    ~Notifier();

    // Takes the text, the time left, the id and the tag; like the cancelling below it has an empty
    // body, so calls have no effect.
    static void sendLocalNotification(const std::string&, int, const std::string&, const std::string&) {}
    static void cancelLocalNotification(const std::string&, const std::string&) {}

private:
    std::unique_ptr<GoogleNotifier> remote_;
};

} // namespace game
