#pragma once

#include <string>

#include "client/Using.h"
#include "client/vo/TechVO.h"
#include "runtime/display/Container.h"

namespace rt {
class ImageLoader;
class Label;
} // namespace rt

namespace game {

/// One research: its picture, level and name, and a lock while its needs aren't met.
/// Event: "techTouched" with the research, when it is tapped.
class TechIcon : public Container {
public:
    static constexpr const char* TECH_TOUCHED = "techTouched";
    static constexpr const char* TECH_ICON_LOADER_COMPLETED = "techIconLoaderCompleted";

    struct Parts {
        bool lock, name, level;
    };
    static constexpr double WIDTH = 166, ICON = 100;

    explicit TechIcon(Ref<TechVO> techVO = {}, Parts parts = {true, true, true});

    const Ref<TechVO>& techVO() const { return techVO_; }
    void setTechVO(Ref<TechVO> techVO);
    void refresh();

    /// The picture file of a research.
    static std::string getTechIconPath(int index);

protected:
    void made() override;
    virtual void drawBackground() {}

    Ref<TechVO> techVO_;

private:
    Parts parts_;
    Ref<ImageLoader> icon_;
    Ref<DisplayObject> lock_;
    Ref<Label> level_, name_;
};

/// An icon of the research tree. It stays empty until its turn to load comes.
class TechTreeIcon : public TechIcon {
public:
    explicit TechTreeIcon(Ref<TechVO> research) : research_(std::move(research)) {}

    const TechVO& research() const { return *research_; }
    bool techIconCompleted = false; ///< its picture is there, or can't be had
    /// Fills it, and loads its picture.
    void load() { setTechVO(research_); }

protected:
    void made() override;
    void drawBackground() override;

private:
    Ref<TechVO> research_;
};

} // namespace game
