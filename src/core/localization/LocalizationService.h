#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// A few fixed words in Russian or English. They follow the language of the device, not that of the settings.
class LocalizationService {
public:
    static bool IsRussian();

    static std::string SELECT() { return Choose("выбрать", "select"); }
    static std::string LAUNDERED() { return Choose("сброшено", "laundered"); }
    static std::string GAME_OVER() { return Choose("конец игры", "game over"); }
    static std::string TAP() { return Choose("тап", "tap"); }
    static std::string OPEN_CAR() { return Choose("для открытия", "to open this car"); }
    static std::string TAP_TO_PLAY() { return Choose("Нажмите для старта", "Tap to play"); }
    static std::string TAP_TO_CONTINUE() { return Choose("Нажмите для продолжения", "Tap to continue"); }
    static std::string MORE_(int number) {
        return IsRussian() ? "ещё " + std::to_string(number) : std::to_string(number) + " more";
    }

private:
    static std::string Choose(const char* russian, const char* other) { return IsRussian() ? russian : other; }
};

}  // namespace Vrumble
