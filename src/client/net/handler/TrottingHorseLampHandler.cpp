/*
 * Shows or hides the marquee as the server's message says.
 */
#include "client/net/handler/TrottingHorseLampHandler.h"

#include "client/Manager/TrottingHorseLampManager.h"
#include "protocol/Login.h"

namespace game {

TrottingHorseLampHandler::TrottingHorseLampHandler()
{
    listen(Protocol::S_TROTTING_HORSE_LAMP, &TrottingHorseLampHandler::receive);
}

void TrottingHorseLampHandler::receive(const Value& message)
{
    const Value& data = message["data"];
    TrottingHorseLampManager& marquee = *_sceneManager.trottingHorseManager;
    // The text decides: with one, the marquee is shown with its time, colour and frequency; an
    // empty text takes it down.
    if (const std::string content = data["con"].toText(); !content.empty())
        marquee.show(content, data["etime"].toNumber(), data["color"].toText(), data["freq"].toInt());
    else
        marquee.hide();
}

} // namespace game
