#include "client/baseUI/TickRow.h"

#include "client/themes/Component.h"
#include "runtime/controls/Button.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBox = 60, kBoxX = 15;

} // namespace

void TickRow::made()
{
    Control::made();
    box_ = addNew<Check>();
    box_->setName("tick");
    box_->addStyleName(Component::CUSTOM_CHECK);
    box_->on("change", this, [this](Event&) {
        entry_.set("select", box_->selected());
        dispatchWith(TICKED, entry_, true);
    });
    updateSelect(entry_["select"].toFlag());
    makeAnew();
}

void TickRow::enteredStage()
{
    Control::enteredStage();
    if (isOld_)
        makeAnew();
}

void TickRow::updateSelect(bool select) { box_->setSelectedQuietly(select); }

void TickRow::rowChanged()
{
    updateSelect(entry_["select"].toFlag());
    if (auto* live = dynamic_cast<LiveRow*>(content_.get()))
        return live->rowChanged();
    isOld_ = !stage();
    if (!isOld_)
        makeAnew();
}

void TickRow::makeAnew()
{
    isOld_ = false;
    if (content_)
        content_->removeFromParent(true);
    content_ = makeContent_(entry_);
    add(content_);
    invalidate();
}

void TickRow::layout()
{
    const double height = sizeFor(kWidth, std::max(kBox, content_->height())).y;
    box_->resize(kBox, height); // easy to hit
    box_->setX(kBoxX);
    placeAt(*content_, CONTENT_X, (height - content_->height()) / 2);
    setActualSize(kWidth, height);
}

} // namespace game
