#pragma once

#include "engine/scene/Handle.h"

namespace Engine {

class Collider;

/// A component that hears what enters a trigger, or which triggers it enters itself. It sits on the object of
/// either collider or on that of its body, may be disabled, and may do anything to anybody.
class ITriggerReceiver {
public:
    virtual ~ITriggerReceiver() = default;

    virtual void OnTriggerEnter(Collider& /*other*/) {}
    /// Called in every step after the one of the entry, unless both are at rest.
    virtual void OnTriggerStay(Collider& /*other*/) {}
    /// The handle is empty when the other one was destroyed; its id still tells which it was.
    virtual void OnTriggerExit(Handle<Collider> /*other*/) {}
};

}  // namespace Engine
