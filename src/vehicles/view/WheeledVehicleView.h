#pragma once

#include <vector>
#include "engine/events/Disposable.h"
#include "vehicles/view/ColorTrailDrawer.h"
#include "vehicles/view/Line.h"
#include "vehicles/view/VehicleView.h"

namespace Vrumble {

struct PhysicalAxle;

/// A car as it is seen. Its wheels turn with those of the physical model, leave marks, and roll away from its wreck.
class WheeledVehicleView final : public VehicleView {
    DECLARE_TYPE(WheeledVehicleView)
public:
    static constexpr const char* fxContainerName = "FX Container";

    /// 0 for wheels from the hull's mesh until it is connected.
    int WheelCount() const { return int(Wheels().size()); }

    /// A model without wheels is an error in the console, and isn't connected.
    void Connect(VehiclePhysicalModel& value) override;
    void Disconnect() override;

    /// Lets the wheels draw bands of that colour for so many seconds.
    void SetColorSkid(Color color, float time);

protected:
    void OnFrame() override;
    void OnDestroy() override { Disconnect(); }
    void OnCreateDamageEffects(const Body* wrecked) override;

private:
    std::vector<Transform*> Wheels() const;
    Transform& FxContainer();

    void MakeWheels();
    void MakeSkids(const PhysicalAxle& axle);
    void TurnWheels();
    void CrashWheel(Shape& wheel, const Body* wrecked);

    /// The left and the right wheel of each axle. When there are none, they are the parts of the hull's mesh that are
    /// called "wheel0", "wheel1"…, the left one first.
    std::vector<TwiceTransform> axleViews;
    Handle<Transform> fxContainer;  ///< parent of skids and trails; else the child of that name, else the view
    float fxAvgTime = 10;           ///< seconds that a coloured band stays on the road

    int frameToken = 0;  ///< for the wheels
    ColorTrailDrawer colorTrailDrawer;
    DisposableSet connected;  ///< ends with the next `Disconnect`
};

}  // namespace Vrumble
