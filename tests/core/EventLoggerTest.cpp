/*
 * Follows an event logger through its life and compares the events it writes to the console, in
 * order. A console subscription keeps only the logger's own lines and gathers the event names in
 * one string, which is emptied between phases so that each check sees only new events.
 */
#include "TemplatesTest.h"
#include "core/logs/MBEventLogger.h"
#include "engine/platform/Console.h"

using namespace Vrumble;

namespace {

TEST_F(TemplatesTest, AnEventLoggerTellsWhatItIsAskedFor) {
    std::string told;
    const Disposable listening = Console::Written().Subscribe([&](const auto& message) {
        const std::string prefix = "Logged(Clone)'s MBEventLogger did recieved event ";
        if (message.text.starts_with(prefix)) told += message.text.substr(prefix.size()) + " ";
    });
    auto& all = *Instantiate(*WriteTemplate("Logged", R"({ "components": [
        { "type": "RectTransform" }, { "type": "MBEventLogger" }]})"),
                             &canvas)
                     ->Get<MBEventLogger>();
    Step();
    EXPECT_EQ(std::exchange(told, ""), "Create Enable Start ");
    dynamic_cast<RectTransform&>(all.GetTransform()).SetWidth(7);
    all.GetTransform().SetParent(nullptr);
    DestroyNow(&all.Owner());
    EXPECT_EQ(std::exchange(told, ""),
              "SizeChanged ParentChanging CanvasChanged CanvasGroupChanged ParentChanged "
              "Disable Destroy ");
    // The value 16 lets only Enable through, so Create, which the unrestricted logger reported
    // first, is missing here.
    Instantiate(*WriteTemplate("Logged", R"({ "components": [
        { "type": "RectTransform" }, { "type": "MBEventLogger", "enabledEvents": 16 }]})"),
                &canvas);
    EXPECT_EQ(told, "Enable ");
    // The listener writes to a local string by reference, so it is ended before that string goes.
    listening.Dispose();
}

}  // namespace
