#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The wounded and their treatment.
class TreatHandler : public AbstractHandler {
public:
    TreatHandler();

private:
    void takeCity(const Value& data);
    void receiveTreatCD(const Value& message);
    void receiveWounded(const Value& message);
    void takeJobs(const Value& jobs);
};

} // namespace game
