#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class CarBehaviour;
class CarMetaInfo;

/// The templates of the older cars, by the names of their models. They are looked up once.
class CarCatalogue {
public:
    static constexpr const char* FolderName = "Cars";

    /// In the order of their models' names.
    static std::vector<CarBehaviour*> LoadTemplates();
    /// The older cars that have a description.
    static const OrderedMap<std::string, Handle<CarMetaInfo>>& Playables() { return Current().playables; }
    static const OrderedMap<std::string, Handle<CarBehaviour>>& Others() { return Current().others; }

    /// True for a playable car whose condition for opening is met.
    static bool IsAvailable(const std::string& carName);
    /// The garage's: both kinds of car share it.
    static std::string LastUsedCarName();
    static void SetLastUsedCar(const std::string& name);

private:
    static CarCatalogue& Current();

    OrderedMap<std::string, Handle<CarMetaInfo>> playables;
    OrderedMap<std::string, Handle<CarBehaviour>> others;
};

}  // namespace Vrumble
