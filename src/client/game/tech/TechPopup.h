#pragma once

#include "client/Using.h"
#include "client/vo/TechVO.h"
#include "runtime/controls/Button.h"

namespace game {

class TechIcon;

/// A research that was tapped in the tree: what it is, and the ways to its levels and to the laboratory.
/// It stands at the foot of the screen.
class TechPopup : public Container {
public:
    static constexpr int HEIGHT = 300;

    explicit TechPopup(Ref<TechVO> techvo) : techvo_(std::move(techvo)) {}

    static void open(const Ref<TechVO>& techvo);

protected:
    void made() override;
    void enteredStage() override;

private:
    void research();
    void close();

    Ref<TechVO> techvo_;
    Ref<Button> research_; ///< null at the highest level
};

} // namespace game
