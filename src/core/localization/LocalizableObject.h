#pragma once

#include <string>

#include "core/localization/ILocalizable.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Gives a scene object a text key.
class LocalizableObject : public Component, public ILocalizable {
public:
    DECLARE_TYPE(LocalizableObject)

    std::string TextKey() const override { return textKey; }
    virtual void SetTextKey(std::string value) { textKey = std::move(value); }

private:
    std::string textKey;
};

}  // namespace Vrumble
