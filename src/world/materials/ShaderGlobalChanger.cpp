/*
 * Sets global numbers and returns the means to undo it.
 */
#include "world/materials/ShaderGlobalChanger.h"

#include "engine/graphics/MaterialValues.h"

namespace Vrumble {

Disposable ShaderGlobalChanger::Apply() const {
    std::vector<NamedFloat> before;
    // All old values are read before any is set, so a name listed twice still gets its original
    // back.
    for (const NamedFloat& number : floats) before.push_back({number.name, GlobalNumbers::Get(number.name)});
    for (const NamedFloat& number : floats) GlobalNumbers::Set(number.name, number.value);
    return Disposable([before] {
        for (const NamedFloat& number : before) GlobalNumbers::Set(number.name, number.value);
    });
}

}  // namespace Vrumble
