/*
 * Leads the player through a round: start screen, choice of car, help, game and result. OnStart
 * prepares the scene from the saved profile, OnFrame updates what the current state shows, and the
 * methods listed under CALLS can be called by name. The state lives in CameraScript and the
 * counters in a static, so both outlast a scene and are set back by the next OnStart. Unlocked
 * cars and the last choice go through SaveLoad. The mission manager may be absent, so its pointer
 * is checked before use.
 */
#include "legacy/Controller.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "core/logs/Log.h"
#include "engine/audio/AudioMixer.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/input/Input.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Display.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/services/Browser.h"
#include "engine/scene/Scenes.h"
#include "engine/time/DateTime.h"
#include "engine/time/DelayedCalls.h"
#include "engine/time/Time.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"
#include "legacy/cars/Car_old.h"
#include "legacy/language/LanguageManager.h"
#include "legacy/language/StringRead.h"
#include "legacy/missions/MissionManager_legacy.h"
#include "legacy/save/SaveLoad.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Controller::Vehicle, FIELDS(name, car, missionIndex, opened))

DEFINE_TYPE(Controller,
            BASES(Component) FIELDS(vehicles, onReload, onStart, animator, muteToggle, startScreen, helpScreen,
                                    selectionScreen, gameScreen, gameOverScreen, languagePanel, newCarBadge,
                                    newLevelBadge, tapToStart, timerLabel, scoreLabel, carName, missionDescription,
                                    selectButton, bonusCounter, bonusBar, finalScores)
                CALLS(StartGame, ResetCombo, OneSecond, Continue, SelectCar, Help, Back, SelectLanguage, ChangeAudio,
                      ResetProgress, Contact, UnlockBiome, NextCar, PrevCar, NextTutorialStep, TutorialWaiting))

namespace {

constexpr double ComboLastsSeconds = 5;
constexpr Color WarningRed{1, 0, 0, 1};

// The controller created last, which Instance hands out.
constinit Handle<Controller> loadedController;

// 125.7 seconds become 2:05. There are no hours: 3700 seconds are 61:40.
std::string MinutesAndSeconds(float seconds) {
    return Format("{0:0}:{1:00}", int(seconds) / 60, int(seconds) % 60);
}

/// Labels grow with what they count.
float GrownFontSize(float part) {
    // From 90 to 110 points: half the way, such as 90 of 180 seconds, gives 100.
    return Round(Lerp(90, 110, part));
}

void ReportProgress(MissionData_legacy::Types type) {
    if (auto* missions = MissionManager_legacy::Instance()) missions->Increment(type);
}

}  // namespace

Controller* Controller::Instance() {
    return loadedController;
}

Event<bool>& Controller::OnGameStateChanged() {
    static FirstUse<Event<bool>> changed;
    return changed;
}

Controller::Counters& Controller::Counted() {
    static FirstUse<Counters> counters;
    return counters;
}

// The state changes before the event, so listeners that ask for it see the new one. They are told
// true for the game itself and false for any other state, also when it was false before.
void Controller::SetGameState(GameStates value) {
    CameraScript::GameState() = value;
    OnGameStateChanged().Raise(value == GameStates::Game);
}

// Without a mission manager no zone counts as locked.
bool Controller::IsZoneLocked() {
    const auto* missions = MissionManager_legacy::Instance();
    return missions && missions->BiomeUnlocked() < SaveLoad::GetProfile().selectedZone;
}

// ---- The scene

void Controller::OnCreate() {
    loadedController = this;
}

void Controller::OnStart() {
    Random::Shared() = Random(std::uint32_t(DateTime::Now().ticks));
    SaveLoad::Profile& profile = SaveLoad::GetProfile();
    if (profile.selectedZone < 0 || profile.selectedZone > 2) {  // before it counts as locked
        profile.selectedZone = 0;
        SaveLoad::SaveProfile();
    }
    if (IsZoneLocked()) {
        tapToStart->Get<StringRead>()->Change("MISSION_BIOME_LOCKED");
        // The red is also a mark: UpdateStartScreen knows a locked zone by the missing green.
        tapToStart->SetColor(WarningRed);
    }
    // Clears what the last round counted, since Continue loads the scene anew but the static
    // stays.
    Counted() = {};
    // The toggle means muted while the profile stores whether there is sound, hence the negation.
    // Without notice, because this isn't the player's choice and needn't be saved.
    muteToggle->SetOnWithoutNotice(!profile.sound);
    ApplyVolume();
    // Also puts the chosen car into the scene.
    LoadCars();
    Display::SetTargetFrameRate(60);
    SetGameState(GameStates::Start);

    tutorial = profile.first;
    if (tutorial) {
        animator->SetTrigger("Tutorial");
        languagePanel->SetActive(true);
    } else if (auto* missions = MissionManager_legacy::Instance()) {
        missions->MissionPopupsUpdate();
    }
}

/// The camera of the live game reads the state, and would stay frozen.
void Controller::OnDestroy() {
    // When a newer controller has already taken over, the state belongs to it and stays as it is.
    if (loadedController == this) SetGameState(GameStates::Start);
}

void Controller::OnFrame() {
    if (GameState() == GameStates::Game) {
        Counted().time += Time::Delta();
        // The five seconds start once and aren't pushed back by later frames. AddCombo cancels the
        // call, so the next frame starts them anew.
        if (Counted().combo > 0 && !DelayedCalls::IsPending(*this, "ResetCombo"))
            DelayedCalls::Schedule(*this, "ResetCombo", ComboLastsSeconds);
        UpdateGameScreen();
    } else if (GameState() == GameStates::Start) {
        UpdateStartScreen();
    } else if (GameState() == GameStates::GameOver && loseTime > 0) {
        // Runs down the second in which Continue does nothing.
        loseTime -= Time::Delta();
    }
    UpdateBonusBar();
}

void Controller::UpdateStartScreen() {
    newCarBadge->SetActive(!openedCars.empty());
    newLevelBadge->SetActive(false);
    Color color = tapToStart->GetColor();
    // WarningRed has no green: the label of a locked zone neither blinks nor lets the submit
    // button start.
    if (color.g <= 0) return;
    color.a = PingPong(float(Time::Now()), 1);
    tapToStart->SetColor(color);
    // While the language is being chosen, the button must not start the game behind the panel.
    if (Input::ButtonWentDown("Submit") && !languagePanel->IsActive()) StartGame();
}

void Controller::UpdateGameScreen() {
    // Names the counters by their order in the struct. A change of that order could swap the
    // labels without a compile error.
    const auto& [time, score, combo, destroyed] = Counted();
    timerLabel->SetText(MinutesAndSeconds(time));
    timerLabel->SetFontSize(GrownFontSize(time / 180));
    scoreLabel->SetText(Format("speed: {0:N1}\n{1}", score, combo > 0 ? Format("x{0}", combo) : ""));
    // 5000 points are half the way and give size 100.
    scoreLabel->SetFontSize(GrownFontSize(score / 10'000));
}

// ---- The game

void Controller::StartGame() {
    // Guards every way in, button or key, so that a round can't start twice or in a locked zone.
    if (GameState() != GameStates::Start || IsZoneLocked()) return;
    // In the tutorial neither the start event nor the missions nor the count of seconds begin.
    if (!tutorial) {
        onStart.Invoke();
        if (auto* missions = MissionManager_legacy::Instance()) missions->ShowMissions();
        // Goes on once a second until GameOver cancels it.
        DelayedCalls::Repeat(*this, "OneSecond", 1, 1);
    }
    SetGameState(GameStates::Game);
    startScreen->SetActive(false);
    gameScreen->SetActive(true);
}

void Controller::AddScore(int points) {
    Counters& counted = Counted();
    // A combo of 0 counts as 1: 50 points stay 50 without a combo and become 150 with a combo of
    // 3.
    counted.score += float(points * std::max(counted.combo, 1));
    auto* missions = MissionManager_legacy::Instance();
    // The score itself grows in any state, but the mission hears of it just during the game.
    if (missions && GameState() == GameStates::Game)
        missions->SetValue(MissionData_legacy::Types::Score, int(counted.score));
}

void Controller::AddCombo() {
    ++Counted().combo;
    ReportProgress(MissionData_legacy::Types::Combo);
    // Ends the countdown that would reset the combo. OnFrame schedules a new one as long as the
    // combo is above 0.
    if (const Controller* controller = Instance()) DelayedCalls::Cancel(*controller, "ResetCombo");
}

void Controller::OneSecond() {
    ReportProgress(MissionData_legacy::Types::Time);
}

// `time` is in seconds and must be above 0, as it divides. The bar runs from 1 to 0: with 4
// seconds it loses a quarter each second, turns red after 3 and is gone after 4.
void Controller::ShowBonusCounter(float time) {
    bonusCounter->SetActive(true);
    bonusTime = 1;
    bonusDecreaseFactor = 1 / time;
    bonusBar->SetColor(Color::White());
    bonusBar->SetFillAmount(1);
}

void Controller::UpdateBonusBar() {
    // Runs in every frame and state, so a finished bar is hidden also outside the game.
    if (bonusTime <= 0) return bonusCounter->SetActive(false);
    bonusTime -= bonusDecreaseFactor * Time::Delta();
    bonusBar->SetFillAmount(bonusTime);
    if (bonusTime <= 0.25f) bonusBar->SetColor(WarningRed);
}

void Controller::GameOver(bool win) {
    // A second call in the same round would count another level and end the missions again.
    if (GameState() == GameStates::GameOver) return;
    // Keeps Continue shut for a second, so that a press meant for the game doesn't skip the
    // result.
    loseTime = 1;
    InputQueue::ReleaseAll();
    DelayedCalls::Cancel(*this, "OneSecond");
    SetGameState(GameStates::GameOver);
    gameScreen->SetActive(false);
    gameOverScreen->SetActive(true);

    // Has to come before the highscore is stored. ResultText compares with the old one: 1200
    // against 1000 is a new record, 1200 against a stored 1200 no longer.
    const std::string result = ResultText(win);
    for (Text* label : finalScores) label->SetText(result);
    if (std::int32_t& highscore = SaveLoad::GetProfile().highscore; Counted().score > float(highscore)) {
        // Drops the fraction: 1200.7 is kept as 1200.
        highscore = std::int32_t(Counted().score);
        SaveLoad::SaveProfile();
    }
    if (auto* missions = MissionManager_legacy::Instance()) missions->GameEnd();
    std::int32_t& levels = SaveLoad::GetProgress().levels;
    // Stops at the largest number, since a signed overflow is undefined.
    if (levels < std::numeric_limits<std::int32_t>::max()) ++levels;
    Save();
}

std::string Controller::ResultText(bool win) {
    const auto line = [](const char* key, const auto& value) {
        return Format("{0}    {1}", LanguageManager::ReturnString(key), value);
    };
    const auto& [time, score, combo, destroyed] = Counted();
    const std::int32_t highscore = SaveLoad::GetProfile().highscore;
    return Format(
        "{0}\n<color=#FFC700><size=70>{1}\n{2}\n{3}\n{4}</size></color>",
        LanguageManager::ReturnString(win ? "WIN" : "GAME_OVER"), line("TIME", MinutesAndSeconds(time)),
        line("SCORE", score),
        score > float(highscore) ? LanguageManager::ReturnString("NEW_HIGHSCORE") : line("HIGHSCORE", highscore),
        line("DESTROYED", destroyed));
}

void Controller::Continue() {
    // Loads the same scene again, whose new controller then starts from a clean count.
    if (loseTime <= 0) Scenes::Load(GetScene()->Index());
}

// ---- The screens

void Controller::SelectCar() {
    SetGameState(GameStates::Selection);
    startScreen->SetActive(false);
    selectionScreen->SetActive(true);
    // Shows the missions beside the cars, since some of them unlock one.
    if (auto* missions = MissionManager_legacy::Instance()) missions->ShowMissions();
    UpdateCar();
}

void Controller::Help() {
    SetGameState(GameStates::Help);
    startScreen->SetActive(false);
    helpScreen->SetActive(true);
}

void Controller::Back() {
    SetGameState(GameStates::Start);
    startScreen->SetActive(true);
    // Closes both screens, because the way back is the same from the choice of cars and from the
    // help.
    selectionScreen->SetActive(false);
    helpScreen->SetActive(false);
    if (auto* missions = MissionManager_legacy::Instance(); missions && !tutorial) missions->MissionPopupsUpdate();
}

void Controller::SelectLanguage(int id) {
    // The next start of the scene skips the tutorial, while `tutorial` keeps the present one
    // going.
    SaveLoad::GetProfile().first = false;
    SaveLoad::GetProfile().language = id;
    SaveLoad::SaveProfile();
    LanguageManager::Reload();
    languagePanel->SetActive(false);
    if (auto* missions = MissionManager_legacy::Instance(); missions && !tutorial) missions->MissionPopupsUpdate();
}

void Controller::ApplyVolume() const {
    AudioMixer::SetVolume("volume", muteToggle->IsOn() ? AudioMixer::Silence : 0);
}

void Controller::ChangeAudio() {
    // A change this early on the clock is neither applied nor saved.
    if (Time::Now() < 0.2) return;
    ApplyVolume();
    SaveLoad::GetProfile().sound = !muteToggle->IsOn();
    SaveLoad::SaveProfile();
}

void Controller::ResetProgress() {
    if (auto* missions = MissionManager_legacy::Instance()) missions->ReloadMissions();
    SaveLoad::ResetProfile();
    SaveLoad::ResetProgress();
    // The vehicles here still hold the old flags, which a later Save would write back, so the
    // program ends instead of playing on.
    Application::Quit();
}

void Controller::Contact() {
    Services::Browser::Current().Open("mailto:" + PrivateSettings::Get("SupportAddress").Reveal() +
                                      "?subject=GameSupport&body=");
}

void Controller::UnlockBiome(int) {
    SaveLoad::SaveProgress();
}

// ---- The cars

void Controller::LoadCars() {
    const SaveLoad::Progress& progress = SaveLoad::GetProgress();
    // The cars that were unlocked but not yet looked at; the badge on the start screen shows while
    // there are some.
    openedCars = progress.openedCars;
    Load();
    Load(progress.cars);
    // The stored index is that of the car last looked at, which may be a locked one.
    const auto stored = std::size_t(progress.carIndex);
    carIndex = stored < vehicles.size() && vehicles[stored].opened ? progress.carIndex : 0;
    UpdateCar();
}

void Controller::Load(const std::vector<bool>& data) {
    // Fewer than two flags count as nothing stored, and the vehicles keep what they have.
    if (data.size() < 2) return;
    // A damaged file may say that all are locked, and then nothing would lead out of the choice of cars.
    for (std::size_t i = 0; i < std::min(data.size(), vehicles.size()); ++i)
        vehicles[i].opened = data[i] || vehicles[i].missionIndex == 0;
    // The flags that fit have been taken by now; the rest are ignored.
    if (data.size() > vehicles.size()) Log::Console("Cars not loaded - there are more flags than cars", true);
}

void Controller::NextCar() {
    // Goes round, locked cars included: with 4 cars, 3 is followed by 0. There has to be at least
    // one vehicle.
    carIndex = (carIndex + 1) % int(vehicles.size());
    UpdateCar();
}

void Controller::PrevCar() {
    // The size is added first because the remainder of a negative number is negative in C++: from
    // 0 with 4 cars, (0 + 4 - 1) % 4 is 3.
    carIndex = (carIndex + int(vehicles.size()) - 1) % int(vehicles.size());
    UpdateCar();
}

// Replaces the car on show and all that is written about it. The old one goes at once, before the
// new one is made, so that two never stand in the same place.
void Controller::UpdateCar() {
    if (Car_old* before = Car_old::Player()) DestroyNow(&before->Owner());
    const Vehicle& vehicle = vehicles[std::size_t(carIndex)];
    Instantiate(*vehicle.car, Placement(Vector3()));
    // The vehicle's name is also the stem of its text keys, so renaming it needs new texts with
    // `_NAME` and `_BONUS`.
    carName->Change(vehicle.name + "_NAME");
    // A locked car can be looked at but not chosen, and its description tells that it is locked.
    selectButton->SetInteractable(vehicle.opened);
    missionDescription->Change(vehicle.opened ? vehicle.name + "_BONUS" : "MISSION_LOCKED");
    // This stays in memory. It reaches the disk with the next Save, or when LookCar finds a new
    // car.
    SaveLoad::GetProgress().carIndex = carIndex;
    LookCar(carIndex);
}

void Controller::LookCar(int index) {
    // The first car never counts as new. Nothing erased means that the car was seen before, which
    // spares a write for each step through the cars.
    if (index < 1 || std::erase(openedCars, index) == 0) return;
    SaveLoad::GetProgress().openedCars = openedCars;
    SaveLoad::SaveProgress();
}

void Controller::UnlockCar(int missionIndex) {
    // A mission that unlocks no car is ignored. With several cars for one mission, the first is
    // taken.
    const auto vehicle = std::ranges::find(vehicles, missionIndex, &Vehicle::missionIndex);
    if (vehicle == vehicles.end()) return;
    vehicle->opened = true;
    // Stores the place in the list, not the mission's number, because LookCar compares it with
    // `carIndex`.
    openedCars.push_back(std::int32_t(vehicle - vehicles.begin()));
    SaveLoad::GetProgress().openedCars = openedCars;
    Save();
}

std::vector<bool> Controller::GetCars() const {
    std::vector<bool> flags;
    for (const Vehicle& vehicle : vehicles) flags.push_back(vehicle.opened);
    return flags;
}

// Gathers the choice and the flags before writing. It doesn't copy `openedCars`, so whoever
// changes that list has to put it into the progress first, as UnlockCar does.
void Controller::Save() {
    SaveLoad::GetProgress().carIndex = carIndex;
    SaveLoad::GetProgress().cars = GetCars();
    SaveLoad::SaveProgress();
}

// ---- The tutorial

void Controller::NextTutorialStep() {
    ++tutorialStep;
    animator->SetTrigger("Tutorial");
}

void Controller::OnTutorialTouched() {
    // The exchange takes back the waiting at once, so further touches do nothing until the
    // tutorial waits again.
    if (tutorial && std::exchange(tutorialWaiting, false)) NextTutorialStep();
}

}  // namespace Vrumble::Legacy
