/*
 * Builds the strip once and afterwards swaps its text alone. Each RECOMMEND_CHANGE of the quest
 * manager leads to refresh(), which picks the goal, and update() writes it. A text set through
 * update() from outside stays until the next such change.
 */
#include "client/game/quest/RecommendSprite.h"

#include "client/Manager/QuestManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/MapUIUtils.h"

namespace game {

RecommendSprite::RecommendSprite() = default;
void RecommendSprite::made()
{
    Button::made();
    const auto back = MapUIUtils::createImage("newMainUI/new_recommendBg");
    setSkin(back);
    const auto icon = MapUIUtils::createImage("newMainUI/new_recommendIcon", this);
    icon->setTouchable(false);
    icon->setY((back->height() - icon->height()) / 2);
    const auto end = MapUIUtils::createImage("newMainUI/new_chatDecoration", this);
    end->setTouchable(false);
    end->moveTo(back->width() - end->width() - 8, (back->height() - end->height()) / 2);

    goal_ = addNew<TextField>(576 - end->width(), back->height(), "", TextFormat{.size = 22, .bold = true});
    goal_->setVAlign(VAlign::Middle);
    goal_->setWordWrap(false);
    goal_->setX(icon->width() + 4);
    SceneManager::getInstance().questManager->on(QuestManager::RECOMMEND_CHANGE, this, &RecommendSprite::refresh);
    // The event tells of later changes, so the first goal has to be fetched here.
    refresh();
}

void RecommendSprite::refresh()
{
    const Value& quest = SceneManager::getInstance().questManager->recommendQuest();
    update(quest.isNull() ? QuestManager::ALL_DONE : quest["title"].toText(), quest["param_C"].toInt());
}

// Needs `goal_`, which made() creates, so the strip must be made before this is called.
void RecommendSprite::update(const std::string& text, int number) { goal_->setText(QuestManager::getText(text, number)); }

} // namespace game
