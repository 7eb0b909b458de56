#pragma once

#include "ride/GameMode.h"

namespace Vrumble {

/// The plain ride: hold out as long as you can, while more and more police come.
class Survival final : public GameMode {
    DECLARE_TYPE(Survival)
public:
    /// Seconds of play, for the display.
    static double Lifetimer() { return TimeSinceStart(); }
    float DriftScore() const { return driftScore; }
    void IncrementDriftScore();

protected:
    void Entry() override {}
    void OnStart() override;

private:
    float scoreThreshold = 5;  ///< points for each drift

    float driftScore = 0;
};

}  // namespace Vrumble
