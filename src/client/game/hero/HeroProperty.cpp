/*
 * Shows heroes as pages to swipe through, with figures, equipment and the actions for captured or
 * killed ones. open passes either nothing, for the player's own heroes, or a list of someone
 * else's, which can be looked at but not touched. Swipes, arrows and dots all move the page list;
 * when it comes to rest, showPage passes the page to showHero, which sets herovo_ and refreshes
 * everything below. shown_ keeps the uid of the last hero, so coming back from another screen
 * finds the same page.
 */
#include "client/game/hero/HeroProperty.h"

#include <algorithm>

#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/hero/HeroEquipList.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/hero/HeroPropertyDetail.h"
#include "client/game/hero/OfferRewardPop.h"
#include "client/game/mainUI/MainUI.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/HeroState.h"
#include "client/vo/record/Records.h"
#include "protocol/Heroes.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(HeroProperty, "heroPropertyPanel")

namespace {

// kLeastPage and kMostPage bound the picture's height: 600 left over gives 480, and 100 gives 160.
constexpr double kWidth = 640, kGap = 8, kLeastPage = 160, kMostPage = 480;
constexpr int kLargestPicture = 4;

} // namespace

HeroProperty::HeroProperty() : BaseScreen(AssetsTagInXml::HERO) { setTitle($("Survivor Property")); }

void HeroProperty::open(const std::string& back, const std::optional<Heroes>& others)
{
    // A fresh opening starts at the first hero; returning without passing through here keeps the
    // hero last seen.
    shown_.clear();
    Value properties = Value::object({{"isMe", !others}});
    if (others) {
        Value heroes = Value::list();
        for (const Ref<HeroVO>& hero : *others)
            heroes.push(Value(hero));
        properties.set("sourceHeros", heroes);
    }
    SceneManager::getInstance().navManager->showScreen(screen<HeroProperty>(), {{"complete", NavManager::backTo(back)}},
                                                       properties);
}

void HeroProperty::applyProperties(const Value& properties)
{
    // Without the flag the heroes count as the player's own.
    isMe = !properties.has("isMe") || properties["isMe"].toFlag();
    // Cleared first, so that another player's heroes from an earlier opening don't stay when none
    // are given now.
    sourceHeros.reset();
    if (!properties["sourceHeros"].isList())
        return;
    // Set even for an empty list: another player without heroes must not fall back to the own
    // ones.
    sourceHeros.emplace();
    for (const Value& hero : properties["sourceHeros"].items())
        sourceHeros->push_back(Ref<HeroVO>(hero.native<HeroVO>()));
}

void HeroProperty::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // A copy, so the placeholders added next don't end up in the manager's list.
    heroes_ = sourceHeros ? *sourceHeros : _sceneManager.heroManager->heros;
    for (int i = static_cast<int>(heroes_.size()); i < RHeroType::recordsLength(); ++i)
        heroes_.push_back(HeroVO::placeholder(i + 1));
    // With no pages at all nothing is built and no replies are awaited, so the handlers can rely
    // on the controls and on herovo_.
    if (heroes_.empty())
        return;
    // The picture takes what the figures and the equipment leave.
    pageHeight_ = std::clamp(h() - HeroPropertyDetail::HEIGHT - EquipmentIcon::SIZE - 3 * kGap, kLeastPage, kMostPage);
    // The pages and the parts below them are placed by pageHeight_, which therefore has to be
    // settled first.
    createPages();
    detail_ = addNew<HeroPropertyDetail>(isMe);
    detail_->setY(pageHeight_ + kGap);
    detail_->setTouchable(isMe);
    // The buttons take their height from detail_, so it must already be in place.
    createActions();

    plate_ = addNew<Container>();
    plate_->addNew<Quad>(kWidth, 44, 0x000000)->setAlpha(0.5);
    name_ = plate_->add(DisplayUtil::createLabel(
        "", {.y = 8, .size = 24, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kWidth}));
    // Shares its place with detail_; refresh hides the figures whenever this text has something to
    // say.
    state_ = add(DisplayUtil::createLabel(
        "", {.x = 40, .y = detail_->y(), .size = 22, .align = Align::Center, .wordWrap = true, .width = 560}));
    equips_ = addNew<HeroEquipList>([this] { refresh(); }, screen<HeroProperty>());
    equips_->setTouchable(isMe);

    Conn::onReply(Protocol::S_ONE_HERO_DATA, this, &HeroProperty::heroChanged);
    Conn::onReply(Protocol::S_PRISONER_POSITION, this, &HeroProperty::goToPrison);
    // An own hero may have gone since the last visit; the search then fails and the first page is
    // shown.
    const auto last = std::find_if(heroes_.begin(), heroes_.end(), [](const Ref<HeroVO>& hero) { return hero->uid == shown_; });
    showHero(shown_.empty() || last == heroes_.end() ? 0 : static_cast<int>(last - heroes_.begin()));
    // The list needs its layout before it can jump to a page. showHero has just put the page's
    // number into the dots, and the duration 0 avoids a visible scroll.
    pages_->validate();
    pages_->scrollToPage(dots_->selectedIndex(), 0);
    equips_->moveTo((kWidth - equips_->width()) / 2, h() - EquipmentIcon::SIZE - kGap);
}

void HeroProperty::createPages()
{
    pages_ = addNew<List>();
    pages_->resize(kWidth, pageHeight_);
    pages_->setLayout(Layout::horizontal());
    pages_->setScrollPolicy(ScrollPolicy::Auto, ScrollPolicy::Off);
    pages_->setSnapToPages(true);
    pages_->setSelectable(false);
    pages_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    // Pages are made from the hero each time a row is built, so updating a row is enough to show a
    // new state.
    pages_->setRowContent([this](const Value& row) { return createPage(Ref<HeroVO>(row.native<HeroVO>())); });
    Value rows = Value::list();
    for (const Ref<HeroVO>& hero : heroes_)
        rows.push(Value(hero));
    pages_->setDataProvider(std::move(rows));
    pages_->setTouchable(isMe);
    // The hero changes when scrolling ends, not while it runs, so passing over pages doesn't
    // refresh the figures.
    pages_->on("scrollComplete", this, &HeroProperty::showPage);

    dots_ = addNew<PageIndicator>();
    const auto dot = [](const char* name) { return [name] { return MapUIUtils::createImage(name, nullptr, "hero"); }; };
    dots_->setSymbols(dot("pageIndicator_B"), dot("pageIndicator_A"));
    dots_->setPageCount(static_cast<int>(heroes_.size()));
    dots_->setGap(10);
    // The width is known only after validation, and centering needs it.
    dots_->validate();
    dots_->moveTo((kWidth - dots_->width()) / 2, pageHeight_ - 18);
    dots_->setTouchable(isMe);
    dots_->on("change", this, [this](Event&) { turnTo(dots_->selectedIndex()); });
    // Another player's heroes get no arrows.
    if (!isMe)
        return;
    for (const int by : {-1, 1}) {
        const char* picture = by < 0 ? "left" : "right";
        // At the first page the left arrow asks for page -1, which turnTo limits to 0.
        const auto arrow = MapUIUtils::createButtonBySkinLink(
            picture, picture, {this, [this, by](Event&) { turnTo(pages_->page() + by); }}, this, {}, "hero");
        arrow->setName(picture);
        arrow->moveTo(by < 0 ? 20 : kWidth - 20 - arrow->width(), (pageHeight_ - arrow->height()) / 2);
    }
}

Ref<DisplayObject> HeroProperty::createPage(const Ref<HeroVO>& hero) const
{
    const auto page = make<Container>();
    // An invisible area gives the page its full width, as the picture is narrower.
    page->addNew<Quad>(kWidth, pageHeight_)->setAlpha(0);
    const auto picture = page->addNew<ImageLoader>();
    // Keeps the proportion 420 to 480: a page 480 high has a picture 420 wide at x 110, one 160
    // high a picture 140 wide at x 250.
    picture->resize(pageHeight_ * 420 / 480, pageHeight_);
    picture->moveTo((kWidth - pageHeight_ * 420 / 480) / 2, 0);
    // Picture numbers above 4 fall back to picture 1.
    picture->setSource(HeroIcon::getHeroPicPath(hero->pic > kLargestPicture ? 1 : hero->pic, HeroPictureType::TYPE_1));
    picture->setAlpha(hero->isUnlocked ? 1 : 0.4);
    const bool killed = hero->state == static_cast<int>(HeroState::HAS_KILLED);
    if (killed || hero->state == static_cast<int>(HeroState::IN_PRISON)) {
        const auto lock = MapUIUtils::createImage("ammoLock", page);
        lock->scaleToWidth(picture->width());
        lock->scaleToHeight(picture->height());
        lock->moveTo(picture->x(), picture->y());
        if (killed) {
            const auto skull = MapUIUtils::createImage("skull", page, "hero");
            // Shrinks the skull to nine tenths of the page but never enlarges it: 200 high on a
            // page of 160 gives a scale of 0.72.
            skull->setScale(std::min(1.0, 0.9 * pageHeight_ / skull->height()));
            skull->moveTo((kWidth - skull->width()) / 2, (pageHeight_ - skull->height()) / 2);
        }
    }
    // The filter covers the whole page, with the lock and the skull.
    if (killed)
        ColorUtil::addGrayFilter(page);
    return page;
}

void HeroProperty::turnTo(int page) { pages_->scrollToPage(std::clamp(page, 0, static_cast<int>(heroes_.size()) - 1), 0.3); }

void HeroProperty::showPage() { showHero(std::clamp(pages_->page(), 0, static_cast<int>(heroes_.size()) - 1)); }

void HeroProperty::showHero(int page)
{
    // Set quietly, so that the dots' change handler doesn't start another scroll.
    dots_->setSelectedIndexQuietly(page);
    herovo_ = heroes_[page];
    shown_ = herovo_->uid;
    refresh();
}

// Both pairs of buttons use the same two places, x 50 and x 340. That works because a hero is
// either captured or killed, and refresh shows the matching pair or neither. The actions read
// herovo_ when tapped, so they apply to the hero then on show.
void HeroProperty::createActions()
{
    const auto button = [this](const std::string& label, double x, auto action) {
        const auto made = DisplayUtil::createBtn1(label, this, {this, action}, {.x = x, .y = detail_->y() + 130, .width = 250});
        return made;
    };
    find_ = button($("查看位置"), 50, [this](Event&) { SendMessage::sendGetPrisonPostion(herovo_->uid); });
    offer_ = button($("发布悬赏"), 340, [this](Event&) { PopUpManager::addPopUp(make<OfferRewardPop>(herovo_)); });
    revive_ = button($("复活"), 50,
                     [this](Event&) { _sceneManager.heroManager->openReviveScreen(herovo_->uid, screen<HeroProperty>()); });
    hire_ = button($("雇佣新的幸存者"), 340, [this](Event&) { hireAnother(); });
}

void HeroProperty::hireAnother()
{
    Alerts::ask(
        $("如果你选择招募一个新的幸存者，则这个被处死的幸存者将无法被复活！新的幸存者等级取决于你的书架等级以及原幸存者的等级。"),
        [uid = herovo_->uid] { SendMessage::sendFreeReceiveHero(uid); });
}

// Brings everything outside the pages in line with herovo_. It also runs after equipment was put
// on and when the server reports a change to this hero; the page picture itself is redrawn by
// heroChanged.
void HeroProperty::refresh()
{
    if (!herovo_)
        return;
    // A hero not yet unlocked shows no name or level.
    plate_->setVisible(herovo_->isUnlocked);
    name_->setText(herovo_->name + "  " + $("LV{0}", herovo_->lv));
    const bool captured = herovo_->state == static_cast<int>(HeroState::IN_PRISON);
    const bool killed = herovo_->state == static_cast<int>(HeroState::HAS_KILLED);
    state_->setText(captured ? $("你的幸存者被俘虏了!在他/她被处决前救出他/她!")
                    : killed ? $("幸存者已死亡\\n凶手是{0}", herovo_->killer)
                             : "");
    state_->setFormat({.size = 22, .color = captured ? 0xFF7800u : 0xFF0000u, .align = Align::Center});
    // Even in the matching state the actions stay hidden for another player's hero.
    for (const Ref<Button>& button : {find_, offer_})
        button->setVisible(captured && isMe);
    for (const Ref<Button>& button : {revive_, hire_})
        button->setVisible(killed && isMe);
    // Figures and equipment give way to the message and the buttons, which lie in the same area.
    detail_->setVisible(!captured && !killed);
    equips_->setVisible(!captured && !killed);
    detail_->setHvo(herovo_);
    equips_->setHvo(herovo_);
}

void HeroProperty::heroChanged(const Value& data)
{
    const std::string uid = data["uid"].toText();
    // Placeholders may have no uid, so an empty one must not match them. The row is only redrawn;
    // its hero object stays the same.
    for (std::size_t i = 0; i < heroes_.size(); ++i)
        if (!uid.empty() && heroes_[i]->uid == uid)
            pages_->dataProvider()->updateItemAt(static_cast<int>(i));
    if (herovo_->uid == uid)
        refresh();
}

void HeroProperty::goToPrison(const Value& data)
{
    // A reply that arrives while screens are changing is dropped, and the map isn't moved.
    if (Game::instance->navigator->isTransitionActive())
        return;
    Game::instance->mainUI->showPlace(data["x"].toInt(), data["y"].toInt());
}

} // namespace game
