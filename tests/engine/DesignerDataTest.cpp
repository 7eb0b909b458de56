/*
 * Writes small JSON files into a temporary resource folder and checks what the engine makes of
 * them: templates, assets and scenes, and the messages for files it can't accept. The classes
 * below carry the kinds of field a designer can set, from plain numbers to references and event
 * calls. Each test writes its files first and then loads them by path without extension. In a
 * reference, "@" leads to another file and "#" to an object within the same one.
 */
#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ResourceCheck.h"
#include "engine/assets/SceneFiles.h"
#include "engine/base/Error.h"
#include "engine/events/EventList.h"
#include "engine/math/Color.h"
#include "engine/scene/Scenes.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Neither value is zero, so a Mood that was never set differs from both names.
enum class Mood { Calm = 1, Angry = 5 };
ENUM_NAMES(Mood, Calm, Angry)

class Seats : public Asset {
    REFLECT_CLASS(Seats, BASES(Asset) FIELDS(count, next, driver))
public:
    int count = 4;
    Handle<Seats> next;
    Handle<SceneObject> driver;
};

struct Wheel {
    REFLECT_RECORD(Wheel, FIELDS(radius, grip))
    float radius = 0.35f;
    float grip = 1;
};

// Is no Object and has no table of its own, and Trumpet's BASES doesn't list it. A Handle<Horn>
// must still find the Trumpet that implements it.
class Horn {
public:
    virtual ~Horn() = default;
};

class Lorry : public Component {
    // limit and total share one getter, but total is read-only, so a file that sets it is refused.
    // The functions under CALLS are those that events in a file may name.
    REFLECT_CLASS(Lorry, BASES(Component) FIELDS(size, turn, paint, mood, wheels, loads, seats, cabin, horn, onHit,
                                                 onTurn, song) PROPERTY("limit", Limit, SetLimit)
                             READ_ONLY("total", Limit) CALLS(Honk, Stop, Wake, Take))
public:
    int Limit() const { return limit; }
    void SetLimit(int value) { limit = value; }
    void Honk(Mood mood) { honked = mood; }
    void Stop() { ++stops; }
    static void Wake() { ++woken; }
    void Take(Handle<Horn> value) { horn = value; }

    Vector3 size{1, 2, 3};
    Quaternion turn;
    Color paint;
    Mood mood = Mood::Calm;
    // Starts with two wheels, so a test can tell whether a list in a file replaces the defaults or
    // adds to them.
    std::vector<Wheel> wheels{Wheel(), Wheel()};
    std::map<std::string, int> loads{{"sand", 1}};
    Handle<Seats> seats;
    Handle<SceneObject> cabin;
    Handle<Horn> horn;
    EventList<> onHit;
    EventList<float> onTurn;
    AssetReference song;

    Mood honked{};
    int stops = 0;
    // These two counts are static and so shared by the whole process. Wake needs no object, which
    // is why an event can name it as "Lorry.Wake" without a target.
    inline static int woken = 0;
    inline static int created = 0;

protected:
    void OnCreate() override { ++created; }

private:
    int limit = 90;
};

class Trumpet : public Component, public Horn {
    REFLECT_CLASS(Trumpet, BASES(Component) FIELDS(lorry, volume))
public:
    Handle<Lorry> lorry;
    float volume = 1;
};

// A Transform with one more field. Listed among an object's components, it takes the place of the
// plain Transform, since an object has only one.
class WidePlace : public Transform {
    REFLECT_CLASS(WidePlace, BASES(Transform) FIELDS(width))
public:
    float width = 0;
};

class DesignerData : public testing::Test {
protected:
    // Googletest makes a new fixture for each test, so each one starts with an empty folder as its
    // root. The folder already exists here, because members are built before the constructor's
    // body runs.
    DesignerData() { Assets::SetRoot(resources.path); }

    void Write(const std::string& file, const std::string& text) { Files::Write(resources / file, text); }

    // Loads as Object, the broadest class, so assets and templates both pass and only faults in
    // the file count. An exception other than DataError goes on to the test and fails it.
    static std::string FailureOf(const std::string& path) {
        try {
            Assets::Load<Object>(path);
        } catch (const DataError& error) {
            return error.what();
        }
        return "no failure";
    }

    TemporaryFolder resources;
};

TEST_F(DesignerData, ATemplateIsWhatItsFileSays) {
    Write("Sound/Song.txt", "la");
    Write("Settings/Bench.json", R"({"type": "Seats", "count": 7})");
    // "#Cabin/Panel:Lorry" walks a path of names and then picks a component, "#" alone is the
    // object that holds the reference, and "#Panel" finds a deeper object by its name. The kind of
    // field decides what comes out: "#Cabin" gives the object for cabin, but its Trumpet for horn.
    // The "#" in paint starts a colour, not a reference.
    Write("Prefabs/Lorry.json", R"({
        // What hits the player first.
        "tag": "Damage", "layer": 8, "active": false, "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": [2, 2, 2],
        "components": [
            {"type": "Lorry", "size": [4, 3, 0.5], "turn": [0, 90, 0], "paint": "#FF0000", "mood": "Angry", "limit": 50,
             "wheels": [{"radius": 1}, {}, [2, 3]], "loads": {"coal": 3}, "seats": "@Settings/Bench", "cabin": "#Cabin",
             "horn": "#Cabin", "song": "@Sound/Song",
             "onHit": [{"target": "#Cabin/Panel:Lorry", "call": "Honk", "argument": "Angry"},
                       {"target": "#", "call": "Stop"}, {"call": "Lorry.Wake"},
                       {"target": "#Panel", "call": "Take", "argument": "#Cabin"}]}],
        "children": [
            {"name": "Cabin", "components": [{"type": "Trumpet", "lorry": "#Lorry", "enabled": false},
                                             {"type": "WidePlace", "width": 3}],
             "children": [{"name": "Panel", "components": [{"type": "Lorry", "seats": null}]}]}]})");
    // Asking for a component class gives the component on the file's outermost object; asking for
    // SceneObject gives that object itself.
    auto* lorry = Assets::Load<Lorry>("Prefabs/Lorry");
    ASSERT_TRUE(lorry);
    const SceneObject& object = lorry->Owner();
    EXPECT_EQ(&object, Assets::Load<SceneObject>("Prefabs/Lorry"));
    // The file states no name for its outermost object, so the file's own name is used.
    EXPECT_EQ(object.Name(), "Lorry");
    EXPECT_EQ(object.Tag(), "Damage");
    EXPECT_EQ(object.Layer(), 8);
    EXPECT_FALSE(object.IsActiveSelf());
    EXPECT_TRUE(object.IsTemplate());
    EXPECT_EQ(object.GetTransform().LocalPosition(), Vector3(1, 2, 3));
    EXPECT_EQ(object.GetTransform().LocalRotation(), Quaternion::Euler(0, 90, 0));
    EXPECT_EQ(object.GetTransform().LocalScale(), Vector3(2, 2, 2));

    EXPECT_EQ(lorry->size, Vector3(4, 3, 0.5));
    EXPECT_EQ(lorry->turn, Quaternion::Euler(0, 90, 0));
    EXPECT_EQ(lorry->paint, Color(1, 0, 0));
    EXPECT_EQ(lorry->mood, Mood::Angry);
    EXPECT_EQ(lorry->Limit(), 50);
    // The file's list replaces the two default wheels. {} keeps a wheel's defaults, hence the
    // radius 0.35, and [2, 3] fills the fields in table order, radius 2 and grip 3.
    ASSERT_EQ(lorry->wheels.size(), 3u);
    EXPECT_EQ(lorry->wheels[0].radius, 1);
    EXPECT_EQ(lorry->wheels[1].radius, 0.35f);
    EXPECT_EQ(lorry->wheels[2].grip, 3);
    // The map is replaced as well: the default "sand" is gone.
    EXPECT_THAT(lorry->loads, ElementsAre(std::pair("coal", 3)));
    EXPECT_EQ(lorry->song.Path(), "Sound/Song");
    ASSERT_TRUE(lorry->seats);
    EXPECT_EQ(lorry->seats->count, 7);

    const SceneObject* cabin = lorry->cabin;
    ASSERT_TRUE(cabin);
    EXPECT_EQ(cabin->GetTransform().Parent(), &object.GetTransform());
    const auto* trumpet = cabin->Get<Trumpet>();
    EXPECT_EQ(lorry->horn, trumpet);
    EXPECT_EQ(trumpet->lorry, lorry);
    EXPECT_FALSE(trumpet->IsEnabled());
    EXPECT_EQ(cabin->GetTransform().GetType().name, "WidePlace");
    EXPECT_EQ(cabin->Get<WidePlace>()->width, 3);

    // Raises the four calls from the file. Honk and Take reach the Lorry on Panel, Stop this one,
    // and Wake the class. Texts have become typed arguments by then: "Angry" a Mood, "#Cabin" the
    // Trumpet as a Horn.
    lorry->onHit.Invoke();
    EXPECT_EQ(cabin->GetTransform().Find("Panel")->Get<Lorry>()->honked, Mood::Angry);
    EXPECT_EQ(cabin->GetTransform().Find("Panel")->Get<Lorry>()->horn, trumpet);
    EXPECT_EQ(lorry->stops, 1);
    EXPECT_EQ(Lorry::woken, 1);
    // Loading a template must not run OnCreate on its components, though their events can be
    // raised.
    EXPECT_EQ(Lorry::created, 0);
}

// References are resolved among the names of the file that holds them. Lamp.json says
// "#Lamp/Bulb", and that still leads to the right bulb after Street.json has named the lamp
// "Left".
TEST_F(DesignerData, NestedTemplatesKeepTheirOwnNames) {
    Write("Parts/Lamp.json", R"({"components": [{"type": "Lorry", "limit": 1, "cabin": "#Lamp/Bulb"}],
        "children": [{"name": "Bulb", "components": [{"type": "Trumpet", "lorry": "#Lamp", "volume": 2}]}]})");
    // Values from the outer file win: limit is 1 in Lamp, 2 in RedLamp and 3 for Left in Street.
    // paint is set only here, so Left keeps it.
    Write("Parts/RedLamp.json", R"({"template": "@Parts/Lamp", "set": {"Lorry.paint": [1, 0, 0], "Lorry.limit": 2}})");
    // Keys under "set" may lead into the template: "Bulb:Trumpet.lorry" is a field of a component
    // on a child, and "Bulb:active" a property of the child itself. The value "#Right" belongs to
    // this file, so one lamp can point at another. "#:Lorry" means the Lorry on the very object
    // that holds the Trumpet.
    Write("Street.json", R"({"children": [
        {"name": "Bulb"},
        {"name": "Left", "template": "@Parts/RedLamp", "tag": "Damage",
         "set": {"Lorry.limit": 3, "Bulb:Trumpet.lorry": "#Right", "Bulb:active": false},
         "children": [{"name": "Moth", "components": [{"type": "Lorry", "cabin": "#Left/Bulb"}]}]},
        {"name": "Right", "template": "@Parts/Lamp", "components": [{"type": "Trumpet", "lorry": "#:Lorry"}]},
        {"name": "Post", "components": [{"type": "Lorry", "cabin": "#Bulb"}]}]})");
    const auto* street = Assets::Load<SceneObject>("Street");
    const auto find = [&](const char* path) { return &street->GetTransform().Find(path)->Owner(); };
    const SceneObject* left = find("Left");
    EXPECT_EQ(left->Tag(), "Damage");
    EXPECT_EQ(left->Get<Lorry>()->Limit(), 3);
    EXPECT_EQ(left->Get<Lorry>()->paint, Color(1, 0, 0));
    EXPECT_EQ(left->Get<Lorry>()->cabin, find("Left/Bulb"));
    EXPECT_EQ(find("Left/Bulb")->Get<Trumpet>()->lorry, find("Right")->Get<Lorry>());
    EXPECT_EQ(find("Left/Bulb")->Get<Trumpet>()->volume, 2);
    EXPECT_FALSE(find("Left/Bulb")->IsActiveSelf());
    EXPECT_EQ(find("Left/Moth")->Get<Lorry>()->cabin, find("Left/Bulb"));
    // The changes made for Left went into a copy; the Lamp template still has its limit of 1.
    EXPECT_EQ(find("Right")->Get<Lorry>()->Limit(), 1);
    EXPECT_EQ(find("Right")->Get<Trumpet>()->lorry, find("Right")->Get<Lorry>());
    EXPECT_EQ(find("Right/Bulb")->Get<Trumpet>()->lorry, find("Right")->Get<Lorry>());
    // The file's own object comes before those inside the lamps.
    EXPECT_EQ(find("Post")->Get<Lorry>()->cabin, find("Bulb"));
}

// Loading A needs B, B needs A and Driver, and Driver needs A and Boss while it is itself still
// being read. A file under way must therefore be found by those that refer to it, or the loading
// would never end.
TEST_F(DesignerData, FilesMayReferToEachOther) {
    Write("A.json", R"({"type": "Seats", "next": "@B"})");
    Write("B.json", R"({"type": "Seats", "next": "@A", "driver": "@Driver"})");
    // The boss is a driver, and the driver knows the boss.
    Write("Driver.json", R"({"components": [{"type": "Lorry", "cabin": "@Boss", "seats": "@A", "limit": 3}]})");
    // Boss is made from Driver although Driver points back at Boss. The copy has to wait for
    // Driver's values, or the limit of 3 would be lost.
    Write("Boss.json", R"({"template": "@Driver"})");
    const auto* a = Assets::Load<Seats>("A");
    EXPECT_EQ(a->next, Assets::Load<Seats>("B"));
    EXPECT_EQ(a->next->next, a);
    const auto* boss = Assets::Load<SceneObject>("Boss");
    EXPECT_EQ(a->next->driver->Get<Lorry>()->cabin, boss);
    // The copied reference still leads to Boss, which here is the copy itself.
    EXPECT_EQ(boss->Get<Lorry>()->cabin, boss);
    EXPECT_EQ(boss->Name(), "Boss");
    EXPECT_EQ(boss->Get<Lorry>()->Limit(), 3);
}

TEST_F(DesignerData, AFaultTakesBackWhatWasLoadedForIt) {
    Write("A.json", R"({"type": "Seats", "next": "@B", "count": "many"})");
    Write("B.json", R"({"type": "Seats", "next": "@A"})");
    // For a single value the column is that of its last character: "many" takes up columns 42 to
    // 47.
    EXPECT_THAT(FailureOf("A"), HasSubstr("A.json, line 1, column 47: count: "));
    // B is sound, but it was loaded on behalf of A and went away with it. Had it stayed, this load
    // would find it and report nothing.
    EXPECT_THAT(FailureOf("B"), HasSubstr("A.json, line 1, column 47: count: "));
    Write("A.json", R"({"type": "Seats", "next": "@B"})");
    // Loads without setting the root again, so nothing of the failed attempts may be left over.
    EXPECT_EQ(Assets::Load<Seats>("B")->next->next, Assets::Load<Seats>("B"));
}

// Each case is a whole file and a part of the message it must cause. Places are paths into the
// JSON that count from 0, so "position[2]" is the third number.
TEST_F(DesignerData, FaultsNameFileAndPlace) {
    // Two children share a name, so "Bulb:active" can't tell which one is meant.
    Write("Lamp.json", R"({"children": [{"name": "Bulb"}, {"name": "Bulb"}]})");
    Write("Self.json", R"({"children": [{"template": "@Self"}]})");
    Write("Text.txt", "");
    const auto component = [](const std::string& rest) {
        return "{\"components\": [\n{\"type\": \"Lorry\",\n" + rest + "}]}";
    };
    const struct {
        std::string text;
        const char* failure;
    } cases[] = {
        {"{\"name\": \"x\",\n}", "line 2, column 1: "},
        {"{\"name\": \"x\",\n\"name\": \"y\"}", "line 2, column 11: name: stands here twice"},
        {"[1]", "line 1, column 1: expected an object"},
        {R"({"nane": "x"})", "nane: unknown; what can stand here: name, "},
        {R"({"layer": 32})", "layer: a layer is"},
        {R"({"position": [1, 2]})", "position: expected 3 numbers"},
        {R"({"position": [1, 2, "x"]})", "position[2]: expected a number"},
        {R"({"children": {}})", "children: expected a list"},
        {R"({"components": [{"typ": "Lorry"}]})", "components[0]: needs a \"type\""},
        {R"({"components": [{"type": "Lory"}]})", "components[0].type: there is no type 'Lory'"},
        {R"({"components": [{"type": "Seats"}]})", "components[0].type: Seats can't stand here"},
        {R"({"components": [{"type": "WidePlace"}, {"type": "Transform"}]})", "components[1]: an object has only one"},
        {R"({"children": [{"template": "@Lamb"}]})", "children[0].template: there is no template Lamb.json"},
        {R"({"children": [{"template": "@Self"}]})",
         "Self.json, line 1, column 34: children[0].template: a template can't"},
        {R"({"children": [{"template": "@Lamp", "set": {"Lorry.limit": 1}}]})",
         "set.Lorry.limit: 'Lamp' has 0 of Lorry"},
        {R"({"children": [{"template": "@Lamp", "set": {"Bulb:active": false}}]})", "set.Bulb:active: 2 objects are"},
        {R"({"type": "Lorry"})", "type: Lorry can't stand here: it is no Asset"},
        {R"({"type": "Seats", "cout": 1})", "cout: Seats has no such field to set; its fields: count, next, driver"},
        {R"({"type": "Seats", "driver": "#Bob"})", "driver: only templates and scenes"},
        {component("\"limt\": 1"), "line 3, column 9: components[0].limt: Lorry has no such field"},
        {component("\"total\": 1"), "components[0].total: Lorry has no such field to set"},
        {component("\"limit\": 1.5"), "components[0].limit: expected a whole number, found 1.5"},
        {component("\"limit\": null"), "components[0].limit: needs a value"},
        {component("\"mood\": \"Sad\""), "components[0].mood: 'Sad' is no Mood"},
        {component("\"paint\": \"red\""), "components[0].paint: expected a colour"},
        {component("\"wheels\": [{}, {\"raduis\": 1}]"), "components[0].wheels[1].raduis: a Wheel has no such member"},
        {component("\"seats\": \"Lamp\""), "components[0].seats: expected \"@\""},
        {component("\"seats\": \"@Bench\""), "components[0].seats: there is no asset 'Bench'"},
        {component("\"seats\": \"@Text\""), "components[0].seats: this is no Seats"},
        {component("\"song\": \"@Songs/None\""), "components[0].song: there is no asset 'Songs/None'"},
        {component("\"cabin\": \"#Cabin\""), "components[0].cabin: there is no object 'Cabin' in Broken.json"},
        {component("\"cabin\": \"#:Lorry\""), "components[0].cabin: this is no SceneObject"},
        {component("\"onHit\": [{\"target\": \"#\", \"call\": \"Sing\"}]"),
         "onHit[0].target: this has no operation 'Sing'"},
        {component("\"onHit\": [{\"call\": \"Lorry.Honk\"}]"), "onHit[0].call: without a target"},
        {component("\"onHit\": [{\"target\": \"#\", \"call\": \"Honk\", \"argument\": \"Sad\"}]"),
         "onHit[0].argument: 'Sad'"},
        {component("\"onHit\": [{\"target\": \"#\", \"call\": \"Stop\", \"argument\": 1}]"),
         "onHit[0].argument: Stop takes no"},
        {component("\"onTurn\": [{\"target\": \"#\", \"call\": \"Honk\"}]"),
         "onTurn[0].call: Honk takes a Mood, but the event tells a real"},
    };
    for (const auto& [text, failure] : cases) {
        SCOPED_TRACE(text);
        // The same path is written and loaded for each case, which works because a failed load
        // leaves nothing behind.
        Write("Broken.json", text);
        const std::string message = FailureOf("Broken");
        EXPECT_THAT(message, HasSubstr(failure));
        // The pattern must fit the whole message. Self is allowed because a template that contains
        // itself is reported in its own file, not in the one that uses it.
        EXPECT_THAT(message, testing::MatchesRegex("(Broken|Self)\\.json, line [0-9]+, column [0-9]+: .*"));
    }
}

TEST_F(DesignerData, AssetsAreFoundByPathAndClass) {
    Write("Cars/B.json", R"({"type": "Seats"})");
    Write("Cars/a.json", R"({"type": "Seats"})");
    Write("Cars/C.json", R"({"name": "x"})");
    Write("Cars/C.csv", "1;2");
    Write("Cars/Old/D.json", R"({"type": "Seats"})");
    Write("Cars.json", R"({"type": "Seats"})");
    // "parsed" is no key of a template, yet this file is no fault: it can be had as plain text.
    Write("Configs/Car.json", R"({"parsed": "by the game"})");
    EXPECT_FALSE(Assets::Load<Seats>("Cars/None"));
    EXPECT_FALSE(Assets::Load<Seats>("Cars/C"));
    EXPECT_EQ(Assets::Load<TextAsset>("Cars/C")->text, "1;2");
    EXPECT_EQ(Assets::Load<SceneObject>("Cars/C")->Name(), "x");
    EXPECT_EQ(Assets::Load<TextAsset>("Configs/Car")->text, R"({"parsed": "by the game"})");
    for (const char* folder : {"Cars", "Cars/"}) {
        std::vector<std::string> paths;
        for (const Seats* seats : Assets::LoadAll<Seats>(folder)) paths.push_back(seats->Path());
        // The order is that of the bytes, where capitals come first, so B stands before a. Neither
        // the subfolder Old nor the file Cars.json beside the folder belongs to the result.
        EXPECT_THAT(paths, ElementsAre("Cars/B", "Cars/a"));
    }

    auto* original = Assets::Load<Seats>("Cars/a");
    original->next = Assets::Load<Seats>("Cars/B");
    original->count = 9;
    const Seats* copy = Assets::Copy(*original);
    EXPECT_NE(copy, original);
    EXPECT_EQ(copy->Name(), "a");
    EXPECT_EQ(copy->count, 9);
    // A copy shares what the original refers to; B is not copied along.
    EXPECT_EQ(copy->next, original->next);

    // After this, original must not be used. The next Load reads the file again, so count is the
    // class's default 4 and not the 9 set above.
    DestroyNow(original);
    ASSERT_TRUE(Assets::Load<Seats>("Cars/a"));
    EXPECT_EQ(Assets::Load<Seats>("Cars/a")->count, 4);
}

// The objects of a scene are separate roots, yet one can refer into another: "#B/C" starts from A.
TEST_F(DesignerData, ScenesHaveAnIndexAndSeveralRoots) {
    Write("Scenes/Yard.json", R"({"index": 3, "objects": [
        {"name": "A", "components": [{"type": "Lorry", "cabin": "#B/C"}]},
        {"name": "B", "children": [{"name": "C"}]}]})");
    Write("Scenes/Empty.json", R"({"index": 0})");
    const std::vector<SceneFile> scenes = ListSceneFiles();
    ASSERT_EQ(scenes.size(), 2u);
    EXPECT_EQ(scenes[1].name, "Yard");
    EXPECT_EQ(scenes[1].index, 3);
    const std::vector<SceneObject*> roots = ReadScene(3);
    ASSERT_EQ(roots.size(), 2u);
    EXPECT_EQ(roots[0]->Get<Lorry>()->cabin, &roots[1]->GetTransform().Find("C")->Owner());
    // The roots belong to the caller, who destroys them.
    for (SceneObject* root : roots) DestroyNow(root);
    EXPECT_THAT(ReadScene(0), IsEmpty());
    // The number is the index written in the file, not a position in the list: Yard stands at
    // position 1 but has index 3.
    EXPECT_THROW(ReadScene(1), ArgumentError);
}

// The result holds one message for each broken file. User.json only suffers from the fault in
// Bad.json and isn't listed itself, and README.md is passed over where Odd.xyz is not.
TEST_F(DesignerData, TheCheckFindsEveryBrokenFile) {
    Write("Good.json", "{}");
    Write("Bad.json", R"({"tag": 1})");
    Write("Odd.xyz", "");
    Write("README.md", "");
    Write("Star.sign", "\nstar 24 24");
    Write("User.json", R"({"children": [{"template": "@Bad"}]})");
    Write("Labels/Tips.txt", "Good // fine\nNone");
    Write("Scenes/A.json", R"({"index": 1, "objects": [{"layer": true}]})");
    EXPECT_THAT(CheckResources(),
                ElementsAre(HasSubstr("Bad.json, line 1, column 9: tag: "), HasSubstr("Labels/Tips.txt, line 2: "),
                            HasSubstr("Odd.xyz: nothing reads"), HasSubstr("Star.sign, line 2: there is no shape"),
                            HasSubstr("Scenes/A.json, line 1, column 39: objects[0].layer: ")));
    // Takes the index that A already has. The fault is reported for B and names A, even though A
    // has a fault of its own.
    Write("Scenes/B.json", R"({"index": 1})");
    Assets::SetRoot(resources.path);
    EXPECT_THAT(CheckResources(),
                testing::Contains(HasSubstr("Scenes/B.json, line 1, column 11: index: the scene 'A'")));
}

}  // namespace
