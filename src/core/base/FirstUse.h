#pragma once

namespace Vrumble {

/// One object for the whole process, made when it is first asked for. It is published before it is filled: what the
/// filling runs may ask for it too, and finds it as it is by then. When the filling fails, the next use tries again.
///
///     Settings& Settings::Current() {
///         static constinit FirstUse<Settings> current;
///         return current.Get([](Settings& settings) { SaveLoader::TryLoad(settings); });
///     }
template <class T>
class FirstUse {
public:
    template <class Fill>
    T& Get(Fill&& fill) {
        if (object) return *object;
        object = new T();  // never deleted: others use it up to the very end
        T& made = *object;
        try {
            fill(made);
        } catch (...) {
            object = nullptr;
            throw;
        }
        return made;
    }

private:
    T* object = nullptr;
};

}  // namespace Vrumble
