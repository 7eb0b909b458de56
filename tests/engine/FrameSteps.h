#pragma once

#include <gtest/gtest.h>

#include <string>
#include <utility>

#include "engine/platform/Console.h"
#include "engine/time/Clock.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Engine {

/// Steps whole frames by hand and notes in which of them something happened.
class FrameSteps : public testing::Test {
protected:
    FrameSteps() {
        Clock::SetCurrent(&clock);
        Restart();
    }
    ~FrameSteps() override {
        heard.Dispose();
        Clock::SetCurrent(nullptr);
    }

    void Step(int frames = 1, double seconds = 0.1) {
        for (int i = 0; i < frames; ++i) {
            clock.Advance(seconds);
            Frame::Run(seconds);
        }
    }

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

    ManualClock clock;

private:
    std::int64_t start = 0;
    std::string notes;
    std::string errors;
    Disposable heard = Console::Written().Subscribe([this](const Console::Message& message) {
        if (message.type == LogType::Exception) errors += message.text + '\n';
    });
};

}  // namespace Engine
