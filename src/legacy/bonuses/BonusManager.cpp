/*
 * Puts pickups on the road ahead of the player while the game runs, and carries out a bonus when a
 * pickup hands its type to `ActivateBonus`. Outside the tutorial `OnFrame` starts a chain of
 * delayed calls in which `SpawnBonus` schedules its own successor; the tutorial gets a single
 * pickup through `SpawnBonusTutorial`. `ActivateBonus` first tells the subscribers of `Activated`,
 * then applies the effect to the player's car or to the others. In the tutorial the `KillAll`
 * effect also sets the end of the game in motion.
 */
#include "legacy/bonuses/BonusManager.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Shape.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DelayedCalls.h"
#include "legacy/Controller.h"
#include "legacy/cars/Car_old.h"
#include "legacy/language/LanguageManager.h"

namespace Vrumble::Legacy::PowerupSystem {

// The names under CALLS are also the strings given to `DelayedCalls` below, so a rename has to
// change both.
DEFINE_TYPE(BonusManager,
            BASES(Component) FIELDS(bonusTemplate, spawnTime, killAllTemplate, speedUpTemplate, shieldMaterial,
                                    oilTemplate) CALLS(SpawnBonus, SpawnBonusTutorial, EndTutorial))

namespace {

// One length for the effect on the car, the shield around it and the bar on the screen, so that
// they run out together.
constexpr float BonusSeconds = 7;

constinit Handle<BonusManager> loadedBonusManager;

// A point on the line the car is heading along, at a random whole distance, so a turning player
// may still miss it.
Vector3 AheadOf(const Car_old& player) {
    const Transform& place = player.GetTransform();
    return place.Position() + place.Forward() * float(Random::Shared().Integer(25, 35));
}

}  // namespace

BonusManager* BonusManager::Instance() {
    return loadedBonusManager;
}

void BonusManager::OnCreate() {
    loadedBonusManager = this;
}

std::string BonusManager::GetName(BonusTypes type) {
    // In the order of `BonusTypes`, whose value is the index: `KillAll` is 0 and `Expand` is 6. A
    // new type needs its key at the same place.
    constexpr const char* Keys[BonusCount] = {"BONUS_MASS_DESTRUCTION", "BONUS_SLOW_DOWN", "BONUS_SPEED_UP",
                                              "BONUS_SHIELD",           "BONUS_OIL",       "BONUS_SHRINK",
                                              "BONUS_BIG_BOY"};
    // As an unsigned number a negative value turns huge, so the one comparison below catches both
    // ends of the range.
    const auto index = std::size_t(type);
    return index < BonusCount ? LanguageManager::ReturnString(Keys[index]) : "not found";
}

// ---- Pickups

void BonusManager::OnFrame() {
    constexpr int StepOfBonus = 4;
    if (Controller::GameState() != Controller::GameStates::Game) return;
    if (!Controller::IsTutorial()) {
        // Starts the chain once; after that a call is always pending, and without this check every
        // frame would add another.
        if (!DelayedCalls::IsPending(*this, "SpawnBonus")) ScheduleBonus();
    } else if (Controller::Instance()->TutorialStep() == StepOfBonus) {
        DelayedCalls::Schedule(*this, "SpawnBonusTutorial", Random::Shared().Integer(16, 18));
        // Leaving the step at once keeps the next frame from scheduling a second pickup.
        Controller::Instance()->NextTutorialStep();
    }
}

void BonusManager::ScheduleBonus() {
    DelayedCalls::Schedule(*this, "SpawnBonus", Random::Shared().Real(spawnTime.x, spawnTime.y));
}

void BonusManager::SpawnBonus() {
    // Comes before the checks, so the chain goes on even when there is no car or the game isn't
    // running, and this turn merely places nothing.
    ScheduleBonus();
    const Car_old* player = Car_old::Player();
    if (!player || Controller::GameState() != Controller::GameStates::Game) return;
    const Vector3 ahead = AheadOf(*player);
    // The shift is along the world's axes, not the car's, so it changes the distance too: for a
    // car heading along +Z, 25 ahead with a shift of -10 in Z leaves 15.
    const Vector3 aside{float(Random::Shared().Integer(-10, 10)), 0, float(Random::Shared().Integer(-10, 10))};
    Instantiate(*bonusTemplate, Placement(ahead + aside));
}

void BonusManager::SpawnBonusTutorial() {
    if (const Car_old* player = Car_old::Player()) Instantiate(*bonusTemplate, Placement(AheadOf(*player)));
}

void BonusManager::EndTutorial() {
    Controller::Instance()->GameOver(false);
}

// ---- Effects

void BonusManager::ActivateBonus(BonusTypes type) {
    Car_old* player = Car_old::Player();
    if (!player) return;
    Transform& place = player->GetTransform();
    activated.Raise(type);
    // The cases that return have no time of their own here and skip the bar; those that break
    // reach `ShowBonusCounter` with the seconds they gave the car.
    switch (type) {
        case BonusTypes::KillAll:
            return KillAll(place.Position());
        case BonusTypes::SlowDown:
            return Car_old::SlowDown();
        case BonusTypes::Shrink:
            return Car_old::ShrinkAll();
        case BonusTypes::SpeedUp:
            player->SpeedUp(BonusSeconds);
            // The car's transform is passed as the parent, so the effect travels with the car.
            Instantiate(*speedUpTemplate, {place.Position(), place.Rotation(), &place});
            break;
        case BonusTypes::Shield:
            player->ShieldUp(BonusSeconds);
            WrapInShield(player->Hull());
            break;
        case BonusTypes::Oil:
            player->OilLeak(*oilTemplate, BonusSeconds);
            break;
        case BonusTypes::Expand:
            player->Expand(BonusSeconds);
            break;
    }
    if (Controller* controller = Controller::Instance()) controller->ShowBonusCounter(BonusSeconds);
}

void BonusManager::KillAll(Vector3 position) {
    for (Car_old* enemy : Car_old::Enemies())
        if (!enemy->IsInvincible()) enemy->Crash(this);
    Instantiate(*killAllTemplate, Placement(position));
    if (CameraScript* camera = CameraScript::Instance()) camera->Shake();
    // The delay leaves time to see the crashes before `EndTutorial` closes the game as not won.
    if (Controller::IsTutorial()) DelayedCalls::Schedule(*this, "EndTutorial", 3);
}

void BonusManager::WrapInShield(const SceneObject& hull) const {
    SceneObject& shield = *SceneObject::Create("shield", &hull.GetTransform());
    // The shell borrows the hull's own mesh, so it has to be a little larger to lie outside it: a
    // hull 2 m wide gets a shell of 2.2 m.
    shield.GetTransform().SetLocalScale(Vector3::One() * 1.1f);
    Shape& shell = *shield.Add<Shape>();
    shell.SetMesh(hull.Get<Shape>()->GetMesh());
    shell.SetSharedMaterial(shieldMaterial);
    DestroyAfter(&shield, BonusSeconds);
}

}  // namespace Vrumble::Legacy::PowerupSystem
