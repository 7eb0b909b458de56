#pragma once

#include <gmock/gmock.h>
#include <cstdint>
#include <string>

#include "GameTest.h"
#include "Sight.h"
#include "app/abtests/ABTestNames.h"
#include "app/profile/Profile.h"
#include "app/start/Wiring.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Vector2.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/menu/garage/GaragePresenter.h"
#include "ui/menu/garage/ShowroomCar.h"

namespace Vrumble {

/// The game's own menu scene, played by presses and drags. Any error in the console fails the test.
class MenuTest : public GameTest {
protected:
    MenuTest() {
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        Profile::SetTutorialStep(int(Tutorial::Step::End));
        listening.Add(Console::Written().Subscribe([](const Console::Message& message) {
            EXPECT_THAT(message.type, testing::AnyOf(LogType::Log, LogType::Warning)) << message.text << message.trace;
        }));
    }
    ~MenuTest() override { Scenes::CloseAll(); }

    void OpenMenu() {
        Scenes::Load(Literals::SCENE::MENU.index);
        Step(5);
    }
    static GaragePresenter& Showroom() { return *Scenes::FindFirst<GaragePresenter>(); }
    static std::string Centred() { return Showroom().CurrentCarInfo().ModelName(); }
    /// Metres to the right of the centre spot.
    static float PlaceOf(const std::string& model) {
        return Showroom().Row()[Showroom().Row().IndexOf(model)].GetTransform().Position().x;
    }
    void Centre(const std::string& model) {
        Showroom().OnSetIndexFromButton(Showroom().Row().IndexOf(model));
        StepSeconds(0.2);
    }

    /// Waits until the button is ready, and then until the press has acted and windows have come to rest.
    void Press(const std::string& name) {
        const auto place = Sight::Await(name, [this] { Step(); });
        ASSERT_TRUE(place) << name << " can't be pressed";
        InputQueue::Tap(*place);
        StepSeconds(0.5);
    }
    /// Presses the button in the moment in which it appears, as a finger does that was already on its way.
    void PressAtSight(const std::string& name) {
        for (int frames = 0; frames < 60; ++frames) {
            for (const Button* button : Scenes::FindAll<Button>()) {
                if (button->Name() != name || !Sight::IsSeen(*button)) continue;
                InputQueue::Tap(Sight::MiddleOf(button->GetRectTransform()));
                return StepSeconds(0.3);
            }
            Step();
        }
        ADD_FAILURE() << name << " doesn't appear";
    }
    /// Drags to the right by so many pixels, from above the centred car. The finger stays down.
    void Drag(float way) {
        const Vector2 start(float(Display::Width()) / 2 - 200, float(Display::Height()) * 0.6f);
        InputQueue::BeginTouch(0, start);
        Step();
        // The first bit only makes it a drag.
        for (const float part : {0.f, 0.5f, 1.f}) {
            InputQueue::MoveTouch(0, start + Vector2(way * part, 40));
            Step();
        }
    }
    void Release(double seconds) {
        InputQueue::EndTouch(0);
        StepSeconds(seconds);
    }
    /// Presses through the windows of rewards and boxes.
    void CollectAll() {
        const auto isBoxThere = [this] { return Sight::Await("WealthBoxWindow(Clone)", [this] { Step(); }); };
        for (int presses = 0; presses < 60 && (RewardShower::IsBusy() || isBoxThere()); ++presses) {
            const auto collect = Sight::Reach("Collect"), next = Sight::Reach("Next");
            InputQueue::Tap(
                collect.value_or(next.value_or(Vector2(float(Display::Width()), float(Display::Height())) / 2)));
            StepSeconds(0.5);
        }
    }

    static void Hold(const WealthType::Money& type, std::int64_t amount) {
        Money::Put(type, amount - Money::Get(type));
    }
    /// What a game that is killed now finds of a car at its next start.
    static Garage::CarInfo OnDisk(const std::string& model) { return Wealth::Load()->GetGarage().Cars().at(model); }

    WealthType::Money& bucks = WealthType::Money::Bucks;
    WealthType::Money& gold = WealthType::Money::Gold;
    DisposableSet listening;
};

}  // namespace Vrumble
