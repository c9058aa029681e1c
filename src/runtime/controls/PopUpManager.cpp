/*
 * Shows pop-ups on a root layer, with a shade below the modal ones, and keeps them centred. The
 * static functions share one Manager, whose entries stand in the order of showing, so the top one
 * is searched from the end. Whether a pop-up is removed through here or leaves the stage by
 * itself, forget() drops its entry, listeners and shade together.
 */
#include "runtime/controls/PopUpManager.h"

#include <algorithm>
#include <cmath>

#include "runtime/display/Stage.h"

namespace rt {
namespace {

struct Entry {
    Ref<DisplayObject> popUp;
    // Empty for a pop-up that isn't modal; topModal() goes by this.
    Ref<Quad> shade;
    bool system;
    bool centered;
    Point center; ///< where it was put; one that was moved since stays where it is
};

/// Owns the listeners on the pop-ups.
class Manager : public EventDispatcher {
public:
    Ref<Container> root;
    std::vector<Entry> entries;
    std::uint32_t shadeColor = 0x000000;
    double shadeAlpha = 0.5;

    void show(Ref<DisplayObject> popUp, Container* layer, bool modal, bool centered, bool system)
    {
        if (!popUp || popUp->disposed() || !layer)
            return;
        // A pop-up shown again loses its old entry and shade first, so it never has two.
        forget(popUp);
        Entry entry{popUp, {}, system, centered, {}};
        if (modal) {
            const Rect all = area(*layer);
            entry.shade = make<Quad>(all.width, all.height, shadeColor);
            entry.shade->setAlpha(shadeAlpha);
            entry.shade->moveTo(all.x, all.y);
            // Added before the pop-up, so that it lies below it and above what the layer already
            // held.
            layer->add(entry.shade);
        }
        layer->add(popUp);
        if (popUp->parent() != layer) { // it has ended as it was shown
            // There is no entry or listener yet that could clear the shade away.
            if (entry.shade)
                entry.shade->removeFromParent(true);
            return;
        }
        entries.push_back(std::move(entry));
        popUp->on("removedFromStage", this, &Manager::onRemoved);
        popUp->on("resize", this, &Manager::onResize);
        // Comes after the entry is stored, because center() notes the place in it.
        if (centered)
            center(popUp);
    }

    /// Takes away all that was made for a pop-up, but not itself.
    void forget(const DisplayObject* popUp)
    {
        const auto found = find(popUp);
        if (found == entries.end())
            return;
        // Taken out before anything is removed, so that handlers running meanwhile find no entry.
        // The local copy keeps the pop-up alive until the end.
        const Entry entry = std::move(*found);
        entries.erase(found);
        entry.popUp->off(this);
        if (entry.shade)
            entry.shade->removeFromParent(true);
    }

    /// Of pop-ups that went with their stage.
    void forgetLost()
    {
        std::erase_if(entries, [](const Entry& entry) { return !entry.popUp->stage(); });
    }

    void center(DisplayObject* popUp)
    {
        if (!popUp || !popUp->parent())
            return;
        const Rect all = area(*popUp->parent());
        // Rounded to whole units: a pop-up 301 wide in an area of 800 comes to 250, not 249.5.
        placeAt(*popUp, std::round(all.x + (all.width - popUp->width()) / 2),
                std::round(all.y + (all.height - popUp->height()) / 2));
        // Read back from the pop-up, so that onResize() compares like with like and notices a
        // later move.
        if (const auto entry = find(popUp); entry != entries.end())
            entry->center = {popUp->x(), popUp->y()};
    }

    std::vector<Entry>::iterator find(const DisplayObject* popUp)
    {
        return std::find_if(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.popUp.get() == popUp; });
    }

    /// The layer for system pop-ups: the stage itself.
    Container* top() const { return root && root->stage() ? root->stage() : root.get(); }

private:
    /// The stage, in the layer's own coordinates.
    static Rect area(const Container& layer)
    {
        const Stage* stage = layer.stage();
        return stage ? stage->bounds(&layer) : layer.localBounds();
    }

    void onRemoved(Event& event) { forget(static_cast<DisplayObject*>(event.currentTarget)); }

    void onResize(Event& event)
    {
        const auto entry = find(static_cast<DisplayObject*>(event.currentTarget));
        if (entry != entries.end() && entry->centered && entry->center == Point{entry->popUp->x(), entry->popUp->y()})
            center(entry->popUp);
    }
};

Manager& manager()
{
    // Made at the first call and never deleted, so it can still be used while other static objects
    // are destroyed at exit.
    static const Ref<Manager>& all = *new Ref<Manager>(make<Manager>());
    return *all;
}

} // namespace

void PopUpManager::setRoot(Ref<Container> root)
{
    manager().root = std::move(root);
    // Pop-ups that are still on a stage keep their entries when the root changes.
    manager().forgetLost();
}
Container* PopUpManager::root() { return manager().root; }

void PopUpManager::addPopUp(Ref<DisplayObject> popUp, bool modal, bool centered)
{
    // Without a root this does nothing, as show() returns when there is no layer.
    manager().show(std::move(popUp), manager().root, modal, centered, false);
}

void PopUpManager::addSystemPopUp(Ref<DisplayObject> popUp)
{
    // Always modal and centred. The last flag makes the searches for the top one and the removal
    // of all pass it over.
    manager().show(std::move(popUp), manager().top(), true, true, true);
}

void PopUpManager::removePopUp(DisplayObject* popUp, bool dispose)
{
    if (!popUp)
        return;
    // The entry and the parent may hold the last references, and both let go before dispose() is
    // called.
    const Ref<DisplayObject> hold(popUp);
    if (isPopUp(popUp)) {
        // Forgotten first, so the listener is off by the time the pop-up leaves the stage.
        manager().forget(popUp);
        popUp->removeFromParent();
    }
    // Also reached for an object that isn't, or is no longer, a pop-up.
    if (dispose)
        popUp->dispose();
}

void PopUpManager::centerPopUp(DisplayObject* popUp) { manager().center(popUp); }
bool PopUpManager::isPopUp(const DisplayObject* popUp) { return manager().find(popUp) != manager().entries.end(); }

DisplayObject* PopUpManager::topPopUp()
{
    const auto& all = manager().entries;
    // System pop-ups are skipped even when they were shown last.
    const auto top = std::find_if(all.rbegin(), all.rend(), [](const Entry& entry) { return !entry.system; });
    return top == all.rend() ? nullptr : top->popUp.get();
}

DisplayObject* PopUpManager::topModal()
{
    const auto& all = manager().entries;
    const auto top = std::find_if(all.rbegin(), all.rend(), [](const Entry& entry) { return !entry.system && entry.shade; });
    return top == all.rend() ? nullptr : top->popUp.get();
}

void PopUpManager::removeAllPopUps(bool dispose)
{
    // Goes through a copy, because each removal erases from the entries. Pop-ups that handlers
    // show meanwhile are not in it and stay.
    const auto all = manager().entries;
    for (const Entry& entry : all)
        if (!entry.system && !entry.popUp->kept())
            removePopUp(entry.popUp, dispose);
}

void PopUpManager::removeWindows()
{
    const auto all = manager().entries;
    // Alerts stay open, as do system pop-ups and those marked as kept; the others are disposed.
    for (const Entry& entry : all)
        if (!entry.system && !entry.popUp->kept() && !dynamic_cast<const Alert*>(entry.popUp.get()))
            removePopUp(entry.popUp, true);
}

void PopUpManager::setShade(std::uint32_t color, double alpha)
{
    // Read when a shade is made, so shades already on show keep their look.
    manager().shadeColor = color;
    manager().shadeAlpha = alpha;
}

} // namespace rt
