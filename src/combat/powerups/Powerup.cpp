/*
 * Makes powerups by class, name or chance, and runs each from activation to its end. Activate
 * checks the target, ends what has to give way, calls OnStart and then waits for a timer or the
 * end of the scene, both of which lead to Dispose and so to OnEnd. The creators, the exclusions by
 * mode, the player's running powerups and the start powerup share one State.
 */
#include "combat/powerups/Powerup.h"

#include <map>
#include <set>

#include "app/analytics/Events.h"
#include "app/ride/RideState.h"
#include "combat/DebugKeys.h"
#include "core/collections/RandomItem.h"
#include "core/commands/GlobalCommands.h"
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/settings/ResourceLoader.h"
#include "core/values/StringExtensions.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/platform/Device.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/SimpleVehicleTargeter.h"

namespace Vrumble {

DEFINE_TYPE(Powerup)

namespace {

struct State {
    std::map<std::string, Powerup::Pointer (*)()> creators;  ///< by name
    std::map<const TypeInfo*, Powerup::Pointer (*)()> creatorsByClass;
    std::set<std::pair<const TypeInfo*, std::string>> gamemodeExcluded;
    // Weak pointers, so that this table doesn't keep a finished powerup alive.
    std::map<const TypeInfo*, std::weak_ptr<Powerup>> running;  ///< the player's
    Powerup::Pointer start;
    Powerup::ActivateOptions startOptions;
};

// Registrations are static objects in several source files, and the order in which those are built
// isn't fixed. Making the state on the first call has it ready for whichever comes first.
State& GetState() {
    static FirstUse<State> state;
    return state;
}

}  // namespace

void Powerup::Register(const TypeInfo& type, Pointer (*create)(), PowerupAccess access) {
    GetState().creatorsByClass.emplace(&type, create);
    if (access == PowerupAccess::ByNameAndChance) GetState().creators.emplace(type.name, create);
}

std::vector<std::string> Powerup::GetTypeNames() {
    std::vector<std::string> names;
    for (const auto& [name, create] : GetState().creators) names.push_back(name);
    return names;
}

Powerup::Pointer Powerup::Create(const TypeInfo& type) {
    const auto& creators = GetState().creatorsByClass;
    if (const auto found = creators.find(&type); found != creators.end()) return found->second();
    Console::Error("failed attempt to create powerup from type " + std::string(type.name));
    return nullptr;
}

Powerup::Pointer Powerup::Create(const std::string& typeName) {
    const auto& creators = GetState().creators;
    const auto found = creators.find(typeName);
    if (found != creators.end()) return found->second();
    Console::Exception(ArgumentError(
        typeName.empty()
            ? "Что-то пошло нет так: не задано имя powerup-типа!"
            : "Что-то пошло нет так: произошла попытка получить powerup с несуществующим типом " + typeName));
    if (typeName.empty()) return CreateRandomAvailable();
    const std::vector<std::string> names = GetTypeNames();
    // The drawn name comes from the creators themselves, so this call finds it and goes no deeper.
    return Create(GetRandomItem(names));
}

Powerup::Pointer Powerup::CreateRandomAvailable() {
    return Create(GetRandomAvailableType());
}

std::string Powerup::GetRandomAvailableType() {
    const std::vector<std::string> names = GetTypeNames();
    return GetRandomItem(names, [](const std::string& name) { return !IsGamemodeExcluded(name); });
}

void Powerup::ExcludeFromGamemode(const TypeInfo& mode, const std::string& typeName) {
    GetState().gamemodeExcluded.emplace(&mode, typeName);
}

bool Powerup::IsExcluded(const TypeInfo& type) {
    // PhysicalImmunity, registered as ByClassOnly, is in the first map but not in the second,
    // which gives true. A class that was never registered gives false.
    return GetState().creatorsByClass.contains(&type) && !GetState().creators.contains(std::string(type.name));
}

bool Powerup::IsGamemodeExcluded(const std::string& typeName) {
    const Asset* mode = RideState::Current().mode;
    // Without a mode nothing is excluded.
    return mode && GetState().gamemodeExcluded.contains({&mode->GetType(), typeName});
}

bool Powerup::TrySetTarget(VehicleController& car) {
    return Targeter() && Targeter()->TrySetTarget(&car);
}

VehicleController* Powerup::Target() {
    if (!Targeter()) return nullptr;
    // Car() in CarPowerup only reads the targeter. Activate therefore comes through here before
    // OnStart, so that the player's car is filled in when no other was named.
    Targeter()->TrySetPlayerAsTarget();
    return Targeter()->Target();
}

bool Powerup::IsPlayerOwning() {
    return !Targeter() || CarExtensions::IsPlayerControlled(Target());
}

void Powerup::Activate(const ActivateOptions& options) {
    if (!RideState::Current().isPlaying) {
        Console::Log("Powerup ignored: no ride is playing");
        return;
    }
    source = options.source;
    // Has to come before Activate, which reads Duration() to set the timer.
    if (options.duration) SetDuration(*options.duration);
    Activate();
    if (options.gui == GUIType::TextAndIcon) ShowGUIWithIcon();
    if (options.gui == GUIType::TextOnly) ShowGUI();
}

void Powerup::Activate() {
    // Keeps the object alive while Dispose clears subscriptions that may be its last owners. It
    // also means that a powerup must be held by a shared_ptr; on any other, shared_from_this
    // throws.
    const Pointer self = shared_from_this();
    // An object that still runs is ended first, so that each OnStart is paired with its own OnEnd.
    Dispose();
    if (Targeter() && !CarExtensions::IsInGame(Target())) return;
    if (IsPlayerOwning()) {
        EndEarlierOne();
        EventParams event = EVENT::MODE::POWERUP(TypeName());
        if (IsValueValid(source)) event.Param("source", source);
        event.Log();
    }

    // Set before OnStart, so that a Dispose from inside it takes effect, as in PhysicalImmunity.
    // The start effect and the timer are then skipped.
    isRunning = true;
    try {
        OnStart();
    } catch (...) {
        // A failed start may have changed something already, so it gets its end like any other: at
        // once for an instant powerup, otherwise by timer or with the scene.
        AwaitEnd();
        throw;
    }
    if (isRunning) ShowStartEffect();
    AwaitEnd();
}

void Powerup::AwaitEnd() {
    if (Instant()) Dispose();
    if (!isRunning) return;
    // The callback owns the powerup, so whoever activated it may drop its pointer at once.
    const auto end = [self = shared_from_this()](Unit) { self->Dispose(); };
    cancelation.Add(Streams::Timer(Duration()).Subscribe(end));
    cancelation.Add(SceneLifetimeObject::Current().ObserveDestroying().Subscribe(end));
}

void Powerup::ShowStartEffect() {
    const VehicleController* car = Targeter() ? Targeter()->Target() : VehicleRegistry::CurrentPlayer();
    const SceneObject* effect = ResourceLoader::LoadTemplate("Powerups/Start/" + TypeName());
    if (!car || !effect) return;
    const SceneObject& started = *Instantiate(*effect, &car->GetTransform());
    // A burst that doesn't know the car's speed stays behind.
    if (const Body* body = car->GetBody()) Particles::Restart(started, body->Velocity());
}

void Powerup::EndEarlierOne() {
    if (Instant()) return;
    std::weak_ptr<Powerup>& place = GetState().running[&GetType()];
    // The new one takes the place before the earlier one ends. If a second Ghost of 7 s starts 3 s
    // after the first, the first ends at 3 s and the second runs until 10 s; the times don't add
    // up.
    const Pointer earlier = std::exchange(place, weak_from_this()).lock();
    if (earlier) earlier->Dispose();
}

void Powerup::Dispose() {
    // Tests and clears the flag in one step. Whichever of the timer, the scene's end or a direct
    // call comes second finds it false, so OnEnd runs once for each start.
    if (!std::exchange(isRunning, false)) return;
    const Pointer self = shared_from_this();  // the timer may have kept it alive
    cancelation.Clear();
    OnEnd();
}

Sprite* Powerup::GetIcon() const {
    return ResourceLoader::LoadSprite("Icons/Powerups/" + TypeName());
}

bool Powerup::IsRussian() {
    return Device::Current().language == SystemLanguage::Russian;
}

void Powerup::ShowGUI() {
    if (Instant()) {
        GlobalCommands::ShowNotice().Execute(Info() + "!");
    } else {
        GlobalCommands::ShowTimer().Execute(Duration(), Info() + "!");
    }
}
void Powerup::ShowGUIWithIcon() {
    if (Instant()) {
        GlobalCommands::ShowItem().Execute(*this);
    } else {
        GlobalCommands::ShowTimedItem().Execute(*this, Duration());
    }
}

DamageSource Powerup::ToDamageSource() const {
    return DamageSource::FromType(GetType());
}

Powerup::Pointer Powerup::StartPowerup() {
    return GetState().start;
}
const Powerup::ActivateOptions& Powerup::StartPowerupOptions() {
    return GetState().startOptions;
}

void Powerup::SetStartPowerup(Pointer powerup, const ActivateOptions& options) {
    GetState().start = std::move(powerup);
    GetState().startOptions = options;
}

bool Powerup::TryActivateStartPowerup() {
    // The stored powerup is never activated itself; it only tells which class to make.
    if (!GetState().start) return false;
    // A new one each time: the last one keeps to its car, also when that is a wreck.
    Streams::NextFrame()
        .Subscribe([powerup = Create(GetState().start->GetType()), options = GetState().startOptions](Unit) {
            powerup->Activate(options);
        })
        .KeepForever();
    return true;
}

void Powerup::ProcessDebugInput() {
    const std::vector<std::string> names = GetTypeNames();
    const std::optional<std::size_t> index = DebugKeys::ChosenIndex();
    // The names come sorted from a map, so registering another powerup can move the later ones to
    // other keys. An index beyond the list does nothing.
    if (index && *index < names.size()) Create(names[*index])->Activate("cheat key");
}

}  // namespace Vrumble
