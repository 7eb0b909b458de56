/*
 * Writes its listed numbers to the global ones on `Set`; nothing here restores the old values.
 */
#include "world/materials/ShaderGlobalFloatTest.h"

#include "engine/graphics/MaterialValues.h"

namespace Vrumble {

DEFINE_TYPE(ShaderGlobalFloatTest, BASES(Component) FIELDS(shaderDatas) CALLS(Set))

void ShaderGlobalFloatTest::Set() {
    for (const ShaderData& data : shaderDatas) GlobalNumbers::Set(data.name, data.value);
}

}  // namespace Vrumble
