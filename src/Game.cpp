/*
 * Sets up the game's parts, runs its frames and shuts it down. Audio, physics layers and wiring
 * come before the first scene is loaded; closing ends the scenes first and the audio last.
 */
#include "Game.h"

#include <filesystem>

#include "app/start/Wiring.h"
#include "core/app/GameEnd.h"
#include "core/physics/LayerTable.h"
#include "core/storage/SaveBatch.h"
#include "engine/audio/AudioOutput.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/platform/Heap.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

Game::Game() : window("Vrumble") {
    PrepareHeapForDrawing();
    const std::filesystem::path icon = Files::ResourceFolder() / "UI/Icon.png";
    window.SetIcon(Image::ReadPng(icon));
    // Subscribed before most of the setup, so errors from the steps below count as well. Plain
    // logs and warnings don't.
    listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
        failures += message.type != LogType::Log && message.type != LogType::Warning;
    }));
    QualityLevels::SetCurrent(QualityLevels::Current());
    AudioOutput::Open("Vrumble", icon);
    Physics::SetLayers(Vrumble::LayerTable());
    Vrumble::Wiring::Connect();
    Scenes::Load(0);
}

Game::~Game() {
    Close();
}

void Game::RunFrame(double realSeconds) {
    Frame::Run(realSeconds);
}

void Game::Close() {
    if (isClosed) return;
    // Set before the work begins, so a second call, such as the destructor's, returns at once.
    isClosed = true;
    Application::Quitting().RaiseGuarded();
    Scenes::CloseAll();
    {
        // Lives until the closing brace, so it ends before GameEnded is raised.
        const Vrumble::SaveBatch lastTry;  // for what the disk has refused so far
    }
    Vrumble::GameEnded().RaiseGuarded();
    AudioOutput::Close();
}
