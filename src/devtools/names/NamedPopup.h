#pragma once

#include <string>
#include <utility>
#include <vector>

#include "scoring/types/ScoreType.h"

namespace Vrumble {

struct NameAnnotation;

/// The names that a text field of the designer's data may hold.
struct NamedPopup {
    explicit NamedPopup(std::vector<std::string> names, bool allowEmptyValue = false)
        : Names(std::move(names)), AllowEmptyValue(allowEmptyValue) {}
    /// Asks the annotation's source now. Of one that doesn't exist the console hears, and there are no names.
    explicit NamedPopup(const NameAnnotation& annotation);
    /// The full names of the score types that have all these options.
    static NamedPopup ScoreTypePopup(ScoreSystem::ScoreType::Options filter);

    std::vector<std::string> Names;
    bool AllowEmptyValue = false;
};

}  // namespace Vrumble
