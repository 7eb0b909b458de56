#pragma once

#include <vector>

#include "engine/math/Color.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class LightKind {
    Sun,   ///< shines along its object's forward direction, everywhere
    Lamp,  ///< a soft pool of light around its object, flat on the ground; whatever stands above it keeps its colours
};
ENUM_NAMES(LightKind, Sun, Lamp)

class Light final : public Component {
    DECLARE_TYPE(Light)
public:
    LightKind Kind() const { return kind; }
    void SetKind(LightKind value) { kind = value; }
    Color GetColor() const { return color; }
    void SetColor(Color value) { color = value; }
    /// A sun's light is its colour times this, as linear light; a lamp multiplies the picture by 1 + colour × this, up
    /// to 4.
    float Intensity() const { return intensity; }
    void SetIntensity(float value) { intensity = value; }
    /// How far a lamp reaches, in metres.
    float Range() const { return range; }
    void SetRange(float metres) { range = metres; }
    /// A street lamp: shines as much as the atmosphere has night.
    bool IsForNight() const { return isForNight; }
    void SetForNight(bool value) { isForNight = value; }
    /// Whether the light casts shadows, which only suns do.
    bool CastsShadow() const { return castsShadow; }
    void SetCastsShadow(bool value) { castsShadow = value; }
    /// How far the edge of a shadow spreads, in metres.
    float ShadowBlur() const { return shadowBlur; }
    void SetShadowBlur(float metres) { shadowBlur = metres; }

    static const std::vector<Light*>& AllActive();
    /// The suns, the brightest first. Two of them count: the second fills up the shade and throws no shadow.
    static std::vector<Light*> Suns();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    LightKind kind = LightKind::Sun;
    Color color = Color::White();
    float intensity = 1;
    float range = 4.5f;
    bool isForNight = false;
    bool castsShadow = true;
    float shadowBlur = 0.11f;
};

}  // namespace Engine
