/*
 * Copies an engine's top speed and its three curves into plain records and back. Each curve passes
 * through `CurvedValueConfig`, which keeps its peak apart from its points.
 */
#include "carlogic/configs/OldEngineConfig.h"

#include "carlogic/engines/OldEngineStats.h"
#include "engine/math/AnimationCurve.h"
#include "vehicles/driving/CurvedValue.h"

namespace Vrumble {

DEFINE_TYPE(CurveConfig, FIELDS(keyframes))
DEFINE_TYPE(CurvedValueConfig, FIELDS(maxValue, curve))
DEFINE_TYPE(OldEngineConfig, FIELDS(maxSpeed, torque, boost, turn))

CurvedValueConfig CurvedValueConfig::Capture(const CurvedValue& value) {
    CurvedValueConfig config{value.maxValue, {}};
    for (const CurveKey& key : value.curve.Keys()) config.curve.keyframes.push_back({key.time, key.value});
    return config;
}

void CurvedValueConfig::Apply(CurvedValue& value) const {
    value.maxValue = maxValue;
    // The old keys have to go first, or they would remain among the new ones. A configuration
    // without keyframes therefore leaves the curve empty.
    value.curve.SetKeys({});
    for (const Vector2 key : curve.keyframes) value.curve.Add(key.x, key.y);
}

OldEngineConfig OldEngineConfig::Capture(const OldEngineStats& engine) {
    // The three curves have the same type, so swapping two of them here or in the record would
    // still compile and mix up their values.
    return {engine.maxSpeed, CurvedValueConfig::Capture(engine.torqueCurve),
            CurvedValueConfig::Capture(engine.boostCurve), CurvedValueConfig::Capture(engine.turnCurve)};
}

void OldEngineConfig::Apply(OldEngineStats& engine) const {
    engine.maxSpeed = maxSpeed;
    torque.Apply(engine.torqueCurve);
    boost.Apply(engine.boostCurve);
    turn.Apply(engine.turnCurve);
}

}  // namespace Vrumble
