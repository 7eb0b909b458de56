#pragma once

#include <string>
#include <utility>

#include "GameTest.h"
#include "engine/platform/Console.h"
#include "engine/time/Time.h"

namespace Engine {

/// Notes in which frame something happened. A frame takes a tenth of a second.
class NotesTest : public GameTest {
protected:
    NotesTest() {
        subscriptions.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Exception) errors += message.text + '\n';
        }));
        Restart();
    }

    void Step(int frames = 1) { GameTest::Step(frames, 0.1); }

    /// The next frame is number 1.
    void Restart() {
        start = Time::FrameNumber();
        notes.clear();
    }

    void Note(const std::string& what) {
        if (!notes.empty()) notes += ' ';
        notes += std::to_string(Time::FrameNumber() - start) + what;
    }
    auto Noting(std::string what) {
        return [this, what = std::move(what)] { Note(what); };
    }

    /// Everything noted since the last call: "1a 3b" is a in the first frame and b in the third.
    std::string TakeNotes() { return std::exchange(notes, {}); }
    /// The exceptions that reached the console since the last call, one a line.
    std::string TakeErrors() { return std::exchange(errors, {}); }

private:
    std::int64_t start = 0;
    std::string notes;
    std::string errors;
    DisposableSet subscriptions;
};

}  // namespace Engine
