#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/localization/ILocalizable.h"
#include "engine/events/Disposable.h"
#include "engine/types/Reflect.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

class DamageSource;
class SimpleVehicleTargeter;
class VehicleController;

/// Whether names and chance lead to a powerup, or only its class does.
enum class PowerupAccess { ByNameAndChance, ByClassOnly };

/// Something that helps for a while, or changes something at once. Whoever grants one makes it and activates it; it
/// then lasts by itself. At the latest it ends with the scene.
/// The template "Prefabs/Powerups/Start/" + its class name is heard and seen on the car when it starts.
///
///     Powerup::Create<Ghost>()->Activate("revive");
///
/// Who has a `PowerupRegistration` can be had by name and by chance, too.
class Powerup : public ILocalizable, public IShowable, public std::enable_shared_from_this<Powerup> {
    DECLARE_RECORD(Powerup)
public:
    using Pointer = std::shared_ptr<Powerup>;

    /// What the player sees of it.
    enum class GUIType { None, TextOnly, TextAndIcon };

    struct ActivateOptions {
        ActivateOptions() = default;
        ActivateOptions(std::string source) : source(std::move(source)) {}
        ActivateOptions(const char* source) : source(source) {}
        ActivateOptions(float duration) : duration(duration) {}
        static ActivateOptions FromSourceName(std::string source) { return source; }
        static ActivateOptions FromDuration(float seconds) { return seconds; }

        std::string source;  ///< where it came from, for analytics
        GUIType gui = GUIType::TextAndIcon;
        std::optional<float> duration;  ///< seconds, in place of its own
    };

    // ---- Creation

    template <class T>
    static std::shared_ptr<T> Create() {
        return std::make_shared<T>();
    }
    /// Null, and an error in the console, for a class that is no registered powerup.
    static Pointer Create(const TypeInfo& type);
    /// Makes a powerup by its class name. A name that can't be had gives a random one, and an error in the console.
    static Pointer Create(const std::string& typeName);
    /// Raises ArgumentError when the ride's mode allows none.
    static Pointer CreateRandomAvailable();
    /// The name of a powerup that chance has chosen.
    static std::string GetRandomAvailableType();
    /// Keeps chance from choosing the powerup in rides of that mode.
    static void ExcludeFromGamemode(const TypeInfo& mode, const std::string& typeName);
    static bool IsGamemodeExcluded(const std::string& typeName);
    /// Whether the powerup can only be made by its class, and neither by name nor by chance.
    static bool IsExcluded(const TypeInfo& type);
    /// The names of all that can be had by name, sorted.
    static std::vector<std::string> GetTypeNames();

    /// Seconds; 0 for one that acts at once.
    virtual float Duration() const = 0;
    virtual void SetDuration(float) {}
    bool Instant() const { return Duration() == 0; }

    /// Names the car that gets it, in place of the player's. False for one that acts on the world, or has a car
    /// already.
    bool TrySetTarget(VehicleController& car);
    /// The car that it acts on: the player's unless another was named. Null for one that acts on the world.
    VehicleController* Target();
    /// Whether the powerup acts on the world or on the player's car, and not on another one.
    bool IsPlayerOwning();

    /// Does nothing when no ride is playing. A powerup of the player's ends the earlier one of its class.
    void Activate(const ActivateOptions& options);
    /// Starts the effect without showing a notice.
    void Activate();
    /// Ends it now. Harmless on one that doesn't run.
    void Dispose();

    virtual const TypeInfo& GetType() const = 0;
    std::string TypeName() const { return std::string(GetType().name); }
    std::string TextKey() const override { return "Powerup.title." + TypeName(); }
    std::string Info() const override { return GetLocalized(); }
    Sprite* GetIcon() const override;
    /// A name for developers, in the device's language. Players see `Info`.
    virtual std::string GetTitle() const { return Info(); }
    static bool IsRussian();

    /// Tells the player its name, and its time unless it acts at once.
    void ShowGUI();
    /// Shows its icon, and its time unless it acts at once.
    void ShowGUIWithIcon();

    /// The damage source for powerups that wreck cars.
    DamageSource ToDamageSource() const;

    // The start powerup: developers get it with every car.

    static Pointer StartPowerup();
    static const ActivateOptions& StartPowerupOptions();
    static void SetStartPowerup(Pointer powerup, const ActivateOptions& options = "start");
    /// The powerup starts in the next frame. False when there is none.
    static bool TryActivateStartPowerup();
    /// The keys 1 to 8 activate the first eight of `GetTypeNames`, and with Control those from the tenth on.
    static void ProcessDebugInput();

protected:
    Powerup() = default;

    virtual void OnStart() {}
    /// Called once for each start, also when that has failed.
    virtual void OnEnd() {}
    /// The target car, by default the player's. Null for powerups that act on the world.
    virtual SimpleVehicleTargeter* Targeter() { return nullptr; }

private:
    template <class T>
    friend struct PowerupRegistration;
    static void Register(const TypeInfo& type, Pointer (*create)(), PowerupAccess access);

    void EndEarlierOne();
    void AwaitEnd();
    void ShowStartEffect();

    DisposableSet cancelation;
    bool isRunning = false;
    std::string source;
};

/// Stands beside the type table of a powerup.
template <class T>
struct PowerupRegistration {
    explicit PowerupRegistration(PowerupAccess access = PowerupAccess::ByNameAndChance) {
        Powerup::Register(
            TypeOf<T>(), []() -> Powerup::Pointer { return std::make_shared<T>(); }, access);
    }
};

}  // namespace Vrumble
