#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Stopwatch.h"

namespace Vrumble {

class Axle;
class CarBehaviour;
class InputCarHandler;
class TextGUI;

/// Shows the numbers of the player's older car: hull, speed, engine, and a column for each axle.
class CarStatsDisplay final : public Component {
    DECLARE_TYPE(CarStatsDisplay)
public:
    void OnPlayerAppeared(InputCarHandler& handler);
    /// Shows that car from now on; null shows none.
    void InitWheelsInfo(CarBehaviour* shown);
    void DisplayWheelInfo();
    /// Writes a line for each heading of `infoText`. Nothing happens for an axle without wheels.
    static void SetWheelInfo(TextGUI& label, const Axle& axle);

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    Handle<TextGUI> speedView;
    Handle<TextGUI> infoText;  ///< the headings; the columns are copies of it

    std::vector<Handle<TextGUI>> wheelInfos;
    Handle<CarBehaviour> car;
    std::vector<Handle<Axle>> axles;
    Stopwatch timer;
};

}  // namespace Vrumble
