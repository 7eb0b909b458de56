#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Material.h"

namespace Vrumble {

/// Gives a growing set of materials the same numbers, and all of them their own ones back at the end.
class MaterialMementableChanger {
public:
    MaterialMementableChanger() = default;
    explicit MaterialMementableChanger(const std::vector<Material*>& materials) { Add(materials); }

    /// The material gets what was set so far. A material that is in the set already is passed over.
    void Add(Material* material);
    void Add(const std::vector<Material*>& materials);
    /// Materials without such a number are left alone.
    void SetProperty(const std::string& name, float value);

    /// Brings back what each material had before its first change.
    void Dispose();

private:
    struct MementableMaterialProperty {
        Handle<Material> material;
        std::map<std::string, float> mementedProps;  ///< its own values of what was changed

        void Set(const std::string& name, float value);
    };

    std::vector<MementableMaterialProperty> materialProperties;
    std::map<std::string, float> setedProperties;
};

}  // namespace Vrumble
