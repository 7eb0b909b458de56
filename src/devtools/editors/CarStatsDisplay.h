#pragma once

#include <string>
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
    /// One line for each heading of `infoText`.
    static std::string GetWheelInfo(const Axle& axle);

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void InitWheelsInfo();
    void DisplayWheelInfo();

    Handle<TextGUI> speedView;
    Handle<TextGUI> infoText;  ///< the headings; the columns are copies of it

    std::vector<Handle<TextGUI>> wheelInfos;
    Handle<CarBehaviour> car;
    std::vector<Handle<Axle>> axles;
    Stopwatch timer;
};

}  // namespace Vrumble
