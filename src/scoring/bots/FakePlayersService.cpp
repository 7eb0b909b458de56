#include "scoring/bots/FakePlayersService.h"

#include "core/settings/ResourceLoader.h"
#include "core/storage/Parsers.h"

namespace Vrumble {

const FakePlayersService& FakePlayersService::Instance() {
    static const auto& instance = *new FakePlayersService();
    return instance;
}

std::vector<std::string> FakePlayersService::LoadNamesList() {
    const auto* list = ResourceLoader::LoadText(FAKE_PLAYER_NAMES_FILE);
    return list ? Parsers::JsonGeneral<std::vector<std::string>>(list->text) : std::vector<std::string>();
}

}  // namespace Vrumble
