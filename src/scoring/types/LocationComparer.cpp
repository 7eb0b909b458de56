/*
 * Provides the orders in which kinds of score are sorted for opened and for locked locations. Both
 * combine the same partial comparisons through `Either`, in different sequence. The base keeps the
 * kinds that the current mission's quests ask for and replaces them whenever a mission is
 * assigned, so results can change between sorts.
 */
#include "scoring/types/LocationComparer.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble::ScoreSystem {
namespace {

using Comparer = ScoreType::LocationComparer;

/// The first difference counts.
int Either(int first, int second) {
    return first != 0 ? first : second;
}

class OpenedLocationComparer final : public Comparer {
public:
    int Compare(const ScoreType& x, const ScoreType& y) const override {
        return Either(CompareByActuality(x, y), CommonCompare(x, y));
    }
};

class LockedLocationComparer final : public Comparer {
public:
    int Compare(const ScoreType& x, const ScoreType& y) const override {
        // Names aren't consulted here, so kinds that tie on both counts compare as 0.
        return Either(CompareByUnique(x, y), CompareByActuality(x, y));
    }
};

}  // namespace

std::unique_ptr<Comparer> Comparer::CreateForOpenedLocation() {
    return std::make_unique<OpenedLocationComparer>();
}
std::unique_ptr<Comparer> Comparer::CreateForLockedLocation() {
    return std::make_unique<LockedLocationComparer>();
}

Comparer::LocationComparer() {
    // The event only reports later missions, so the present one is read first. The handler
    // captures `this`; `listening` holds the subscription for that reason.
    AssignCurrentMission(MissionController::CurrentMission());
    listening.Add(
        MissionController::MissionAssigned().Subscribe([this](Mission& mission) { AssignCurrentMission(mission); }));
}

void Comparer::AssignCurrentMission(const Mission& mission) {
    wanted.clear();
    for (const Quest& quest : mission.Quests)
        if (quest.IsValid()) wanted.push_back(quest.Type());
}

bool Comparer::IsWanted(const ScoreType& type) const {
    // Compares kinds, not pointers, so equal names count once `namesDecide` is set.
    return std::ranges::any_of(wanted, [&](const ScoreType* candidate) { return *candidate == type; });
}

int Comparer::CompareByActuality(const ScoreType& x, const ScoreType& y) const {
    // 1 when only x is wanted, which puts it behind y.
    return IsWanted(x) - IsWanted(y);
}
int Comparer::CompareByUnique(const ScoreType& x, const ScoreType& y) {
    // Cast before subtracting, as unsigned sizes would wrap: 2 and 5 locations give -3.
    return int(x.LocationNames.size()) - int(y.LocationNames.size());
}
int Comparer::CompareByName(const ScoreType& x, const ScoreType& y) {
    const auto order = CompareNames(x.Name(), y.Name());
    return order < 0 ? -1 : order > 0;
}
int Comparer::CommonCompare(const ScoreType& x, const ScoreType& y) {
    return Either(CompareByUnique(x, y), CompareByName(x, y));
}

}  // namespace Vrumble::ScoreSystem
