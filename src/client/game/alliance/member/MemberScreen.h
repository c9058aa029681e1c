#pragma once

#include <string>

#include "client/core/BaseScreen.h"

namespace rt {
class GroupedList;
}

namespace game {

/// The members of the alliance by rank. The others can be managed, or reinforced.
class MemberScreen : public BaseScreen {
public:
    MemberScreen();
    void applyProperties(const Value& properties) override { eType = properties["eType"].toText(); }

    std::string eType; ///< `UIType::ALLIANCE_MEMBER` or `UIType::ALLIANCE_SUPPORT`

protected:
    void assetsLoaded() override;

private:
    void createList();
    void showMembers();
    void takeChange(const Value& data);
    void removeMember(const std::string& userName);
    Ref<DisplayObject> makeRow(const Value& member);
    void act(const Value& member) const;

    Ref<GroupedList> list_;
};

} // namespace game
