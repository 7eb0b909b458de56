#include "ride/GameMode.h"

#include "app/loading/LoadingService.h"
#include "app/ride/RideState.h"
#include "combat/powerups/PowerupStorage.h"
#include "core/settings/Settings.h"
#include "core/sound/GameModeSound.h"
#include "core/storage/SaveBatch.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/types/Copy.h"
#include "engine/types/Json.h"
#include "ride/GamemodeSettings.h"
#include "ride/RideEvents.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(GameMode, BASES(Asset) FIELDS(info, healthBarOptions, requiredTimelineLevel, powerupActivationType,
                                          weaponActivationType, allowFrontalAlert))
DEFINE_TYPE(GameMode::None, BASES(GameMode))

GameMode::~GameMode() {
    clock.Dispose();
}

GameMode* GameMode::Current() {
    return static_cast<GameMode*>(RideState::Current().mode.Get());
}
void GameMode::ResetCurrent() {
    RideState::Current() = {};
}

bool GameMode::IsPlaying() {
    return RideState::Current().isPlaying;
}
double GameMode::GameOverTime() {
    return RideState::Current().gameOverTime;
}
double GameMode::TimeSinceStart() {
    return RideState::Current().clock;
}
std::string GameMode::CurrentName() {
    return RideState::Current().ModeName();
}

Event<GameMode&>& GameMode::OnGameModeChanged() {
    static FirstUse<Event<GameMode&>> changed;
    return changed;
}
Event<GameMode&>& GameMode::OnGameModeStarted() {
    static FirstUse<Event<GameMode&>> started;
    return started;
}
OnSoundEvent& GameMode::OnGameModeSound() {
    return GameModeSound::Announcements();
}

GameStartOptions GameMode::StartOptions() {
    return LoadingService::StartOptions();
}
void GameMode::SetStartOptions(GameStartOptions value) {
    LoadingService::SetStartOptions(value);
}

std::vector<std::string> GameMode::GetModeNames() {
    return GamemodeSettings::GetNames();
}

bool GameMode::IsUnlocked() const {
    return requiredTimelineLevel <= 0 || Wealth::Total().IsMissionRewardGained(requiredTimelineLevel - 1);
}

void GameMode::Init() {
    RideState::Current() = {.mode = this};
    OnGameModeChanged().Raise(*this);
    if (!allowFrontalAlert) playersFrontalAlert = Settings::AllowCollisionAler();
    Entry();
}

void GameMode::AssignPlayer(VehicleController& car) {
    playerCar = &car;
    if (powerupActivationType == ActivationType::Manually) car.Owner().Add<PowerupStorage>();
    OnPlayerAssigned();
    playerAssigned.Raise();
}

void GameMode::Start() {
    startTime = Time::Now();
    prevIncarnationTime = 0;
    RunClock();
    LogAnalytics();
    OnStart();
    RideState::Current().isPlaying = true;
    OnGameModeStarted().Raise(*this);
}

double GameMode::GetTimeSinceStartRaw() const {
    return (IsPlaying() ? Time::Now() : GameOverTime()) - startTime + prevIncarnationTime;
}

void GameMode::RunClock() {
    clock.Dispose();
    clock = Streams::EveryFrame().Subscribe([](Unit) { RideState::Current().clock += Time::Delta(); });
}

void GameMode::LogAnalytics() const {
    EVENT::MODE::START(playerCar ? playerCar->ModelName() : "", StartOptions()).Log();
    SetStartOptions(GameStartOptions::MainMenu);
}

void GameMode::OnPlayerCrashed() {
    clock.Dispose();
}
void GameMode::OnPlayerRevived() {
    RunClock();
}

void GameMode::GameOver() {
    if (std::exchange(isOver, true)) return;
    const SaveBatch batch;  // the ride's points, and what those who hear of its end save
    clock.Dispose();
    RideState::Current().isPlaying = false;
    RideState::Current().gameOverTime = Time::Now();  // points still count for a moment after it
    if (playerCar) playerCar->TurnOff();
    Score::Achieve(ScoreType::PlayGames, 1);
    RestoreFrontalAlert();
    gameOver.Raise();
}

void GameMode::Exit() {
    clock.Dispose();
    RestoreFrontalAlert();
}

void GameMode::RestoreFrontalAlert() {
    if (const auto choice = std::exchange(playersFrontalAlert, {})) Settings::SetAllowCollisionAler(*choice);
}

std::string GameMode::GetStringedView() const {
    return "Gamemode: " + std::string(GetType().name);
}
std::string GameMode::GetJsonData() const {
    return PlainJson::Write(*this);
}
void GameMode::SetData(const std::string& json) {
    const TypeInfo& type = GetType();
    GameMode* trial = Assets::Copy(*this);
    Destroy(trial);  // at the end of the frame
    PlainJson::Read(json, type, type.fromObject(trial));

    // JSON has no form for references, and a list that is read anew loses those in it.
    std::vector<Object*> references;
    VisitReferences(type, type.fromObject(this),
                    [&](const ReferenceAccess& access, void* handle) { references.push_back(access.get(handle)); });
    PlainJson::Read(json, type, type.fromObject(this));
    std::size_t next = 0;
    VisitReferences(type, type.fromObject(this), [&](const ReferenceAccess& access, void* handle) {
        if (next < references.size() && !access.get(handle)) access.set(handle, references[next]);
        ++next;
    });
    updateView.Raise();
}

GameMode::None& GameMode::None::Instance() {
    static auto& instance = GetInstance<None>();
    return instance;
}

}  // namespace Vrumble
