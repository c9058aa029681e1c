/*
 * A small pop-up that builds its content in made() and takes itself away in close().
 */
#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Explains the overview map.
class ThumbMapHelpPanel : public Container {
public:
    ThumbMapHelpPanel();

protected:
    void made() override;

private:
    void addLegend(const char* icon, const char* text, double y);
    void close();
};

} // namespace game
