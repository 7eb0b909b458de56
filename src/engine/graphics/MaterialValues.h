#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/graphics/Texture.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"

namespace Engine {

/// How a surface looks beyond the colours of its solids. Every value has a name, by which designers and game code
/// change it. These mean something to the drawing code:
/// - colour "_Color"   multiplies the colours of the solids
/// - number "glow"     0 takes light and shade, 1 shines by itself
/// - number "tint"     1 puts "_Color" in place of the solids' colours
/// - number "fade"     1 is gone; in between, the ground shows through in a fine grid
///
/// Any other value is the game's own, and kept for it.
class MaterialValues {
    DECLARE_RECORD(MaterialValues)
public:
    static constexpr std::string_view MainColor = "_Color";

    bool HasColor(std::string_view name = MainColor) const { return colors.contains(name); }
    /// White for a name that it doesn't have.
    Color GetColor(std::string_view name = MainColor) const;
    void SetColor(std::string_view name, Color value);
    void SetColor(Color value) { SetColor(MainColor, value); }

    bool HasNumber(std::string_view name) const { return numbers.contains(name); }
    /// 0 for a name that it doesn't have.
    float Number(std::string_view name) const;
    void SetNumber(std::string_view name, float value);

    /// Null shows the colours alone.
    Texture* MainTexture() const { return mainTexture; }
    void SetMainTexture(Texture* texture);

private:
    std::map<std::string, Color, std::less<>> colors;
    std::map<std::string, float, std::less<>> numbers;
    Handle<Texture> mainTexture;
};

/// Numbers that every surface sees, whatever it wears. "snow" and "wetness" mean something to the drawing code, from 0
/// to 1.
namespace GlobalNumbers {
/// 0 for a name that was never set.
float Get(std::string_view name);
void Set(std::string_view name, float value);
}  // namespace GlobalNumbers

}  // namespace Engine
