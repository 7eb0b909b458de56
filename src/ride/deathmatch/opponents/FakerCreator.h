#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}

namespace Vrumble::Deathmatching {

class Faker;
class FakerSettings;
struct FakerStats;

/// Makes the opponents of one ride, each under a name of its own.
class FakerCreator {
public:
    static constexpr std::size_t minNamesCount = 9;
    /// Tells the car that asks whom to chase.
    using TargetGetter = std::function<Transform*(Transform& host)>;

    /// Raises OutOfRangeError for too few names. The player's own is never given away.
    FakerCreator(const std::vector<std::string>& names, const FakerSettings& settings, TargetGetter targetGetter);

    std::size_t NamesLeft() const { return availableNames.size(); }
    /// Makes an opponent whose car stands in the enemies' spawn area, registered and with a driver. Raises
    /// InvalidOperationError when no name is left.
    std::shared_ptr<Faker> Create(const FakerStats& stats);

private:
    std::vector<std::string> availableNames;
    Handle<const FakerSettings> settings;
    TargetGetter targetGetter;
};

}  // namespace Vrumble::Deathmatching
