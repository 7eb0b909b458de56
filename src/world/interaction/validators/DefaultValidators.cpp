/*
 * Keeps one shared validator for each common condition and finds it by the name that scene data
 * uses. Map ties the names to the validators, and both the lists and the lookup by
 * DefaultValidatorName are built on it. The validators are created on first use and stay, so
 * BaseInteractableObject can hold plain pointers to them.
 */
#include "world/interaction/validators/DefaultValidators.h"

#include <set>

#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "world/interaction/InteractionExtensions.h"
#include "world/interaction/validators/PredicateValidator.h"

namespace Vrumble {

const IValidator& DefaultValidators::VisibilityValidator() {
    // Being static, it is the same object on each call, and its address may be kept.
    static FirstUse<const PredicateValidator> validator(InteractionExtensions::IsVisible);
    return validator;
}

const IValidator& DefaultValidators::CarValidator() {
    static FirstUse<const PredicateValidator> validator(InteractionExtensions::IsActivatorCar);
    return validator;
}

const IValidator& DefaultValidators::PlayerValidator() {
    static FirstUse<const PredicateValidator> validator(InteractionExtensions::IsActivatorPlayer);
    return validator;
}

const OrderedMap<std::string, const IValidator*>& DefaultValidators::Map() {
    // A new validator needs an entry here to be found by name or listed. Renaming a key breaks the
    // scene data that uses it.
    static FirstUse<const OrderedMap<std::string, const IValidator*>> map(OrderedMap<std::string, const IValidator*>{
        {"VisibilityValidator", &VisibilityValidator()},
        {"CarValidator", &CarValidator()},
        {"PlayerValidator", &PlayerValidator()},
    });
    return map;
}

std::vector<const IValidator*> DefaultValidators::GetAll() {
    std::vector<const IValidator*> result;
    // Walks the same map as GetValidatorNames, so equal positions in the two lists belong
    // together.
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
    static FirstUse<std::set<std::string>> reported;
    // Inserting succeeds only for a new name, so ten things with the same unknown name give one
    // warning. The caller gets null each time and has to check for it.
    if (reported->insert(name).second) Console::Warning("There is no default validator \"" + name + "\"");
    return nullptr;
}

}  // namespace Vrumble
