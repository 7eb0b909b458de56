#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Lets developers try numbers that all materials see.
class ShaderGlobalFloatTest final : public Component {
    DECLARE_TYPE(ShaderGlobalFloatTest)
public:
    void Set();

private:
    struct ShaderData {
        REFLECT_RECORD(ShaderData, FIELD_AS("Name", name) FIELD_AS("Value", value))
        std::string name;
        float value = 1;
    };
    std::vector<ShaderData> shaderDatas;
};

}  // namespace Vrumble
