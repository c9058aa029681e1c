#include "client/game/chat/ChatLooks.h"

#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/vo/ChatItemVO.h"

namespace game::chatLooks {

std::string vip(const ChatItemVO& line)
{
    constexpr std::uint32_t kYellow = 0xFFE902;
    return TextField::colored($("VIP") + std::to_string(line.vip), kYellow);
}

std::string speaker(const ChatItemVO& line, bool withTag)
{
    return (withTag && !line.alliance.empty() ? " [" + line.alliance + "] " : " ") + $("{0}: {1}", line.sender, "");
}

Ref<TextField> row(double width, const TextFormat& format)
{
    const auto text = make<TextField>(0, format.size * 1.5, "", format);
    text->setWordWrap(false);
    text->setMaxWidth(width);
    return text;
}

} // namespace game::chatLooks
