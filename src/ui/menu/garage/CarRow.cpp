/*
 * Keeps the garage's holders in a list and lays them out as a ring around an anchor. Both a direct
 * shift and the glide of MoveTo place them through SetHoldersPosition. One glide and one spin can
 * run at a time, since starting either clears the one before.
 */
#include "ui/menu/garage/CarRow.h"

#include <algorithm>

#include "engine/events/Streams.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble {

void CarRow::Add(ShowroomCar& car) {
    instances.push_back(&car);
}

ShowroomCar& CarRow::operator[](int index) const {
    // An index outside the row throws, so wrap it with Loop first.
    return *instances.at(index).operator->();
}

void CarRow::Sort(Order order) {
    // A glide holds an index, which could mean another car once the order changes.
    StopMoving();
    std::ranges::stable_sort(instances,
                             [order](const auto& a, const auto& b) { return order(a->Car(), b->Car()) < 0; });
}

int CarRow::IndexOf(const std::function<bool(const ShowroomCar&)>& fits) const {
    for (int i = 0; i < Count(); ++i)
        if (fits((*this)[i])) return i;
    return -1;
}

int CarRow::IndexOf(const std::string& modelName) const {
    return IndexOf([&](const ShowroomCar& car) { return car.ModelName() == modelName; });
}

int CarRow::Distance(int anchor, int index) const {
    // With 6 cars half is 3: from anchor 0, index 5 is 5 places away, more than 3, so it becomes
    // -1.
    const int half = (Count() + 1) / 2;
    const int distance = index - anchor;
    return distance > half ? distance - Count() : distance < -half ? distance + Count() : distance;
}

void CarRow::SetHoldersPosition(int anchor, Vector3 position) const {
    for (int i = 0; i < Count(); ++i) {
        instances[i]->GetTransform().SetPosition(position - step * float(Distance(anchor, i)));
        instances[i]->Recentre();
    }
}

void CarRow::MoveTo(int index, float seconds) {
    StopMoving();
    glide.Add(Streams::EveryFrame().Subscribe([this, index, seconds, passed = 0.f](Unit) mutable {
        passed += Time::Delta();
        const float share = passed < seconds ? passed / seconds : 1;
        // Shrinks what is left of the way, not the whole of it, so the pace drops towards the end.
        // At share 1 the factor is 0 and the holder lands exactly on the origin.
        SetHoldersPosition(index, instances[index]->GetTransform().Position() * (1 - share));
        if (share == 1) StopMoving();
    }));
}

void CarRow::Spin(ShowroomCar& car, float speed) {
    constexpr float CosineOfHalfADegree = 0.9999619f;
    StopSpinning();
    rotor.Add(Streams::EveryFrame().Subscribe([car = Handle(&car), speed](Unit) {
        if (!car) return;
        Transform& holder = car->GetTransform();
        // The factor is not a unit quaternion, so the product is normalized to keep its length
        // from drifting. At speed 0.5 and 0.02 seconds a frame, half the angle is about 0.01, a
        // turn of 0.02 radians.
        holder.SetRotation(
            (holder.Rotation() * Quaternion(0, speed * Time::Delta(), 0, CosineOfHalfADegree)).Normalized());
        car->Recentre();
    }));
}

}  // namespace Vrumble
