/*
 * Points the game at a server on this machine and gives tests a way to wait for its answers. The
 * settings have to be written with PointSettingsTo before a request starts. Finish then subscribes
 * to the request's stream and plays frames through RunUntil until the stream completes.
 */
#pragma once

#include <gmock/gmock.h>

#include <chrono>
#include <functional>
#include <thread>

#include "engine/events/Stream.h"
#include "engine/platform/Files.h"
#include "engine/time/Frame.h"

namespace Vrumble {

/// Whatever the game asks servers goes to that port.
inline void PointSettingsTo(int port) {
    const std::string host = "127.0.0.1:" + std::to_string(port);
    Engine::Files::Write(Engine::Files::SettingsFolder() / "private-settings.txt",
                         "RequestSalt = 0123456789abcdefghij\nServerAddress = http://" + host +
                             "/\nLogServerAddress = http://" + host + "\nPingTargets = " + host + "\n");
}

/// Plays frames in real time, since servers take theirs.
class OnlineTest : public testing::Test {
protected:
    static void RunUntil(const std::function<bool()>& condition) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(120);
        while (!condition()) {
            // A failed assertion returns only from this function, so after 120 seconds the caller
            // goes on with its condition still unmet.
            ASSERT_LT(std::chrono::steady_clock::now(), limit);
            Engine::Frame::Run(0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    /// Returns what the stream sent last.
    template <class T>
    static T Finish(const Engine::Stream<T>& stream) {
        // A stream that completes without sending a value yields this default.
        T result{};
        bool isDone = false;
        stream.Subscribe({[&](T value) { result = std::move(value); }, {}, [&] { isDone = true; }}).KeepForever();
        RunUntil([&] { return isDone; });
        return result;
    }
};

}  // namespace Vrumble
