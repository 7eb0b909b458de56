/*
 * Pairs a localizable text with an alignment by holding a `LocalizableString`, not by deriving
 * from one.
 */
#pragma once

#include "core/localization/LocalizableString.h"
#include "engine/ui/TextAlignment.h"

namespace Vrumble {

class LocalizableAlignedString : public ILocalizable {
    DECLARE_RECORD(LocalizableAlignedString)

public:
    std::string TextKey() const override { return localizable.TextKey(); }
    // Goes through the member's own conversion, so it gives the translation, not the key.
    operator std::string() const { return localizable; }

    LocalizableString localizable;
    TextAlignment textOptions = TextAlignment::TopLeft;
};

}  // namespace Vrumble
