#pragma once

#include "core/localization/LocalizableString.h"
#include "engine/ui/TextAlignment.h"

namespace Vrumble {

/// Either a key, or a text that is shown as it stands.
class DemiLocalizableString : public LocalizableString {
    DECLARE_RECORD(DemiLocalizableString)

public:
    DemiLocalizableString() = default;
    explicit DemiLocalizableString(std::string text, bool localizable = false)
        : LocalizableString(std::move(text)), localizable(localizable) {}
    /// Anything else that has a key is there to be translated.
    explicit DemiLocalizableString(const ILocalizable& other) : LocalizableString(other.TextKey()) {
        const auto* demi = dynamic_cast<const DemiLocalizableString*>(&other);
        localizable = !demi || demi->localizable;
    }

    bool UseLocalizer() const { return localizable; }
    void SetLocalizable(bool value) { localizable = value; }

    std::string CurrentTranslation() const override { return localizable ? GetLocalized() : TextKey(); }

private:
    bool localizable = false;
};

class DemiLocalizableString_Aligned : public DemiLocalizableString {
    DECLARE_RECORD(DemiLocalizableString_Aligned)

public:
    using DemiLocalizableString::DemiLocalizableString;

    TextAlignment textOptions = TextAlignment::TopLeft;
};

}  // namespace Vrumble
