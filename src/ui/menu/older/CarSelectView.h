#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class Canvas;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class CarSelectService;
class TextGUI;

/// The panel of a `CarSelectService`: arrows, a car's name or what opens it, and a button that takes the car.
class CarSelectView final : public Component {
    DECLARE_TYPE(CarSelectView)
public:
    static constexpr const char* FILE_NAME = "UI/CarSelectView";

    static CarSelectView* GetTemplate();

    void InitView(CarSelectService& service);
    void ShowCarInfo(bool opened, const std::string& info);
    Event<>& OnHided() { return hided; }

    // The buttons call these.

    void ChangeChar(bool toUp);
    void Select();
    void UnlockAll();
    void Show();
    void Hide();

private:
    Handle<Canvas> window;
    Handle<Button> selectButton;
    Handle<TextGUI> carInfoView;
    std::vector<Handle<SceneObject>> devObjs;  ///< active for developers only

    Handle<CarSelectService> selectService;
    Event<> hided;
};

}  // namespace Vrumble
