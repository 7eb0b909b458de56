/*
 * Operates the in-game editors for car, abilities, mode and sound through taps, keys and typed
 * text, then checks the ride and the stored files. The fixture opens the test scene and offers
 * helpers that retype a value, cut a text in half, answer a file dialog and measure a top speed.
 * Input is queued, so the helpers step the game before they rely on its effect. Escape restarts
 * the ride, which replaces the car, so the tests look up the car and its parts again afterwards.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <string>
#include <utility>
#include <vector>

#include "carlogic/abilities/Teleportation.h"
#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarSoundManager.h"
#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/configs/CarConfig.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/DocumentsSaveLoader.h"
#include "core/storage/SaveLoader.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextField.h"
#include "legacy/DeveloperSceneTest.h"
#include "ride/GameMode.h"

namespace Vrumble {

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Key;

class Editors : public DeveloperSceneTest {
protected:
    Editors() { Open("Car Test"); }

    /// As a person does: into the field, with the keys to the place, and typed over.
    void Retype(const char* name, const std::string& old, const std::string& replacement) {
        TextField& field = Shown<TextField>(name);
        // The offset counts bytes and serves as a number of key strokes, which fits text made of
        // single-byte characters.
        const std::size_t place = field.GetText().find(old);
        // A fatal assertion leaves just this helper, not the test that called it.
        ASSERT_NE(place, std::string::npos) << field.GetText();
        Tap(field);
        const auto strike = [](Engine::Key key, std::size_t times) {
            for (std::size_t i = 0; i < times; ++i) InputQueue::PressKey(key);
            InputQueue::ReleaseKey(key);
        };
        Press(Engine::Key::Home);
        strike(Engine::Key::Right, place);
        // The caret has to arrive before the deletion begins, so the queued keys are worked off
        // first.
        Step(2);
        strike(Engine::Key::Delete, old.size());
        Step(2);
        if (!replacement.empty()) InputQueue::Type(replacement);
        Step(2);
    }
    // Half of a JSON object has no closing brace, so the result can no longer be parsed. The text
    // is set directly, without the keyboard.
    void CutInHalf(const char* name) {
        const std::string text = Shown<TextField>(name).GetText();
        Shown<TextField>(name).SetText(text.substr(0, text.size() / 2));
    }
    void AnswerWithName(const std::string& name) {
        // The whole current text is given as the old part, so the name replaces it completely; an
        // empty field works too, since the search then yields 0.
        Retype("File Name", Shown<TextField>("File Name").GetText(), name);
        Press("Yes");
    }
    static std::string Asked() { return Shown<Text>("Asked").GetText(); }
    static std::vector<std::string> Rows() {
        std::vector<std::string> names;
        for (const Text* text : Scenes::FindAll<Text>())
            if (text->Name() == "File") names.push_back(text->GetText());
        return names;
    }

    /// Measures on a plain high above the district, so that nothing is in the way.
    float TopSpeed() {
        auto* plain = SceneObject::Create("Plain")->Add<BoxCollider>();
        plain->Owner().SetTag("Ground");
        plain->SetSize({600, 1, 600});
        // The slab is 1 thick around height 17, so its top lies at 17.5 and the car starts 0.1
        // above it.
        plain->GetTransform().SetPosition({0, 17, 0});
        Car().GetTransform().SetPositionAndRotation({0, 17.6f, 0}, {});
        StepSeconds(7);
        DestroyNow(&plain->Owner());
        return Car().GetOldEngine().Speed();
    }
};

TEST_F(Editors, AHalvedTopSpeedActsAtOnceAndComesBackFromTheLibrary) {
    const float builtIn = Car().GetEngine().MaxSpeed();
    Press("Go");
    // Measured before the edit, so that the later checks compare a ratio and need no absolute
    // speed.
    const float usual = TopSpeed();
    Press("Edit Car");
    // The format has to match the editor's text, one decimal included, or the search in Retype
    // finds nothing.
    Retype("Car Data", Format("\"maxSpeed\": {0:0.0}", builtIn), Format("\"maxSpeed\": {0:0.0}", builtIn / 2));
    Press("Car Save");
    Press("Yes");
    Press("Car Library");
    Press("Rename");
    AnswerWithName("slow");
    EXPECT_THAT(Rows(), ElementsAre("slow"));
    Press("Library Close");
    Press("Car Apply");
    EXPECT_NEAR(TopSpeed() / usual, 0.5, 0.06);
    EXPECT_TRUE(CustomPrefs::HasString(Car().ModelName() + ".config.json"));

    Press(Engine::Key::Escape);
    // The restart brings back the built-in value, so the next measurement shows that loading from
    // the library works.
    EXPECT_EQ(Car().GetEngine().MaxSpeed(), builtIn);
    for (const char* button : {"Go", "Edit Car", "Car Library", "Load", "Yes", "Car Apply"}) Press(button);
    EXPECT_NEAR(TopSpeed() / usual, 0.5, 0.06);

    Press("Edit Car");
    // A reset has to work even while the editor holds text that cannot be parsed.
    CutInHalf("Car Data");
    Press("Car Reset");
    Press("Yes");
    EXPECT_EQ(Car().GetEngine().MaxSpeed(), builtIn);
    Open("Car Test");
    // Reopening the scene has to leave time running at its normal scale.
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(Editors, TheLibraryAsksBeforeItOverwritesAndRefusesNamesThatLeadElsewhere) {
    // The contents need not be valid configs; they differ so that it can be told later whose text
    // ended up under which name.
    for (const char* name : {"a", "b", "c"}) DocumentsSaveLoader::SaveConfig(name, std::string("broken ") + name);
    for (const char* button : {"Edit Car", "Car Library", "New Config"}) Press(button);
    EXPECT_EQ(Shown<TextField>("File Name").GetText(), "New Config 3");
    // A name that leads out of the folder is refused, and the dialog stays open for the next
    // answer.
    AnswerWithName("../Profile");
    EXPECT_THAT(Asked(), HasSubstr("не подходит"));
    AnswerWithName("c");
    EXPECT_THAT(Asked(), HasSubstr("уже существует"));
    Press("No");
    // Declining leaves the existing file untouched.
    EXPECT_EQ(DocumentsSaveLoader::LoadAllConfigs()["c"], "broken c");

    Press("Car Library");
    Press("Rename");
    Press("Yes");  // onto its own name
    EXPECT_THAT(Rows(), ElementsAre("a", "b", "c"));
    Press("Rename");
    AnswerWithName("b");
    EXPECT_EQ(Asked(), "Конфиг с именем b уже существует. Хочешь перезаписать?");
    Press("Yes");
    EXPECT_THAT(Rows(), ElementsAre("b", "c"));
    // The first file has moved: its text now stands under b, and the name a is gone.
    EXPECT_THAT(DocumentsSaveLoader::LoadAllConfigs(), ElementsAre(testing::Pair("b", "broken a"), Key("c")));
}

TEST_F(Editors, AnAbilityAndTheModeTakeEditsAtOnceAndNothingOfACutText) {
    Choose("Loo");
    Press("Go");
    Press("Edit Abilities");
    Retype("Ability Data", "\"distance\": 25", "\"distance\": 11");
    Press("Ability Apply");
    // Placed at -11 and facing along z, the car lands at 0 if the edited distance of 11 is in
    // force; the old 25 would take it to 14.
    Car().GetTransform().SetPositionAndRotation({0, 10, -11}, {});
    Car().Get<Teleportation>()->Activate();
    EXPECT_NEAR(Car().GetTransform().Position().z, 0, 0.01);

    Press("Edit Mode");
    const Sprite* icon = GameMode::Current()->Info().Icon();
    Retype("Mode Data", "\"allowFrontalAlert\": true", "\"allowFrontalAlert\": false");
    Press("Mode Apply");
    EXPECT_FALSE(GameMode::Current()->AllowFrontalAlert());
    // The edit must not cost the mode its icon.
    EXPECT_EQ(GameMode::Current()->Info().Icon(), icon);
    // The edit goes to the running mode, while the asset it came from keeps its value.
    EXPECT_TRUE(Assets::Load<GameMode>("Game Modes/Survival")->AllowFrontalAlert());

    // Gathers the configs of car, ability and mode and the stored registry as text, so that one
    // comparison covers them all.
    const auto state = [] {
        return std::vector{Car().Get<Car_2axle_OldEngine>()->GetConfig().GetSavedData(),
                           Car().Get<Teleportation>()->GetJsonData(), GameMode::Current()->GetJsonData(),
                           SaveLoader::LoadText("registry.json")};
    };
    const auto before = state();
    for (const auto& [button, editor] :
         {std::pair("Edit Car", "Car"), {"Edit Abilities", "Ability"}, {"Edit Mode", "Mode"}}) {
        Press(button);
        const std::string field = editor + std::string(" Data");
        // Numbers are changed before the text is cut, so a reader that applied values as it went
        // would leave traces of the first half.
        Shown<TextField>(field).SetText(Replace(Shown<TextField>(field).GetText(), ": 1", ": 2"));
        CutInHalf(field.c_str());
        // Earlier messages are dropped, so the complaint about a line has to come from this press.
        lines.clear();
        Press(editor + std::string(" Apply"));
        EXPECT_THAT(lines, Contains(HasSubstr("line "))) << editor;
    }
    EXPECT_EQ(state(), before);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(Editors, TypingNeitherSteersNorRestartsAndTheFieldFollowsItsCaret) {
    Press("Go");
    Press("Edit Car");
    // A restart would destroy this car and empty the handle, which is how it would show at the
    // end.
    const Handle<CarBehaviour> car = &Car();
    TextField& field = Shown<TextField>("Car Data");
    const RectTransform& label = field.GetInChildren<ClipArea>()->GetRectTransform();
    const auto caretIsSeen = [&] {
        // The caret's position is converted into the clip area's own space, where it can be
        // compared with the visible rectangle.
        const float y = label.ToLocal(field.GetTransform().Find("View/Text/Caret")->Position()).y;
        return label.GetRect().min.y < y && y < label.GetRect().Max().y;
    };
    Tap(field);
    // The key is held for three steps while the field has the focus, so steering would have had
    // time to react.
    InputQueue::PressKey(Engine::Key::D);
    Step(3);
    EXPECT_EQ(Car().GetEngine().GetDrivingInput().steer, 0);
    InputQueue::ReleaseKey(Engine::Key::D);

    for (const Engine::Key key : {Engine::Key::End, Engine::Key::PageUp, Engine::Key::Home}) {
        Press(key);
        EXPECT_TRUE(caretIsSeen());
    }
    // The wheel moves the view and not the caret, so the caret may leave the visible part.
    InputQueue::TurnWheel({0, -4});
    Step(2);
    EXPECT_FALSE(caretIsSeen());

    // While a field is being edited, Escape ends the typing and does not restart the ride.
    InputQueue::PressKey(Engine::Key::Escape);
    Step(5);
    EXPECT_TRUE(car);
    EXPECT_FALSE(field.AcceptsInput());
}

TEST_F(Editors, AnEngineSoundAndItsVolumeHoldAfterARestartAndADamagedFileCountsAsMissing) {
    // Looks the source up on each call, since a restart replaces the car it belongs to.
    const auto sound = []() -> const AudioSource& { return *Car().GetInChildren<CarSoundManager>()->Source(); };
    const std::string own = sound().Clip()->Name();
    Press("Edit Sound");
    DropDown& engines = Shown<DropDown>("Engine");
    ASSERT_EQ(engines.Options().size(), 5u);
    Tap(engines);
    // Picking the first option has to count as a choice, although the shown index does not change.
    Tap(*engines.Owner().GetAllInChildren<Button>().front());  // the value that a new drop-down has anyway
    Tap(Shown<Slider>("Volume"));
    const std::string chosen = engines.Options().front();
    ASSERT_NE(chosen, own);

    // The restart builds a new car, so the chosen sound and volume can come from the stored file
    // alone.
    Press(Engine::Key::Escape);
    EXPECT_EQ(sound().Clip()->Name(), chosen);
    EXPECT_TRUE(sound().IsPlaying());
    EXPECT_NEAR(sound().Volume(), 0.5, 0.02);

    // The text breaks off inside a name, as after an interrupted write; the car then falls back to
    // its own sound.
    SaveLoader::SaveText("config_carSounds.json", "{\"Jugg");
    Press(Engine::Key::Escape);
    EXPECT_EQ(sound().Clip()->Name(), own);
    EXPECT_EQ(SaveLoader::LoadText("config_carSounds.json"), "");
    // Messages about the damaged file are expected here, so they are dropped before the test ends.
    errors.clear();
}

}  // namespace

}  // namespace Vrumble
