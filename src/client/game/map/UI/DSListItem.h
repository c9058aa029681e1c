#pragma once

#include "client/Using.h"
#include "client/vo/BulletVO.h"
#include "runtime/display/Container.h"

namespace game {

class SliderField;

/// One kind of troops, and how many of it march. "change" comes with `{vo, num}` when the player changes that.
class DSListItem : public Container {
public:
    static constexpr int HEIGHT = 135;

    /// At most `limit` units may go.
    DSListItem(Ref<BulletVO> unit, int limit);

    const Ref<BulletVO> data;

    int num() const;
    void setNum(int num); ///< announces nothing

protected:
    void made() override;

private:
    void createTexts();
    void createChoice();

    int limit_;
    Ref<SliderField> choice_;
};

} // namespace game
