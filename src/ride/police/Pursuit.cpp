/*
 * Keeps the earned pursuit points in one global and adds the points for ride time only when the
 * total is asked for.
 */
#include "ride/police/Pursuit.h"

#include <algorithm>

#include "engine/base/FirstUse.h"
#include "ride/GameMode.h"

namespace Vrumble {
namespace {

float gained = 0;

}  // namespace

float Pursuit::Points() {
    return gained;
}

float Pursuit::TotalPoints() {
    return gained + kPointsPerSecond * float(GameMode::TimeSinceStart());
}

void Pursuit::GainPoints(float points) {
    // Added before the event is raised, so listeners already see the new total.
    gained += points;
    OnPointsGained().Raise();
}

Event<>& Pursuit::OnPointsGained() {
    static FirstUse<Event<>> pointsGained;
    return pointsGained;
}

void Pursuit::ResetPoints() {
    gained = 0;
}

int Pursuit::GetRank(float points) {
    return std::min(MaxRankEver, int(points) / kPointsPerRank);
}

float Pursuit::GetRankProgress(float points) {
    // 250 points are rank 2 and progress 0.5; 650 points stay at rank 5 and give 1.5.
    return points / kPointsPerRank - float(GetRank(points));
}

}  // namespace Vrumble
