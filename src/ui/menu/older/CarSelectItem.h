#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class CarMetaInfo;
class ProgressbarWithText;
class TextGUI;

/// The card of an older car: its picture, and its blueprints or what opens it.
class CarSelectItem final : public Component {
    DECLARE_TYPE(CarSelectItem)
public:
    void Init(CarMetaInfo& info, std::function<void(CarMetaInfo&)> onClick);
    void Refresh();

    /// Null before `Init`.
    CarMetaInfo* CarInfo() const;
    /// The car can be upgraded, or was never used.
    bool IsAlert() const;
    bool IsOpened() const;
    void SetAlert(bool value);
    void SetLockMarkerActive(bool value);

    // The following functions belong to developers' buttons.

    void ResetBlueprints();
    /// Locks an opened car, and opens a locked one.
    void SwitchCarStatus();

    /// Whether the first comes before the second: opened cars first, cards without a car last.
    static bool CompareByOpening(const CarSelectItem* a, const CarSelectItem* b);

private:
    Handle<TextGUI> nameLabel;
    Handle<TextGUI> conditionLabel;
    Handle<SpriteImage> carIcon;
    Handle<SpriteImage> infoIcon;
    Handle<SceneObject> lockMarker;
    Handle<ProgressbarWithText> progressbar;

    Handle<CarMetaInfo> carInfo;
};

}  // namespace Vrumble
