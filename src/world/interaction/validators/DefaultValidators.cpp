#include "world/interaction/validators/DefaultValidators.h"

#include <set>

#include "engine/platform/Console.h"
#include "world/interaction/InteractionExtensions.h"
#include "world/interaction/validators/PredicateValidator.h"

namespace Vrumble {

const IValidator& DefaultValidators::VisibilityValidator() {
    static const auto& validator = *new PredicateValidator(InteractionExtensions::IsVisible);
    return validator;
}

const IValidator& DefaultValidators::CarValidator() {
    static const auto& validator = *new PredicateValidator(InteractionExtensions::IsActivatorCar);
    return validator;
}

const IValidator& DefaultValidators::PlayerValidator() {
    static const auto& validator = *new PredicateValidator(InteractionExtensions::IsActivatorPlayer);
    return validator;
}

const OrderedMap<std::string, const IValidator*>& DefaultValidators::Map() {
    static const auto& map = *new OrderedMap<std::string, const IValidator*>{
        {"VisibilityValidator", &VisibilityValidator()},
        {"CarValidator", &CarValidator()},
        {"PlayerValidator", &PlayerValidator()},
    };
    return map;
}

std::vector<const IValidator*> DefaultValidators::GetAll() {
    std::vector<const IValidator*> result;
    for (const auto& [name, validator] : Map()) result.push_back(validator);
    return result;
}

std::vector<std::string> DefaultValidators::GetValidatorNames() {
    std::vector<std::string> result;
    for (const auto& [name, validator] : Map()) result.push_back(name);
    return result;
}

const IValidator* DefaultValidatorName::GetValidator() const {
    const auto& known = DefaultValidators::Map();
    if (const auto found = known.find(name); found != known.end()) return found->second;
    static auto& reported = *new std::set<std::string>();
    if (reported.insert(name).second) Console::Warning("There is no default validator \"" + name + "\"");
    return nullptr;
}

}  // namespace Vrumble
