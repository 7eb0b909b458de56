#pragma once

#include <string>
#include <utility>

#include "core/localization/ILocalizable.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A text in designer data, given by its key. Read as a text it is the translation into the language that the settings
/// have then.
class LocalizableString : public ILocalizable {
    DECLARE_RECORD(LocalizableString)

public:
    LocalizableString() = default;
    explicit LocalizableString(std::string textKey) : textKey(std::move(textKey)) {}

    std::string TextKey() const override { return textKey; }
    virtual std::string CurrentTranslation() const { return GetLocalized(); }

    std::string ToString() const { return CurrentTranslation(); }
    operator std::string() const { return CurrentTranslation(); }

private:
    std::string textKey;
};

}  // namespace Vrumble
