/*
 * Shows a buff with its materials, its start button and the time it still runs. made splits the
 * cost into SingleMaterial cells, and update adds up what they lack and hands the total to the
 * button. A stock reply runs update again, while timer ticks and a newly added buff only run
 * showTime. Each cell reads the stock from EquipManager whenever it is asked, so nothing has to be
 * kept in step.
 */
#include "client/game/buff/DetailContent.h"

#include "client/App.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/EquipManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/game/buff/BuffBtn.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "rules/Prices.h"
#include "runtime/controls/Callout.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeight = 270, kTextX = 130, kCell = 96;
constexpr std::uint32_t kGreen = 0x7BC043;

SceneManager& managers() { return SceneManager::getInstance(); }

} // namespace

void DetailContent::made()
{
    Container::made();
    // An invisible quad gives the row its full 640 by 270, whatever the other children cover.
    addNew<Quad>(kWidth, kHeight)->setAlpha(0);
    const auto icon = addNew<Icon>();
    icon->setImgScale(0.7, 0.7);
    icon->setSource(BuffManager::getsubBuffIcon(buff_["icon"].toInt()));
    icon->moveTo(16, 14);
    add(DisplayUtil::createLabel($("{0}:", $(buff_["name"].toText())),
                                 {.x = kTextX, .y = 14, .size = 22, .color = 0xFFFFFF, .bold = true}));
    add(DisplayUtil::createLabel($(buff_["desc"].toText()), {.x = kTextX, .y = 46, .wordWrap = true, .width = 300}));
    // The state and price are placeholders until update runs at the end of made, when the
    // materials exist.
    button_ = addNew<BuffBtn>(false, buff_["id"].toInt(), 0);
    button_->moveTo(kWidth - 186, 20);
    time_ =
        add(DisplayUtil::createLabel("", {.x = kWidth - 186, .y = 96, .color = 0xFFFFFF, .align = Align::Center, .width = 170}));

    add(DisplayUtil::createLabel($("{0}:", $("Components Needed")), {.x = 16, .y = 126}));
    double x = 16;
    for (const std::string& entry : Utils::fields(buff_["cost"])) {
        auto parts = text::split(entry, ",");
        // Guarantees three parts, so an entry with fewer cannot be read past its end. The entry
        // "12,3,40" means material 12 of quality 3, 40 times.
        parts.resize(3);
        const auto number = [&](int i) { return num::toInt(num::parse(parts[i])); };
        materials_.push_back(addNew<SingleMaterial>(number(0), number(1), number(2)));
        materials_.back()->moveTo(x, 154);
        // Cells stand 106 apart, at x 16, 122, 228 and so on.
        x += kCell + 10;
    }
    const auto line = MapUIUtils::createImage("line", this, LoadTexture::THEMES);
    line->scaleToWidth(kWidth);
    line->setY(kHeight - line->height());

    managers().buffManager->on(BuffManager::BUFF_TIME_UPDATE, this, &DetailContent::showTime);
    Conn::onReply(Protocol::S_UPDATE_STUFF, this, &DetailContent::update);
    Conn::onReply(Protocol::S_BUFF_ADD, this, &DetailContent::showTime);
    // Fills in the first values, as the handlers above run only on later changes.
    update();
    showTime();
}

void DetailContent::update()
{
    int price = 0;
    bool isOK = true;
    for (const Ref<SingleMaterial>& material : materials_) {
        material->updateView();
        isOK = isOK && material->missing() == 0;
        // Adds as doubles and then limits the sum to the int range, because adding two large ints
        // could overflow.
        price = num::saturate(static_cast<double>(price) + material->price());
    }
    button_->updateView(isOK, price);
}

void DetailContent::showTime()
{
    // A buff that is not running gives null, and one that has run out has no time left; both leave
    // the label empty. remainTime is in milliseconds, so 90000 is shown as 90 seconds.
    const Ref<BuffData> running = managers().buffManager->getBuffById(buff_["id"].toInt());
    time_->setText(running && running->remainTime > 0 ? Utils::Int2Time(static_cast<double>(running->remainTime) / 1000) : "");
}

// Materials.

void SingleMaterial::made()
{
    Container::made();
    const auto icon = addNew<MaterialIcon>(id_, quality_);
    text_ = add(DisplayUtil::createLabel("", {.x = -8, .y = 82, .size = 18, .align = Align::Center, .width = kCell}));
    // The handler belongs to the icon, so it captures a plain pointer; a Ref would make the icon
    // keep itself alive.
    DisplayUtil::onTouched(icon, [this, icon = icon.get()] {
        Callout::show(DisplayUtil::createLabel(RComponent::get(id_).name(), {.size = 20 * App::getScaleX(), .color = kGreen}),
                      icon);
    });
    updateView();
}

int SingleMaterial::stock() const { return managers().equipManager->getStuffNum(id_, quality_); }
// A surplus counts as nothing missing: 5 needed with 8 in stock gives 0, with 3 in stock 2.
int SingleMaterial::missing() const { return std::max(0, count_ - stock()); }
int SingleMaterial::price() const
{
    // The record key joins both numbers, so material 12 of quality 3 is row 123. This stays unique
    // only while quality is a single digit.
    const int each = RInstantMaterial::get(id_ * 10 + quality_).diamond();
    return num::saturate(static_cast<double>(rules::priceOfMissing(count_, stock(), each)));
}

void SingleMaterial::updateView()
{
    text_->setText(Utils::numFormat(static_cast<double>(stock())) + "/" + Utils::numFormat(static_cast<double>(count_)));
    // Red for a shortage, white otherwise; set on every update because the stock can cross the
    // line either way.
    text_->setFormat({.size = 18, .color = missing() ? 0xFF3300u : 0xFFFFFFu, .align = Align::Center});
}

} // namespace game
