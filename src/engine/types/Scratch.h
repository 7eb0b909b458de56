#pragma once

#include <new>

#include "engine/base/Error.h"
#include "engine/types/TypeInfo.h"

namespace Engine {

/// A value of a type known only at run time, for as long as a scope lasts.
class Scratch {
public:
    explicit Scratch(const TypeInfo& type) : type(type) {
        if (!type.construct) throw NotSupportedError("a " + std::string(type.name) + " can't be made by itself");
        memory = ::operator new(type.size);
        try {
            type.construct(memory);
        } catch (...) {
            ::operator delete(memory);
            throw;
        }
    }
    Scratch(const Scratch&) = delete;
    Scratch& operator=(const Scratch&) = delete;
    ~Scratch() {
        type.destroy(memory);
        ::operator delete(memory);
    }

    const TypeInfo& Type() const { return type; }
    void* Get() const { return memory; }

private:
    const TypeInfo& type;
    void* memory = nullptr;
};

}  // namespace Engine
