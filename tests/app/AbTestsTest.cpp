/*
 * Checks how groups of A/B tests are asked for, stored, reported and used. A fake server answers
 * the requests: a case sets the answer first, runs ObservableInitialize to its end, and then reads
 * the outcome from ABSeparator, from ABUserData.json or from the file of recorded service calls.
 * Other cases set groups directly, to see what switches and conditions make of them.
 */
#include "TemporaryFolder.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/AbCondition.h"
#include "app/abtests/AbWrappers.h"
#include "core/storage/CustomPrefs.h"
#include "engine/assets/Assets.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/scene/SceneObject.h"
#include "online/FakeServer.h"
#include "online/OnlineTest.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

class AbTestsTest : public OnlineTest {
protected:
    // The server is a member, so it is already constructed and can tell its port when this body
    // begins.
    AbTestsTest() { PointSettingsTo(server.Port()); }

    // No file means that nothing was recorded, so it reads as empty text.
    static std::string Calls() { return Files::Read(Services::CallRecord::File()).value_or(""); }
    // The closing brace belongs to the pattern: without it, value 2 would also match 25.
    static std::string Property(const std::string& name, int value) {
        return R"("name":")" + name + R"(","value":)" + std::to_string(value) + "}";
    }

    FakeServer server;
};

TEST_F(AbTestsTest, AsksOnlyForUnknownGroups) {
    server.SetAnswer(R"({"status":"success","response":[
        {"abname":"ab_001_fuel_vs_interstitial","group":1,"status":1},{"abname":"ab_002_comics","group":1,"status":1},
        {"abname":"ab_003_aftercrash_offer","group":3,"status":1},{"abname":"ab_004_mission_complete","group":0,"status":1},
        {"abname":"ab_005_tutorial","group":0,"status":1},{"abname":"ab_006_timeline","group":0,"status":1}]})");
    // The first run asks for six tests by name. After it they count as known, even the three with
    // group 0, and the second question carries no request at all.
    Finish(ABSeparator::ObservableInitialize());
    Finish(ABSeparator::ObservableInitialize());
    EXPECT_THAT(server.TakeQuestions(),
                ElementsAre(testing::EndsWith("&request=ab_001_fuel_vs_interstitial%2Cab_002_comics%2C"
                                              "ab_003_aftercrash_offer%2Cab_004_mission_complete%2C"
                                              "ab_005_tutorial%2Cab_006_timeline"),
                            testing::AllOf(HasSubstr("/abconfig?user_id="), Not(HasSubstr("request")))));

    EXPECT_EQ(ABSeparator::GetGroup("ab_001_fuel_vs_interstitial"), AbGroup(2, true)) << "a fixed group wins";
    EXPECT_THAT(Calls(), HasSubstr(Property("ab_001_fuel_vs_interstitial", 2)));
    // A group is stored as one number: the group itself in the lower two bits, plus 4 while the
    // test is active. Group 3 with status 1 gives 3 + 4 = 7.
    EXPECT_THAT(Files::Read(Files::DataFolder() / "ABUserData.json").value(),
                HasSubstr("\"ab_003_aftercrash_offer\": 7"));
}

TEST_F(AbTestsTest, ATestThatIsOverStaysOver) {
    // Stored 5 is group 1, active. An answer of group 2, active, turns it into 2 + 4 = 6, while
    // status 0 leaves 1 and reports it under the name with _finished. Stored 1 is already over: an
    // active answer changes and reports nothing, but one that is over as well still replaces the
    // group, here by 2.
    const struct {
        int stored, group, status, expected;
        const char* property;
    } cases[] = {
        {5, 2, 1, 6, "ab_007_neutral_cars"},
        {5, 1, 0, 1, "ab_007_neutral_cars_finished"},
        {1, 2, 1, 1, nullptr},
        {1, 2, 0, 2, "ab_007_neutral_cars"},
    };
    for (const auto& [stored, group, status, expected, property] : cases) {
        SCOPED_TRACE(Format("{0}: {1} {2}", stored, group, status));
        // Calls left from the round before would spoil the check for an empty record below.
        std::filesystem::remove(Services::CallRecord::File());
        ABSeparator::SetGroup("ab_007_neutral_cars", AbGroup(std::uint8_t(stored)));
        server.SetAnswer(
            Format(R"({{"status":"success","response":[{{"abname":"ab_007_neutral_cars","group":{0},"status":{1}}}]}})",
                   group, status));
        Finish(ABSeparator::ObservableInitialize({}));
        EXPECT_EQ(ABSeparator::GetGroup("ab_007_neutral_cars").Data(), expected);
        // An empty pattern fits any text, so for a null property the next line decides. The choice
        // also keeps null away from Property, which would build a string from it.
        EXPECT_THAT(Calls(), property ? HasSubstr(Property(property, expected & 3)) : HasSubstr(""));
        EXPECT_EQ(Calls().empty(), property == nullptr);
    }
}

TEST_F(AbTestsTest, DefaultsHoldOnceNothingElseIsToCome) {
    // Asking for the group of an unregistered test gives a default, here group 1 and inactive, and
    // doesn't register it.
    EXPECT_EQ(ABSeparator::GetGroup("ab_tutorial_second_part_skip"), AbGroup(1, false));
    EXPECT_FALSE(ABSeparator::IsTestRegistered("ab_tutorial_second_part_skip"));

    CustomPrefs::SetBool("abconfig_disable", true);
    // The run has to end in spite of the failure. Afterwards the test counts as registered, with a
    // default-made group, and the failure is reported under a name with _error.
    server.SetAnswer("broken", 500);
    Finish(ABSeparator::ObservableInitialize({"a", "b"}));
    // Two names lead to two questions, in whichever order they arrive.
    EXPECT_THAT(server.TakeQuestions(),
                testing::UnorderedElementsAre(HasSubstr("/abtestrequest?user_id="), HasSubstr("&abname=b&hash=")));
    EXPECT_EQ(ABSeparator::GetGroup("ab_007_neutral_cars"), AbGroup());
    EXPECT_TRUE(ABSeparator::IsTestRegistered("ab_007_neutral_cars"));
    EXPECT_THAT(Calls(), HasSubstr(Property("ab_007_neutral_cars_error", 0)));
}

TEST_F(AbTestsTest, ADamagedFileIsEmpty) {
    // The text breaks off inside the map. Not even the complete entry for a is taken over.
    Files::Write(Files::DataFolder() / "ABUserData.json", R"({"map": {"a": 7, "b": )");
    EXPECT_TRUE(ABSeparator::GetAllGroups().empty());
}

TEST_F(AbTestsTest, SwitchesFollowTheGroups) {
    ABSeparator::SetGroup("ab_001_fuel_vs_interstitial", AbGroup(1, false));
    EXPECT_EQ(AbWrappers::fuel_vs_interstitial::StartFuelCoefficient(), 0.5f);
    EXPECT_TRUE(AbWrappers::fuel_vs_interstitial::InterstitialOnRideStart());
    ABSeparator::SetGroup("ab_007_neutral_cars", AbGroup(3, true));
    EXPECT_STREQ(AbWrappers::neutral_cars::GetTagForNeutralCar(), "Ignore");

    // What would rebuild the whole menu waits for the next start.
    EXPECT_TRUE(AbWrappers::casual_mode::AllowShop());
    // The shop was asked about before this, so its new answer also shows that the first one wasn't
    // kept.
    ABSeparator::SetGroup("ab_009_casual", AbGroup(1, true));
    EXPECT_FALSE(AbWrappers::casual_mode::AllowShop());
    EXPECT_TRUE(AbWrappers::casual_mode::AllowTimeLine());
}

TEST_F(AbTestsTest, ASceneCanDependOnAGroup) {
    TemporaryFolder resources;
    Assets::SetRoot(resources.path);
    // The condition wants group 1 and the server will say 2, so the event for a false condition
    // switches the sign off.
    Files::Write(resources / "Sign.json", R"({"components": [{"type": "AbDependentEvent",
        "condition": {"testName": "a", "abNumberCondition": 1},
        "onConditionIsFalse": [{"target": "#Sign", "call": "SetActive", "argument": false}]}]})");
    server.SetAnswer(R"({"status":"success","response":[{"abname":"a","group":2,"status":1}]})");
    const Handle<SceneObject> sign = Instantiate(*Assets::Load<SceneObject>("Sign"));
    EXPECT_TRUE(sign->IsActive());
    // The sign stays on until the answer is there. The case doesn't start the initialization
    // itself; the check below shows that it has run by then.
    RunUntil([&] { return !sign->IsActive(); });
    EXPECT_TRUE(ABSeparator::IsInitialized());
}

TEST_F(AbTestsTest, ConditionsAskForNumberAndState) {
    const struct {
        AbStatusCondition status;
        bool whenActive, whenOver;
    } cases[] = {
        {AbStatusCondition::None, true, true},
        {AbStatusCondition::TestActive, true, false},
        {AbStatusCondition::TestInactive, false, true},
    };
    for (const auto& [status, whenActive, whenOver] : cases) {
        const AbCondition condition{"a", 1, status};
        ABSeparator::SetGroup("a", AbGroup(1, true));
        EXPECT_EQ(condition.IsAbStatusMatch(), whenActive);
        ABSeparator::SetGroup("a", AbGroup(1, false));
        EXPECT_EQ(condition.IsAbStatusMatch(), whenOver);
        // A wrong number fails under each status, also where the state alone would match, as for
        // TestInactive.
        ABSeparator::SetGroup("a", AbGroup(2, false));
        EXPECT_FALSE(condition.IsAbStatusMatch());
    }
    EXPECT_FALSE(AbCondition().IsAbStatusMatch());
}

}  // namespace
