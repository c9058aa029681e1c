/*
 * Builds the report of a hero's training from the mail's `body`: the hero with his old and new
 * level, the scene with its rating, and a grid of rewards if there are any. createSections turns
 * the `curdis` number into the rating text once and passes it to both parts that print it. The
 * hero is looked up among those the player has now, so the report must also work when he is no
 * longer there.
 */
#include "client/Manager/ExploreManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/game/mail/BossMail.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

// The picture lies kInset within its frame on each side: 598 by 142 becomes 586 by 130, placed at
// 6, 6.
constexpr double kSceneWidth = 598, kSceneHeight = 142, kInset = 6;

} // namespace

void ExploreMail::createSections()
{
    // May be null. A std::string must not be made from a null pointer, so both uses below put an
    // empty text in its place.
    const char* rating = ExploreManager::getRateStrByNum(body["curdis"].toNumber());
    addHeader({.title = $("训练完成!")});
    addHero();
    addScene(rating ? rating : "");
    // Without items the whole part is left out, the sentence about the one-time reward included.
    if (!body["item"].empty())
        addRewards(rating ? rating : "");
}

void ExploreMail::addHero()
{
    // Null when the manager has no hero with this uid; each use below has to allow for that.
    const Ref<HeroVO> hero = SceneManager::getInstance().heroManager->getHeroByUid(body["heroId"].toText());
    const auto row = DisplayUtil::createHorizontalLayoutGroup(16);
    row->addNew<HeroIcon>(hero, false); // an empty frame when he has gone
    const auto texts = row->add(DisplayUtil::createVerticalLayoutGroup(10, Align::Left));
    const auto levels = texts->add(DisplayUtil::createHorizontalLayoutGroup(12));
    // Holds `levels` by reference, which is fine as long as it is called only within this method.
    const auto add = [&levels](const std::string& text, std::uint32_t color) {
        levels->add(DisplayUtil::createLabel(text, {.size = type::MEDIUM, .color = color, .bold = true}));
    };
    // Without a hero the name and its two spaces are dropped and the level stands alone. Going
    // from 4 to 5 reads "LV4", the picture, "LV5".
    add((hero ? hero->name + "  " : "") + $("LV{0}", body["oldLv"]), ink::BRIGHT);
    levels->addNew<ImageLoader>()->setSource("assets/images/otherIcon/a3.png");
    add($("LV{0}", body["newLv"]), ink::GOOD);
    texts->add(DisplayUtil::createLabel($("获得经验:") + BaseContentCell::plain(body["exp"])));
    addSection(row);
}

void ExploreMail::addScene(const std::string& rating)
{
    const int id = body["sceneId"].toInt();
    const auto box = make<Container>();
    // Added before the picture and the label, so that both are drawn over it.
    box->addNew<NineSlice>(LoadTexture::getTexture("100-100-0"), Rect{23, 23, 56, 56})->resize(kSceneWidth, kSceneHeight);
    const auto picture = box->addNew<ImageLoader>();
    // The scene is stretched to fill the frame exactly, even if its proportions differ.
    picture->setMaintainAspectRatio(false);
    picture->resize(kSceneWidth - 2 * kInset, kSceneHeight - 2 * kInset);
    picture->moveTo(kInset, kInset);
    picture->setSource(ExploreManager::getSceneIcon(id));
    // The label is 558 wide and starts at 20, which leaves 20 free on both sides; a long scene
    // name shrinks to fit.
    const auto text = box->add(
        DisplayUtil::createLabel(RDiscovery::get(id).name() + "      " + $("评价:") + rating, {.size = type::MEDIUM,
                                                                                               .color = ink::BRIGHT,
                                                                                               .bold = true,
                                                                                               .align = Align::Center,
                                                                                               .shrinks = true,
                                                                                               .width = kSceneWidth - 40}));
    text->field().setOutlined(true);
    text->moveTo(20, kSceneHeight - 44);
    addSection(box);
}

void ExploreMail::addRewards(const std::string& rating)
{
    constexpr int kColumns = 4;
    addSection(DisplayUtil::createLabel(
        $("{0}的评价首次达到{1}级,恭喜你获得一次性奖励!", RDiscovery::get(body["sceneId"].toInt()).name(), rating),
        {.align = Align::Center, .wordWrap = true, .width = 600}));
    const auto grid = make<LayoutGroup>();
    // Four to a row, so five items make a full row and a second one with a single cell.
    grid->setLayout(Layout::tiled(kColumns, 55, 10));
    for (const Value& item : body["item"].items()) {
        // The cell has no layout, so the count can be placed at fixed coordinates over the icon;
        // its outline keeps it readable there.
        const auto cell = grid->addNew<Container>();
        cell->addNew<Icon>()->setSource(ItemManager::getItemIconPath(RItem::get(item["id"].toInt()).icon()));
        const auto count = cell->add(DisplayUtil::createLabel(
            "x" + BaseContentCell::plain(item["count"]), {.x = 10, .y = 66, .size = 24, .color = ink::BRIGHT, .bold = true}));
        count->field().setOutlined(true);
    }
    addSection(grid);
}

} // namespace game
