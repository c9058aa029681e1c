#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A member in the records of the alliance's store, and two things about him.
class RecordItem : public Container {
public:
    static constexpr double HEIGHT = 84, NAME_X = 164, NAME_WIDTH = 170, MIDDLE_X = 340, MIDDLE_WIDTH = 170, END_X = 512,
                            END_WIDTH = 112;

    /// `record`: `legionright`, `icon` and `name`. An empty text leaves its place free.
    RecordItem(Value record, std::string middle, std::string end);

protected:
    void made() override;

private:
    Value record_;
    std::string middle_, end_;
};

/// The band with the titles of the columns.
Ref<Container> createRecordHeader(const std::string& name, const std::string& middle, const std::string& end);

} // namespace game
