#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "core/names/NameAnnotation.h"
#include "engine/base/OrderedMap.h"
#include "engine/types/Reflect.h"
#include "world/interaction/IValidator.h"

namespace Vrumble {

/// The usual conditions, which designers name.
class DefaultValidators {
public:
    static const IValidator& VisibilityValidator();  ///< it happens where the player sees it
    static const IValidator& CarValidator();         ///< by a car
    static const IValidator& PlayerValidator();      ///< by the player's car

    /// The validators by the names of the functions above.
    static const OrderedMap<std::string, const IValidator*>& Map();
    static std::vector<const IValidator*> GetAll();
    static std::vector<std::string> GetValidatorNames();
};

/// Names a default validator in designer data.
struct DefaultValidatorName {
    REFLECT_RECORD(DefaultValidatorName, NAMED_FIELD(name, NamedPopup("DefaultValidators", "GetValidatorNames")))

    std::string name;

    /// Null for a name that there isn't; the first time, the console hears of it.
    const IValidator* GetValidator() const;
};

}  // namespace Vrumble
