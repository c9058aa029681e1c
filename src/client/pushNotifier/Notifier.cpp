/*
 * Creating a Notifier starts the push registration, through GoogleNotifier's constructor.
 */
#include "client/pushNotifier/Notifier.h"

#include "client/pushNotifier/GoogleNotifier.h"

namespace game {

Notifier::Notifier() : remote_(std::make_unique<GoogleNotifier>()) {}
// Defined here because the pointer's deleter needs the complete GoogleNotifier.
Notifier::~Notifier() = default;

} // namespace game
