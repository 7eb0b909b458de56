#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Base of the settings assets, which designers write in `resources/Settings/`. One that the whole game shares names
/// itself as the argument and is then read through `Current()`:
///
///     class FuelSettings : public ScriptableSettings<FuelSettings> {
///         REFLECT_CLASS(FuelSettings, BASES(ScriptableSettings<FuelSettings>) FIELDS(capacity))
template <class TSettings = void>
class ScriptableSettings;

/// What all settings have in common.
template <>
class ScriptableSettings<void> : public Asset {
public:
    DECLARE_TYPE(ScriptableSettings)

    /// Prepares what the fields are looked up by. Runs at each `LoadOrCreate`. The base only notes it in the console.
    virtual void OnLoad();

    /// The asset of that name under "Settings/", else a new one of that name with every field at its default.
    template <class T>
    static T& LoadOrCreate(const std::string& name) {
        T& settings = FindOrCreate<T>(name);
        settings.OnLoad();
        return settings;
    }
    /// The one named after its type.
    template <class T>
    static T& LoadOrCreate() {
        return LoadOrCreate<T>(std::string(TypeOf<T>().name));
    }

protected:
    ScriptableSettings() = default;

    template <class T>
    static T& FindOrCreate(const std::string& name) {
        T* settings = Assets::Load<T>("Settings/" + name);
        return settings ? *settings : *Assets::Create<T>(name);
    }
};

/// Settings with one shared instance.
template <class TSettings>
class ScriptableSettings : public ScriptableSettings<> {
    REFLECT_CLASS(ScriptableSettings, BASES(ScriptableSettings<>) FIELDS(overridingInstance))

public:
    /// The shared instance, loaded on first use: the asset named after the type, or the last in the chain of those
    /// that override it. Later overrides change nothing.
    static TSettings& Current() {
        if (TSettings* known = current) return *known;
        TSettings& loaded = FindOrCreate<TSettings>(std::string(TypeOf<TSettings>().name));
        current = &loaded;  // what it does on loading may ask for the shared instance
        try {
            loaded.OnLoad();
        } catch (...) {
            current = nullptr;
            throw;
        }
        current = &LastOverriding(loaded);
        return *current;
    }

    static TSettings& LoadOrCreate() { return ScriptableSettings<>::LoadOrCreate<TSettings>(); }
    // Variants for two kinds of player. They never become the shared instance.
    static TSettings& LoadOrCreate_DevSettings() { return LoadVariant("Dev/"); }
    static TSettings& LoadOrCreate_ProSettings() { return LoadVariant("Pro/"); }

    /// The other one takes this one's place when `Current` is first used.
    void OverrideCurrent(TSettings* instance) { overridingInstance = instance; }

protected:
    ScriptableSettings() = default;

private:
    static TSettings& LoadVariant(const std::string& folder) {
        return ScriptableSettings<>::LoadOrCreate<TSettings>(folder + std::string(TypeOf<TSettings>().name));
    }

    /// A chain that runs in a circle ends before it would reach one of them a second time.
    static TSettings& LastOverriding(TSettings& first) {
        std::vector<TSettings*> reached;
        TSettings* last = &first;
        while (TSettings* next = last->overridingInstance) {
            if (std::find(reached.begin(), reached.end(), next) != reached.end()) break;
            reached.push_back(next);
            last = next;
        }
        return *last;
    }

    inline static Handle<TSettings> current;

    Handle<TSettings> overridingInstance;
};

}  // namespace Vrumble
