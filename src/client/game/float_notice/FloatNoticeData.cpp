/*
 * Builds a notice from the table row of its type. Title and priority are taken over unchanged, the
 * arguments are filled into the content, and the icon comes from the caller.
 */
#include "client/game/float_notice/FloatNoticeData.h"

#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

FloatNoticeData FloatNoticeData::ofRow(int type, Value icon, std::initializer_list<Value> arguments)
{
    const auto row = RFloatNotice::get(type);
    FloatNoticeData notice;
    notice.type = type;
    notice.icon = std::move(icon);
    notice.title = row.title();
    notice.content = Utils::fill(row.content(), arguments);
    notice.priority = row.priority();
    return notice;
}

} // namespace game
