/*
 * Gives tests of the developers' scenes a known start, simulated input and a console that is
 * listened to. Open() loads a scene, and Press() either taps a key or looks a button up by name
 * and taps its middle through the input queue. Both step a few frames, so the effect can be
 * checked as soon as they return. Meanwhile console messages are sorted into two lists, and the
 * list of errors has to be empty at the end.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "GameTest.h"
#include "app/loading/LoadingSceneInfo.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "app/start/Wiring.h"
#include "carlogic/cars/CarBehaviour.h"
#include "core/physics/LayerTable.h"
#include "engine/base/Error.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/math/Random.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ClickPause.h"
#include "engine/ui/controls/TextField.h"
#include "legacy/cartest/SelectCarMenu.h"

namespace Engine {
class Component;
}  // namespace Engine

namespace Vrumble {

class CarBehaviour;

/// One of the developers' scenes, worked by presses and keys. Any error in the console fails the test.
class DeveloperSceneTest : public GameTest {
protected:
    DeveloperSceneTest() {
        Application::SetDeveloperBuild(true);
        Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        // The fixed seed gives each test the same sequence of shared random numbers.
        Random::Shared() = Random(1);
        listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            const bool isError = message.type != LogType::Log && message.type != LogType::Warning;
            (isError ? errors : lines).push_back(message.text);
        }));
    }
    // Scenes close first because the subscription still lives here, so errors written while
    // closing count too. Comparing with an empty list prints the texts when it fails.
    ~DeveloperSceneTest() override {
        Scenes::CloseAll();
        EXPECT_EQ(errors, std::vector<std::string>());
    }

    void Open(const std::string& scene) {
        Scenes::Load(LoadingSceneInfo(scene).Index());
        Step(5);
    }

    /// The first one of that name on a canvas that is shown.
    template <class T>
    static T& Shown(std::string_view name) {
        // Parts outside a canvas are passed over. Failure throws, so callers may use the reference
        // unchecked.
        for (T* found : Scenes::FindAll<T>()) {
            const Canvas* canvas = Canvas::Of(found->GetTransform());
            if (found->Name() == name && canvas && canvas->IsShown()) return *found;
        }
        throw ArgumentError("nothing called " + std::string(name) + " is shown");
    }
    static Vector2 MiddleOf(const Component& part) {
        const RectTransform& rect = *RectTransform::From(&part.GetTransform());
        const Vector3 middle = rect.ToWorld({rect.GetRect().Center().x, rect.GetRect().Center().y, 0});
        return {middle.x, middle.y};
    }
    // A click pause on the part is waited out frame by frame before the tap is queued.
    void Tap(const Component& part) {
        while (ClickPause::Holds(part.GetTransform())) Step();
        InputQueue::Tap(MiddleOf(part));
        Step(3);
    }
    void Press(std::string_view button) { Tap(Shown<Button>(button)); }
    void Press(Key key) {
        InputQueue::TapKey(key);
        Step(3);
    }

    // In "Car Test".

    static CarBehaviour& Car() { return *Scenes::FindFirst<SelectCarMenu>()->CurrentCar(); }
    void Choose(const std::string& model) {
        Press("Cars");
        // The limit of 20 makes an unknown model fail the assertion below instead of cycling
        // forever.
        for (int tries = 0; tries < 20 && Car().ModelName() != model; ++tries) Press("Next");
        Press("Close");
        ASSERT_EQ(Car().ModelName(), model);
    }

    std::vector<std::string> errors;
    std::vector<std::string> lines;  ///< all else that the console was told

private:
    // Declared last and so destroyed first, before the lists its handler writes to.
    DisposableSet listening;
};

}  // namespace Vrumble
