#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class PlayableArcadeCarAsset;
class ShowroomCar;

/// The holders of the garage as one looping row. The centre spot is the world's origin.
class CarRow {
public:
    /// Below, at or above 0.
    using Order = int (*)(const PlayableArcadeCarAsset&, const PlayableArcadeCarAsset&);

    /// `step` leads from a car to the one before it.
    void SetStep(Vector3 value) { step = value; }
    void Add(ShowroomCar& car);
    /// The holders stay where they are until the row is placed again.
    void Sort(Order order);

    int Count() const { return int(instances.size()); }
    ShowroomCar& operator[](int index) const;
    /// Makes an index of any number: -1 is the last car.
    int Loop(int index) const { return instances.empty() ? index : (index % Count() + Count()) % Count(); }
    /// The index of the first car that fits; -1 when none does.
    int IndexOf(const std::function<bool(const ShowroomCar&)>& fits) const;
    int IndexOf(const std::string& modelName) const;

    /// Puts one holder there, and the others on both sides of it.
    void SetHoldersPosition(int anchor, Vector3 position) const;
    /// Moves the row so that the holder `anchor` stands that many places past the centre spot.
    void Shift(int anchor, float places) const { SetHoldersPosition(anchor, step * places); }
    /// Brings that holder to the centre spot in so many seconds, slower as it closes in.
    void MoveTo(int index, float seconds);
    void StopMoving() { glide.Clear(); }

    /// Turns that holder, by about twice `speed` radians a second, until another one spins.
    void Spin(ShowroomCar& car, float speed);
    void StopSpinning() { rotor.Clear(); }

private:
    /// Places from the anchor, the short way round.
    int Distance(int anchor, int index) const;

    std::vector<Handle<ShowroomCar>> instances;
    Vector3 step;
    DisposableSet glide;
    DisposableSet rotor;
};

}  // namespace Vrumble
