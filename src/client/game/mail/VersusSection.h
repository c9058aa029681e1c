#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Value.h"

namespace game {

class OneTitle;

/// A battle report's body, read from one side.
struct BattleSides {
    explicit BattleSides(const Value& body);

    const Value& mine() const { return client[myIdentity]; }
    const Value& enemy() const { return client[enemyIdentity]; }

    const Value client;
    const char *myIdentity, *enemyIdentity; ///< "atk" or "def"
};

/// A section of a battle report that compares both sides: the reader's at the left, the other at the right.
class VersusSection : public Control {
public:
    VersusSection(BattleSides sides, std::string left, std::string right);

protected:
    static constexpr double COLUMN = 290; ///< width of one

    void made() override;
    void layout() override;
    /// Tells one side; `other` is there to compare.
    virtual void fill(LayoutGroup& column, const Value& side, const Value& other) const = 0;

    /// A text, and behind it the arrow of the better one.
    static void addLine(LayoutGroup& column, const std::string& text, bool isBetter = false);
    static void addFigure(LayoutGroup& column, const std::string& name, const std::string& value, bool isBetter = false);

    const BattleSides sides;

private:
    const std::string left_, right_;
    Ref<OneTitle> title_;
    Ref<LayoutGroup> mine_, enemy_;
    Ref<DisplayObject> line_;
};

} // namespace game
