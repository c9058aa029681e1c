/*
 * Supplies the sample texts that the gallery puts on its pages, as one shared, constant list with
 * a record for English, Chinese and Russian. The gallery draws its chosen pages once for each
 * record, so another record adds a set of pictures for every screen.
 */
#pragma once

#include <string>
#include <vector>

/// What the gallery's controls say, in the languages that try a layout most.
struct Words {
    // Goes into the name of the picture file, so it must differ between records.
    std::string language;
    // allWords() fills these by position. All are strings, so a swapped pair there still compiles
    // and shows up in the wrong control.
    std::string button, longButton, tab, longTab, title, row, prompt, typed, note, alertTitle, alertShort, alertLong, yes, no;
};

inline const std::vector<Words>& allWords()
{
    static const std::vector<Words> words = {
        {"en", "Upgrade", "Get all missing materials", "Troops", "Reinforcements", "War Room", "Supply depot, level 12",
         "Enter a name", "Bleak Harbour 42", "The wall has been repaired.", "Attention", "Do you want to spend 120 oil?",
         "Your base is under attack. Troops that are away can't defend it, and what your depots don't protect may be "
         "carried off. Call them back now, or ask your alliance for reinforcements before the enemy arrives.",
         "Confirm", "Cancel"},
        {"zh-CN", "升级", "立即获得所有缺少的材料", "部队", "盟友增援", "作战室", "补给仓库 12级", "请输入名字", "荒凉港口 42",
         "城墙已经修好了。", "注意", "你确定要花费120石油吗？",
         "你的基地正在遭受攻击！外出的部队无法参加防守，仓库保护不了的资源可能会被掠夺。请立即召回部队，或者在敌人到达之前向联盟"
         "请求增援。",
         "确定", "取消"},
        {"ru", "Улучшить", "Получить все недостающие материалы", "Войска", "Подкрепления", "Штаб", "Склад припасов, уровень 12",
         "Введите имя", "Мрачная гавань 42", "Стена отремонтирована.", "Внимание", "Вы хотите потратить 120 единиц нефти?",
         "Ваша база атакована. Войска, которые находятся в походе, не смогут её защитить, а ресурсы, не укрытые на складах, "
         "могут быть захвачены. Отзовите войска или попросите союз о подкреплении, пока враг не подошёл.",
         "Подтвердить", "Отмена"},
    };
    return words;
}
