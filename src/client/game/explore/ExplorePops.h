#pragma once

#include <string>

#include "client/baseUI/BasePop.h"
#include "client/utils/ButtonListener.h"

namespace game {

/// A chest of rewards that can be opened, or is still closed.
Ref<Button> createChest(bool isOpen, Container* parent, const ButtonListener& listener = {});

/// What each rating brings once in a place of training.
class ExploreRewardPop : public BasePop {
public:
    explicit ExploreRewardPop(int scene) : BasePop(640), scene_(scene) {}

protected:
    void initUI() override;

private:
    const int scene_;
};

/// A pop-up of texts, one under the other.
class ExploreTextPop : public BasePop {
public:
    using BasePop::BasePop;

protected:
    void addTexts(std::initializer_list<const char*> keys);
};

/// How training works.
class ExploreInfoPop : public ExploreTextPop {
public:
    ExploreInfoPop() : ExploreTextPop(280) {}

protected:
    void initUI() override;
};

/// Explains one of the figures on the training screen, which is the title.
class HelpInfoPop : public ExploreTextPop {
public:
    explicit HelpInfoPop(std::string title) : ExploreTextPop(280), title_(std::move(title)) {}

protected:
    void initUI() override;

private:
    const std::string title_;
};

/// The second place is for VIPs.
class OpenExplorePop : public BasePop {
public:
    OpenExplorePop() : BasePop(170) {}

protected:
    void initUI() override;
};

} // namespace game
