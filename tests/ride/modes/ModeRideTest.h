#pragma once

#include <gmock/gmock.h>

#include <functional>

#include "GameTest.h"
#include "HudFollower.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "app/start/Wiring.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "core/storage/CustomPrefs.h"
#include "economy/wallet/Wealth.h"
#include "engine/physics/Body.h"
#include "engine/ui/Canvas.h"
#include "ride/GamemodeSettings.h"
#include "ride/flow/GameService.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/texts/TextGUI.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

/// Rides of the real scene in any mode, by a player who knows all tips and has crashed before.
class ModeRideTest : public GameTest {
protected:
    using Score = ScoreSystem::Score;
    using ScoreType = ScoreSystem::ScoreType;

    ModeRideTest() {
        Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
        for (const char* tip : {"Tutorial.WeaponTip", "Tutorial.PowerupTip", "Tutorial.ChasingTip"})
            CustomPrefs::SetBool(tip, false);
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        Score::Total().SetStats(ScoreType::Die, 2);
        Random::Shared() = Random(1);
        listening.Add(GameService::OnShowGameover().Subscribe([this] { ++results; }));
    }
    ~ModeRideTest() override { Scenes::CloseAll(); }

    static void AllowStory() { ABSeparator::SetGroup(ABTestNames::ab_008_custom_missions, AbGroup(1, true)); }
    /// Before anybody has asked for the current mission.
    static void StartAtMission(int number) { MissionUserData::Save(MissionUserData(SplitedInt32(number))); }
    static void Choose(const std::string& mode, const std::string& location) {
        Profile::SetCurrentGamemode(*GamemodeSettings::Current().Find(mode));
        Profile::SetCurrentLocation(*LocationsSettings::Current().GetLocation(location));
    }

    /// Comes up to the car that waits for Go.
    void Load() {
        Wealth::Total().GetFuel().SetDefaultValue();
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step(10);
        ride = Scenes::FindFirst<GameService>();
        results = 0;
    }
    void Go() {
        Load();
        ride->OnGoClicked();
    }
    /// Lets a `HudFollower` drive until the results, for so many seconds at most.
    void Follow(
        double seconds, const std::function<void()>& eachFrame = [] {}) {
        HudFollower driver;
        for (int frame = 0; frame < seconds * 60 && results == 0; ++frame) {
            driver.Think();
            Step();
            eachFrame();
        }
    }

    VehicleController& Car() const { return *ride->CurrentCar(); }
    void Park() const {
        Car().TurnOff();
        Car().Hull().IncreaseArmor(1e6f);
    }
    void MoveCarTo(Vector3 place) {
        Car().GetTransform().SetPosition({place.x, 0.1f, place.z});
        Car().GetBody()->SetVelocity({});
        Step(5);
    }
    /// The text of the display's object with that name; "hidden" while the player can't see it.
    static std::string Shown(const std::string& name) {
        for (const TextGUI* text : Scenes::FindFirst<GameService>()->Owner().GetAllInChildren<TextGUI>())
            if (text->Name() == name && Canvas::Of(text->GetTransform())->IsShown()) return text->GetText();
        return "hidden";
    }
    static std::vector<Vector3> PointedPlaces() {
        std::vector<Vector3> places;
        for (const Pointer* pointer : Scenes::FindAll<Pointer>())
            if (pointer->IsVisible()) places.push_back(pointer->TargetPosition());
        return places;
    }

    GameService* ride = nullptr;
    int results = 0;  ///< how often this ride has shown them
    DisposableSet listening;
};

}  // namespace Vrumble
