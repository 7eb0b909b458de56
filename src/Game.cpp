#include "Game.h"

#include "app/start/Wiring.h"
#include "core/app/GameEnd.h"
#include "core/physics/LayerTable.h"
#include "core/storage/SaveBatch.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioOutput.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/platform/Heap.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "engine/ui/toys/ToyDrawing.h"

using namespace Engine;

Game::Game() : window("Vrumble") {
    PrepareHeapForDrawing();
    window.SetIcon(DrawToy(*Assets::Load<Mesh>("Shapes/Cars/Juggernaut"), 128));
    listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
        failures += message.type != LogType::Log && message.type != LogType::Warning;
    }));
    QualityLevels::SetCurrent(QualityLevels::Current());
    AudioOutput::Open("Vrumble", Files::ResourceFolder() / "UI/Icon.png");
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
    isClosed = true;
    Application::Quitting().RaiseGuarded();
    Scenes::CloseAll();
    {
        const Vrumble::SaveBatch lastTry;  // for what the disk has refused so far
    }
    Vrumble::GameEnded().RaiseGuarded();
    AudioOutput::Close();
}
