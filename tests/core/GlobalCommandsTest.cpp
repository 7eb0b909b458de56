/*
 * Checks how commands reach their executors: what the console says when there is none, how a later
 * executor takes the place of an earlier one and goes with its owner, and whether an exception
 * from an executor reaches the caller. The fixture gathers console texts from its construction on,
 * so a test can compare the whole output.
 */
#include "core/commands/GlobalCommands.h"

#include <gmock/gmock.h>

#include "engine/scene/SceneObject.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class GlobalCommandsTest : public testing::Test {
protected:
    GlobalCommandsTest() {
        listening.Add(Console::Written().Subscribe([this](const auto& message) { console.push_back(message.text); }));
    }

    std::vector<std::string> console;
    DisposableSet listening;
};

TEST_F(GlobalCommandsTest, OneThatNobodyCarriesOutIsReported) {
    GlobalCommands::ShowFrontalAlert().Execute(1);
    EXPECT_THAT(console, ElementsAre(HasSubstr("Не назначена в исполнение команда ShowFrontalAlert")));
}

TEST_F(GlobalCommandsTest, TheLastExecutorRunsAsLongAsItsOwnerLives) {
    std::string shown;
    GlobalCommands::ShowTimer().SetExecutor([&](float, const std::string& text) { shown += "first " + text; });
    SceneObject* owner = SceneObject::Create("Display");
    // Replaces the first executor instead of joining it: with both alive the text would also
    // contain "first ".
    GlobalCommands::ShowTimer().SetExecutor(*owner, [&](float, const std::string& text) { shown += text; });
    GlobalCommands::ShowTimer().Execute(2, "shield");
    EXPECT_EQ(shown, "shield");

    DestroyNow(owner);
    EXPECT_FALSE(GlobalCommands::ShowTimer().HasExecutor());
    GlobalCommands::ShowTimer().Execute(2, "gone");
    EXPECT_EQ(shown, "shield");
}

// ShowNotice takes one argument, so its failure becomes two console messages; ShakeCamera takes
// none and lets the exception through to the caller.
TEST_F(GlobalCommandsTest, OnlyThoseWithOneArgumentKeepFailuresToThemselves) {
    GlobalCommands::ShowNotice().SetExecutor([](const std::string&) { throw InvalidOperationError("no display"); });
    GlobalCommands::ShowNotice().Execute("hello");
    EXPECT_THAT(console, ElementsAre("command throws exception!", HasSubstr("no display")));

    GlobalCommands::ShakeCamera().SetExecutor([] { throw InvalidOperationError("no camera"); });
    EXPECT_THROW(GlobalCommands::ShakeCamera().Execute(), InvalidOperationError);
}

}  // namespace
