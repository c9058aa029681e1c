#pragma once

#include <cstdint>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class Arrow;
class Board;
class GuideMask;
class GuideRenamePanel;

/// Draws one record of a guide over the game: it frames what the record points at and follows it, blocks the rest,
/// points there, and lets the girl speak. It makes room while the game asks or tells the player something else.
///
/// The atlas "guide" is there when one is made, and goes with the last one.
class Guide : public Container {
public:
    /// The player can't do what the record wants: its control is gone, covered or disabled, or no answer came.
    static constexpr const char* LOST = "guideLost";

    /// Shows a record of `guide`, over a control or over none.
    void show(int id, DisplayObject* target);
    /// Dims and blocks everything while a request is on its way.
    void showFullScreenMask();

protected:
    void made() override;
    void onDispose() override;

private:
    void setBoard(bool on);
    void setRenamePanel(bool on);
    void onFrame();
    bool makesRoom() const;
    bool isLost();
    void follow();
    void pointAt(const Rect& place);
    bool canBeTapped() const;

    Ref<GuideMask> mask_;
    Ref<Board> board_;
    Ref<Arrow> arrow_;
    Ref<GuideRenamePanel> renamePanel_;

    int id_ = 0;
    Weak<DisplayObject> target_;
    Rect place_;                ///< of the target, as it was drawn last
    bool awaitsAnswer_ = false; ///< below the full-screen mask
    int interruptions_ = 0;     ///< of this record, by pop-ups
    std::int64_t fineAt_ = 0;   ///< when the player could last go on
    std::int64_t testedAt_ = 0;
};

} // namespace game
