/*
 * Listens to the console and checks what its subscribers get. A message has to arrive once, even
 * if a subscriber logs and throws while hearing it. An exception that ends in Guarded() has to
 * arrive as a message with its kind, its cause and a trace.
 */
#include "engine/platform/Console.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"

using namespace Engine;

namespace {

TEST(Console, TellsSubscribersOncePerMessage) {
    std::vector<std::string> heard;
    DisposableSet subscriptions;
    subscriptions.Add(Console::Written().Subscribe([&](const Console::Message& message) {
        heard.push_back(message.text);
        // If this were passed on to the subscriber as well, it would call itself without end.
        Console::Log("an echo");
        throw InvalidOperationError("the subscriber fails");
    }));
    Console::Warning("first");
    Console::Log("second");
    EXPECT_EQ(heard, (std::vector<std::string>{"first", "second"}));
}

TEST(Console, NamesWhatFailedAndWhere) {
    Console::Message heard;
    DisposableSet subscriptions;
    subscriptions.Add(Console::Written().Subscribe([&](const Console::Message& message) { heard = message; }));

    Guarded([] {
        try {
            throw std::runtime_error("the disk is full");
        } catch (...) {
            throw IoError("can't write", std::current_exception());
        }
    });
    EXPECT_EQ(heard.type, LogType::Exception);
    EXPECT_EQ(heard.text, "input/output: can't write ---> error: the disk is full");
    EXPECT_NE(heard.trace.find("ConsoleTest.cpp:"), std::string::npos);

    // A thrown int has no what(), so a fixed text stands in.
    Guarded([] { throw 1; });
    EXPECT_EQ(heard.text, "error: something that isn't an exception was thrown");
}

}  // namespace
