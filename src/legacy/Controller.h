#pragma once

#include <string>
#include <vector>

#include "engine/events/EventList.h"
#include "engine/scene/SceneObject.h"
#include "world/camera/CameraScript.h"

namespace Engine {
class Button;
class SpriteImage;
class Text;
class Toggle;
}  // namespace Engine

namespace Vrumble::Legacy {

class StringRead;

/// The loop of the first game: start screen, help, choice of car, the game with its time, score and combo, and the
/// result. The next game begins with the scene anew. Of all this the live game knows only the state, by its camera.
class Controller final : public Component {
    DECLARE_TYPE(Controller)

public:
    using GameStates = CameraScript::GameStates;

    struct Vehicle {
        DECLARE_RECORD(Vehicle)

        std::string name;         ///< its texts are this with "_NAME" and "_BONUS"
        Handle<SceneObject> car;  ///< template with a `Car_old`
        int missionIndex = 0;     ///< the number of completed missions that opens it
        bool opened = false;
    };
    /// What the current game has counted.
    struct Counters {
        float time = 0;  ///< seconds
        float score = 0;
        int combo = 0;  ///< 0 for none
        int destroyed = 0;
    };

    /// The controller of the loaded scene, or null.
    static Controller* Instance();
    /// `Start` while there is no controller.
    static GameStates GameState() { return CameraScript::GameState(); }
    /// Tells at every change whether the new state is `Game`.
    static Event<bool>& OnGameStateChanged();
    static Counters& Counted();
    static bool IsTutorial() { return Instance() && Instance()->tutorial; }

    // ---- The game

    void StartGame();
    /// Adds the points times the combo.
    static void AddScore(int points);
    /// The combo ends five seconds after its last hit.
    static void AddCombo();
    void ResetCombo() { Counted().combo = 0; }
    void OneSecond();
    /// Shows a bar that runs out in so many seconds.
    void ShowBonusCounter(float time);
    void GameOver(bool win);
    /// Goes on to the next game, unless the last ended less than a second ago.
    void Continue();

    // ---- The screens

    void SelectCar();
    void Help();
    void Back();
    void SelectLanguage(int id);
    void ChangeAudio();
    /// Forgets cars and missions, and ends the program.
    void ResetProgress();
    void Contact();
    void UnlockBiome(int biome);

    // ---- The cars

    int CarIndex() const { return carIndex; }
    void NextCar();
    void PrevCar();
    /// Puts the car of the current index in the place of the player's.
    void UpdateCar();
    /// The player has seen that car.
    void LookCar(int index);
    /// Opens the first car that asks for that number of missions.
    void UnlockCar(int missionIndex);
    /// Which are opened.
    std::vector<bool> GetCars() const;
    void Save();
    void Load() { onReload.Invoke(); }
    void Load(const std::vector<bool>& data);

    // ---- The tutorial of the first run

    int TutorialStep() const { return tutorialStep; }
    void NextTutorialStep();
    /// The tutorial waits for a touch.
    void TutorialWaiting() { tutorialWaiting = true; }
    /// Takes it a step further if it waits.
    void OnTutorialTouched();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    static void SetGameState(GameStates value);
    static bool IsZoneLocked();
    static std::string ResultText(bool win);
    void LoadCars();
    void ApplyVolume() const;
    void UpdateStartScreen();
    void UpdateGameScreen();
    void UpdateBonusBar();

    std::vector<Vehicle> vehicles;
    EventList<> onReload;
    EventList<> onStart;        ///< raised when a game begins that isn't the tutorial
    Handle<Animator> animator;  ///< plays the tutorial, by the trigger "Tutorial"
    Handle<Toggle> muteToggle;
    Handle<SceneObject> startScreen;
    Handle<SceneObject> helpScreen;
    Handle<SceneObject> selectionScreen;
    Handle<SceneObject> gameScreen;
    Handle<SceneObject> gameOverScreen;
    Handle<SceneObject> languagePanel;
    Handle<SceneObject> newCarBadge;
    Handle<SceneObject> newLevelBadge;
    Handle<Text> tapToStart;  ///< has a `StringRead` beside it
    Handle<Text> timerLabel;
    Handle<Text> scoreLabel;
    Handle<StringRead> carName;
    Handle<StringRead> missionDescription;
    Handle<Button> selectButton;
    Handle<SceneObject> bonusCounter;
    Handle<SpriteImage> bonusBar;
    std::vector<Handle<Text>> finalScores;

    int carIndex = 0;
    std::vector<std::int32_t> openedCars;  ///< not yet looked at
    float loseTime = 0;                    ///< seconds until `Continue` works
    float bonusTime = 0;                   ///< the part of the bonus bar that is left
    float bonusDecreaseFactor = 0;         ///< part a second
    bool tutorial = false;
    int tutorialStep = 0;
    bool tutorialWaiting = false;
};

}  // namespace Vrumble::Legacy
