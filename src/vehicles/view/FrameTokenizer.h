#pragma once

#include "core/Vrumble.h"
#include "engine/time/Time.h"

namespace Vrumble {

/// Spreads work that needn't be done in every frame: each token has its turn in every n-th one, and neighbours take
/// turns.
class FrameTokenizer {
public:
    explicit FrameTokenizer(int partCount) : partCount(partCount) {}
    /// Shared by all vehicles, with a turn in every fourth frame.
    static FrameTokenizer& Instance() {
        static FrameTokenizer instance(4);
        return instance;
    }

    void IncreaseToken() { currentIndex = (currentIndex + 1) % partCount; }
    int GetToken() {
        IncreaseToken();
        return currentIndex;
    }
    bool HaveAccessAtCurrentFrame(int token) const { return Time::FrameNumber() % partCount == token; }

private:
    int partCount;
    int currentIndex = 0;
};

}  // namespace Vrumble
