#pragma once

#include <memory>

#include "carlogic/engines/IEngine.h"
#include "carlogic/engines/OldEngineStats.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Gives the old controller beside it another engine than its own.
class EngineHolder : public Component {
    DECLARE_TYPE(EngineHolder)
public:
    /// Makes a new engine for the car to keep.
    virtual std::unique_ptr<IEngine> GetEngine() const = 0;
};

/// The engine of the two-axle cars.
class EngineHolder_Old final : public EngineHolder {
    DECLARE_TYPE(EngineHolder_Old)
public:
    std::unique_ptr<IEngine> GetEngine() const override;

private:
    OldEngineStats engine;
};

}  // namespace Vrumble
