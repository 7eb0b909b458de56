/*
 * Answers questions about a key by handing `TextKey` to `Localizer`. Nothing is stored here, so a
 * changed key or language counts from the next call.
 */
#include "core/localization/ILocalizable.h"

#include "core/localization/Localizer.h"
#include "core/settings/Settings.h"
#include "engine/base/Text.h"

namespace Vrumble {

// Looks at the text alone, without the table, so a key that passes may still have no translation.
bool ILocalizable::IsKeyValid() const {
    return !IsBlank(TextKey());
}

bool ILocalizable::IsValid() const {
    return Localizer::HasKey(TextKey());
}

const TranslationUnit* ILocalizable::GetUnit() const {
    return Localizer::GetUnit(TextKey());
}

std::string ILocalizable::GetLocalized() const {
    return GetLocalized(Settings::Language());
}

std::string ILocalizable::GetLocalized(SystemLanguage language) const {
    return Localizer::GetLocalized(TextKey(), language);
}

}  // namespace Vrumble
