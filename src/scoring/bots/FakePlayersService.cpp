/*
 * Reads a JSON array of strings from a text resource and keeps it in one shared const object,
 * whose list is filled while Instance first builds it.
 */
#include "scoring/bots/FakePlayersService.h"

#include "core/settings/ResourceLoader.h"
#include "core/storage/Parsers.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

const FakePlayersService& FakePlayersService::Instance() {
    static FirstUse<const FakePlayersService> instance;
    return instance;
}

std::vector<std::string> FakePlayersService::LoadNamesList() {
    const auto* list = ResourceLoader::LoadText(FAKE_PLAYER_NAMES_FILE);
    return list ? Parsers::JsonGeneral<std::vector<std::string>>(list->text) : std::vector<std::string>();
}

}  // namespace Vrumble
