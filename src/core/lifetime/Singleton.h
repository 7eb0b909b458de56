#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Base of a plain class T of which the program keeps one object, made when it is first asked for.
template <class T>
class Singleton {
public:
    virtual ~Singleton() = default;

    static T& Instance() {
        if (instance) return *instance;
        T* fresh = instance = new T();  // what GetInstance runs may ask for the instance, too
        try {
            instance = static_cast<Singleton*>(fresh)->GetInstance();
        } catch (...) {
            instance = nullptr;
            delete fresh;
            throw;
        }
        if (instance != fresh) delete fresh;
        return *instance;
    }

protected:
    /// Asked once, of a new T: which object to keep for good, itself or another.
    virtual T* GetInstance() = 0;

private:
    inline static T* instance = nullptr;
};

}  // namespace Vrumble
