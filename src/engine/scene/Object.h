#pragma once

#include <cstdint>
#include <string>

#include "engine/types/Reflect.h"

namespace Engine {

/// Tells one object from every other that this process ever makes; 0 is nobody. Maps keyed by an object use it.
using ObjectId = std::uint64_t;

/// What scenes, scene objects, components and assets share: a type, a name, and a life that handles can follow.
/// An object that was destroyed keeps its memory until the frame ends, so a hook may destroy its own object.
class Object {
public:
    DECLARE_RECORD(Object)

    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    virtual const TypeInfo& GetType() const = 0;
    /// A component has the name of its scene object.
    virtual const std::string& Name() const = 0;
    virtual void SetName(std::string name) = 0;

    ObjectId Id() const { return id; }
    /// True from the moment its last hook has run; the handles are empty from then on.
    bool IsDestroyed() const { return id == 0; }

protected:
    Object();

    /// Empties every handle to this object.
    void Expire();

private:
    friend class Lifecycle;

    ObjectId id;
};

}  // namespace Engine
