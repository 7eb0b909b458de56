/*
 * Wraps plain functions as a validator, so that a condition can be written without a component.
 */
#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "world/interaction/IValidator.h"

namespace Vrumble {

/// Base of validators that are no components.
class BaseValidator : public IValidator {};

/// Accepts what passes all its tests.
class PredicateValidator final : public BaseValidator {
public:
    using Predicate = std::function<bool(const Interaction&)>;

    explicit PredicateValidator(Predicate predicate) : predicates{std::move(predicate)} {}
    explicit PredicateValidator(std::vector<Predicate> predicates) : predicates(std::move(predicates)) {}

    bool IsValid(const Interaction& interaction) const override {
        // Tests run in list order and stop at the first refusal, so later ones may not be called.
        // An empty list accepts everything.
        return std::ranges::all_of(predicates, [&](const Predicate& accepts) { return accepts(interaction); });
    }

private:
    std::vector<Predicate> predicates;
};

}  // namespace Vrumble
