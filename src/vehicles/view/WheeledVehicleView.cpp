/*
 * Ties a car's visible wheels to the axles of a physical model. Connecting drops the previous
 * connection, finds wheels and sounds, takes a frame token and binds two skids to the last axle.
 * While a camera sees the car, the hull leans every frame, and the wheels copy the rotation of the
 * physical ones in the frames that the token grants. Skids and thrown-off wheels leave their
 * clean-up in one set, which disconnecting clears.
 */
#include "vehicles/view/WheeledVehicleView.h"

#include <algorithm>
#include "core/effects/EffectsSettings.h"
#include "engine/base/Format.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/physics/WheeledVehiclePhysicalModel.h"
#include "vehicles/view/FrameTokenizer.h"
#include "vehicles/view/LoosePart.h"
#include "vehicles/view/Skid.h"

namespace Vrumble {

DEFINE_TYPE(WheeledVehicleView, BASES(VehicleView) FIELDS(axleViews, fxContainer, fxAvgTime))

namespace {

/// The angle in radians from which on a wheel that slides sideways leaves a mark.
constexpr float SlipToSkid = 0.2f;

}  // namespace

// An axle may lack a side, and the gaps are dropped. An index into the result therefore tells
// neither the axle nor the side.
std::vector<Transform*> WheeledVehicleView::Wheels() const {
    std::vector<Transform*> wheels;
    for (const TwiceTransform& axle : axleViews) wheels.insert(wheels.end(), {axle.start.Get(), axle.end.Get()});
    std::erase(wheels, nullptr);
    return wheels;
}

Transform& WheeledVehicleView::FxContainer() {
    if (!fxContainer) fxContainer = GetTransform().Find(fxContainerName);
    if (!fxContainer) fxContainer = &GetTransform();
    return *fxContainer;
}

// Does nothing once there are axles, so both connecting and wrecking may call it. Sorting by part
// makes neighbours a pair: parts 0, 1 and 2 give the axles {0, 1} and {2, null}.
void WheeledVehicleView::MakeWheels() {
    if (!axleViews.empty()) return;
    std::vector<Shape*> wheels = TakeApart("wheel");
    std::ranges::sort(wheels, {}, [](const Shape* wheel) { return wheel->Part(); });
    for (std::size_t i = 0; i < wheels.size(); i += 2)
        axleViews.push_back(
            {&wheels[i]->GetTransform(), i + 1 < wheels.size() ? &wheels[i + 1]->GetTransform() : nullptr});
}

void WheeledVehicleView::Connect(VehiclePhysicalModel& value) {
    const PhysicalChassis* chassis = value.Chassis();
    if (!chassis)
        return Console::Error(Format("Types mismatch. Expected type: {0}, input type: {1}",
                                     TypeOf<WheeledVehiclePhysicalModel>().name, value.GetType().name));
    // Comes after the check, so a model that is refused leaves the present connection as it was.
    Disconnect();
    MakeWheels();
    FindSounds();
    model = &value;
    frameToken = FrameTokenizer::Instance().GetToken();
    if (chassis->IsValid()) MakeSkids(chassis->Axles().back());
}

void WheeledVehicleView::Disconnect() {
    model = nullptr;
    colorTrailDrawer.Dispose();
    connected.Clear();
}

void WheeledVehicleView::MakeSkids(const PhysicalAxle& axle) {
    const SceneObject* source = EffectsSettings::Current().SkidTemplate();
    if (!source) return;
    const auto make = [&] {
        auto* skid = Instantiate(*source, &FxContainer())->Get<Skid>();
        // The handle lets the clean-up run even when the skid was destroyed before it.
        connected.Add(Disposable([skid = Handle(skid)] {
            if (skid) skid->Release();
        }));
        return skid;
    };
    VehicleSystem::Axle<Skid> skidAxle;
    skidAxle.left = make();
    skidAxle.right = make();
    connected.Add(axle.Bind(skidAxle, SlipToSkid));
}

void WheeledVehicleView::OnCreateDamageEffects(const Body* wrecked) {
    MakeWheels();  // a parked car was never connected
    for (Shape* ram : TakeApart("ram")) CrashWheel(*ram, wrecked);
    for (Transform* wheel : Wheels())
        if (auto* shape = wheel->Owner().Get<Shape>()) CrashWheel(*shape, wrecked);
}

void WheeledVehicleView::CrashWheel(Shape& wheel, const Body* wrecked) {
    constexpr float Outwards = 3, Upwards = 4;  // m/s
    const Transform& place = wheel.GetTransform();
    // A wheel at x = -0.8 flies off to the left at 2.4 m/s; beyond 1 on either side it is 3 m/s.
    const Vector3 side = GetTransform().Right() * (std::clamp(place.LocalPosition().x, -1.f, 1.f) * Outwards);
    const Vector3 drive = wrecked ? wrecked->VelocityAt(place.Position()) : Vector3();
    connected.Add(LoosePart::ThrowOff(wheel, drive + side + Vector3::Up() * Upwards));
}

void WheeledVehicleView::SetColorSkid(Color color, float time) {
    constexpr float AboveRoad = 0.02f;  // m
    std::vector<Vector3> places;
    for (const Transform* wheel : Wheels()) {
        // The way through local space replaces only the height, so a band starts just above the
        // view's own base, however high the wheel's middle is.
        const Vector3 middle = GetTransform().ToLocal(wheel->Position());
        places.push_back(GetTransform().ToWorld({middle.x, AboveRoad, middle.z}));
    }
    colorTrailDrawer.Emit(FxContainer(), places, color, time, fxAvgTime);
}

void WheeledVehicleView::OnFrame() {
    // Comes before the return below, so that bands on the road go on while the car is out of
    // sight.
    colorTrailDrawer.Update();
    if (!model || !IsVisible()) return;
    Lean();
    if (FrameTokenizer::Instance().HaveAccessAtCurrentFrame(frameToken)) TurnWheels();
}

void WheeledVehicleView::TurnWheels() {
    const PhysicalChassis& chassis = *model->Chassis();
    if (!chassis.IsValid()) return;
    // With three axles in view and two in the chassis, they follow the physical axles 0, 1 and 1.
    for (std::size_t i = 0; i < axleViews.size(); ++i) {
        // What has more wheels than it stands on turns the others with the last.
        const PhysicalAxle& axle = chassis.Axles()[std::min(i, chassis.Axles().size() - 1)];
        if (axleViews[i].start) axleViews[i].start->SetRotation(axle.left->WorldPose().rotation);
        if (axleViews[i].end) axleViews[i].end->SetRotation(axle.right->WorldPose().rotation);
    }
}

}  // namespace Vrumble
