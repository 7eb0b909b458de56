#pragma once

#include <string>

namespace Vrumble {

/// Where each hazard stands.
struct HazardSector {
    enum class Effect { Hurts, Slows, Lifts, Wrecks };

    std::string hazard;
    std::string sector;  ///< below "Prefabs/Sectors/"
    float lane;          ///< m east of the sector's middle: driving north there leads through it
    Effect effect;
};

inline const HazardSector hazardSectors[] = {
    {"Turret", "Downtown/Checkpoint", 0, HazardSector::Effect::Hurts},
    {"Cannon", "Suburb/Cannon Green", 0, HazardSector::Effect::Hurts},
    {"Fireworks", "Suburb/Firework Stall", 2, HazardSector::Effect::Hurts},
    {"PowderKeg", "Suburb/Powder Bend", -1.5f, HazardSector::Effect::Hurts},
    {"Acid", "Suburb/Leaky Drums", 2, HazardSector::Effect::Hurts},
    {"Spikes", "Downtown/Spike Junction", -3, HazardSector::Effect::Hurts},
    {"FuelSpill", "Downtown/Filling Station", 1.4f, HazardSector::Effect::Slows},
    {"Fan", "Downtown/Air Shaft", 0, HazardSector::Effect::Lifts},
    {"Gate", "Downtown/Toll Gate", 2.6f, HazardSector::Effect::Wrecks},
};

}  // namespace Vrumble
