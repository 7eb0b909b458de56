/*
 * Checks that changes to the look of things can be undone: materials, global shader numbers and
 * lights get new values, and disposing of the change or switching back must bring the old ones.
 * Most cases set a value twice, because a restorer that goes forward would end on an intermediate
 * value. Props written as JSON into a temporary folder cover the components that designers set up.
 */
#include <gmock/gmock.h>

#include <nlohmann/json.hpp>
#include "GameTest.h"
#include "TemporaryFolder.h"
#include "core/effects/EffectsSettings.h"
#include "engine/graphics/Shape.h"
#include "engine/types/Json.h"
#include "world/lights/MultiLight.h"
#include "world/materials/ChangeableMaterials.h"
#include "world/materials/MaterialMementableChanger.h"
#include "world/materials/MaterialSwitcher.h"
#include "world/materials/ShaderGlobalChanger.h"

using namespace Vrumble;

namespace {

class MaterialsTest : public GameTest {
protected:
    // Objects made by the tests need a scene to live in.
    MaterialsTest() { Scenes::Create("Test"); }
    ~MaterialsTest() override {
        for (Material* material : made) Destroy(material);
        // Lets the destruction take effect before the next test begins.
        Step();
    }

    Material* Make() { return made.emplace_back(Assets::Create<Material>("Material")); }
    Material* Make(float wetness) {
        Material* material = Make();
        material->SetColor({1, 0, 0});
        material->SetNumber("wetness", wetness);
        return material;
    }

private:
    std::vector<Material*> made;
};

TEST_F(MaterialsTest, AChangeCanBeTakenBack) {
    Material* road = Make(0.25f);
    MaterialsChanger changer({0, 0, 1});
    // Entries are applied in order, so the second "wetness" wins with 2. Undoing must go
    // backwards: 2 to 1, then 1 to 0.25. A number that the material lacks is skipped, not created.
    changer.floats = {{"wetness", 1}, {"none", 5}, {"wetness", 2}};
    Disposable restorer = changer.Change(*road);
    EXPECT_EQ(road->GetColor(), Color(1, 0, 0)) << "no new colour was allowed";
    EXPECT_EQ(road->Number("wetness"), 2);
    EXPECT_FALSE(road->HasNumber("none"));
    restorer.Dispose();
    EXPECT_EQ(road->Number("wetness"), 0.25f) << "the value from before the first of both";

    changer.allowRecolor = true;
    // Keeps the first of the entries with the same name, which is why wetness becomes 1 below. The
    // result tells whether something was removed, so the second call gives false.
    EXPECT_TRUE(changer.TryDistinctProperties());
    EXPECT_FALSE(changer.TryDistinctProperties());
    restorer = changer.Change(*road);
    EXPECT_EQ(road->GetColor(), Color(0, 0, 1));
    EXPECT_EQ(road->Number("wetness"), 1);
    restorer.Dispose();
    EXPECT_EQ(road->GetColor(), Color(1, 0, 0));
}

TEST_F(MaterialsTest, GlobalNumbersComeBackInReverseOrder) {
    GlobalNumbers::Set("snow", 0.1f);
    // The changer is a temporary and gone after this statement, so the Disposable has to carry the
    // old values itself.
    const Disposable first = ShaderGlobalChanger({{"snow", 1}, {"snow", 2}}).Apply();
    const Disposable second = ShaderGlobalChanger({{"snow", 3}}).Apply();
    EXPECT_EQ(GlobalNumbers::Get("snow"), 3);
    second.Dispose();
    EXPECT_EQ(GlobalNumbers::Get("snow"), 2);
    first.Dispose();
    EXPECT_EQ(GlobalNumbers::Get("snow"), 0.1f);
}

TEST_F(MaterialsTest, ALateMaterialGetsWhatWasSetBefore) {
    Material *early = Make(0.1f), *late = Make(0.2f), *other = Make();
    MaterialMementableChanger changer({early, other});
    changer.SetProperty("wetness", 1);
    changer.SetProperty("wetness", 2);
    changer.Add(late);
    // A second Add must not take the 2 it already wears for its original value, or disposing would
    // leave 2 instead of 0.2.
    changer.Add(late);
    EXPECT_EQ(late->Number("wetness"), 2);
    EXPECT_FALSE(other->HasNumber("wetness"));
    changer.Dispose();
    EXPECT_EQ(early->Number("wetness"), 0.1f);
    EXPECT_EQ(late->Number("wetness"), 0.2f);
}

/// Things that get their parts from designers.
class DesignedPropTest : public MaterialsTest {
protected:
    // Writes three materials whose wetness equals their file name, so "@1" in the JSON can be
    // recognised by its 1. The asset root moves to the folder before the prop is loaded, since its
    // references are looked up there.
    SceneObject* MakeProp(const char* json) {
        for (const char* number : {"0", "1", "2"})
            Files::Write(folder / (std::string(number) + ".json"),
                         std::string(R"({ "type": "Material", "numbers": { "wetness": )") + number + "} }");
        Files::Write(folder / "Prop.json", json);
        Assets::SetRoot(folder.path);
        return Instantiate(*Assets::Load<SceneObject>("Prop"));
    }

    TemporaryFolder folder;
};

TEST_F(DesignedPropTest, ASwitcherBeginsByChanceAndGoesOnInOrder) {
    SceneObject* prop = MakeProp(R"({ "components": [
        { "type": "Shape" }, { "type": "MaterialSwitcher", "materials": ["@0", "@1", "@2"] }] })");
    Step();
    // Which material comes first is left open. Whatever it was, the following calls give 1, 2 and
    // then 0 again, so the first pick doesn't shift the order.
    EXPECT_TRUE(prop->Get<Shape>()->SharedMaterial());
    for (const float expected : {1.f, 2.f, 0.f}) {
        prop->Get<MaterialSwitcher>()->NextMaterial();
        EXPECT_EQ(prop->Get<Shape>()->SharedMaterial()->Number("wetness"), expected);
    }
}

TEST_F(MaterialsTest, AMaterialThatIsListedTwiceGetsItsOwnLookBack) {
    Material* road = Make(0.25f);
    PlainJson::DesignerRules rules;
    rules.read = [&](const JsonValue&, const TypeInfo& type, void* value) {
        // Any reference in the JSON becomes the road, so both "#" entries name the same material.
        // For other types this returns false and the reader goes on as usual.
        return type.reference && type.reference->set(value, road);
    };
    rules.refuse = [](const JsonValue&, const std::string& problem) { FAIL() << problem; };
    ChangeableMaterials wet;
    PlainJson::ReadValue(JsonValue::parse(R"({ "changer": { "allowRecolor": true }, "materials": ["#", "#"] })"),
                         TypeOf<ChangeableMaterials>(), &wet, &rules);
    ASSERT_EQ(wet.Count(), 2);
    DisposableSet changes;
    wet.Change(changes);
    EXPECT_EQ(road->GetColor(), Color::White());
    changes.Dispose();
    // The second entry sees a road that is already white. Undone in the wrong order, it would
    // leave white instead of red.
    EXPECT_EQ(road->GetColor(), Color(1, 0, 0));
}

TEST_F(DesignedPropTest, LightsThatAreOffLeaveTheLastOneLit) {
    SceneObject* prop = MakeProp(R"({
        "components": [{ "type": "MultiLight", "lights": ["#A", "#B"] }],
        "children": [{ "name": "A", "components": [{ "type": "Light", "intensity": 0.5 }] },
                     { "name": "B", "components": [{ "type": "Light", "intensity": 0.7 }] }] })");
    const auto lights = prop->GetAllInChildren<Light>();
    prop->Get<MultiLight>()->SetOn(false);
    EXPECT_EQ(lights[0]->Intensity(), 0);
    // Switched off, the last light gets a fixed 2.5 instead of 0, so its own 0.7 has to be
    // remembered for switching on.
    EXPECT_EQ(lights[1]->Intensity(), 2.5f);
    prop->Get<MultiLight>()->SetOn(true);
    EXPECT_EQ(lights[0]->Intensity(), 0.5f);
    EXPECT_EQ(lights[1]->Intensity(), 0.7f);
}

TEST_F(MaterialsTest, TheSharedEffectsAreThere) {
    ASSERT_TRUE(EffectsSettings::Current().ColorTrailTemplate());
    const Trail* trail = Instantiate(*EffectsSettings::Current().ColorTrailTemplate());
    // A copy must not draw a trail until someone starts it.
    EXPECT_FALSE(trail->IsEmitting());
}

}  // namespace
