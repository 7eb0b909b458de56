#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/platform/SystemLanguage.h"

namespace Vrumble {

class TranslationUnit;

/// Whatever has a key into the localization table.
class ILocalizable {
public:
    virtual ~ILocalizable() = default;
    virtual std::string TextKey() const = 0;

    /// Whether the key isn't blank.
    bool IsKeyValid() const;
    /// The table has the key.
    bool IsValid() const;
    /// Null when the table doesn't have the key.
    const TranslationUnit* GetUnit() const;
    /// The text in the language that the settings have at this moment.
    std::string GetLocalized() const;
    std::string GetLocalized(SystemLanguage language) const;
};

}  // namespace Vrumble
