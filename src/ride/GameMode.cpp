#include "ride/GameMode.h"

#include "app/loading/LoadingService.h"
#include "combat/powerups/PowerupStorage.h"
#include "core/settings/Settings.h"
#include "core/sound/GameModeSound.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"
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

namespace {

Handle<GameMode> current;

}  // namespace

GameMode::~GameMode() {
    clock.Dispose();
}

GameMode* GameMode::Current() {
    return current;
}
void GameMode::ResetCurrent() {
    current = nullptr;
}

bool GameMode::IsPlaying() {
    const GameMode* mode = current;
    return mode && mode->isPlaying;
}
double GameMode::GameOverTime() {
    const GameMode* mode = current;
    return mode ? mode->gameOverTime : 0;
}
double GameMode::TimeSinceStart() {
    const GameMode* mode = current;
    return mode ? mode->inGameTime : 0;
}
std::string GameMode::CurrentName() {
    const GameMode* mode = current;
    return std::string(mode ? mode->GetType().name : "(none)");
}

Event<GameMode&>& GameMode::OnGameModeChanged() {
    static auto& changed = *new Event<GameMode&>();
    return changed;
}
Event<GameMode&>& GameMode::OnGameModeStarted() {
    static auto& started = *new Event<GameMode&>();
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
    current = this;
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
    RunClock();
    LogAnalytics();
    OnStart();
    isPlaying = true;
    OnGameModeStarted().Raise(*this);
}

void GameMode::RunClock() {
    clock.Dispose();
    clock = Streams::EveryFrame().Subscribe([this](Unit) { inGameTime += Time::Delta(); });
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
    clock.Dispose();
    isPlaying = false;
    gameOverTime = Time::Now();  // what is counted from here on may count only because it is so fresh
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
    PlainJson::Read(json, GetType(), GetType().fromObject(this));
    updateView.Raise();
}

GameMode::None& GameMode::None::Instance() {
    static auto& instance = *Assets::Create<None>("None");
    return instance;
}

}  // namespace Vrumble
