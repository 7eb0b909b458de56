#include "Game.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdlib>

#include "app/start/Wiring.h"
#include "core/app/GameEnd.h"
#include "core/physics/LayerTable.h"
#include "core/storage/SaveBatch.h"
#include "engine/audio/AudioOutput.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

namespace {

void PrepareHeap() {
    // The software renderer gives its memory back in every frame, and takes it again in the next. Keeping it is faster.
    ::mallopt(M_TRIM_THRESHOLD, 1 << 30);
    ::mallopt(M_MMAP_THRESHOLD, 32 << 20);
    // A fifth of the start would go into fetching memory page by page. So the heap grows once, by large pages, of which
    // only the used ones count.
    ::mallopt(M_TOP_PAD, 256 << 20);
    char* const end = static_cast<char*>(::sbrk(0));
    void* volatile growth = std::malloc(16 << 20);
    ::madvise(end, std::size_t(static_cast<char*>(::sbrk(0)) - end), MADV_HUGEPAGE);
    std::free(growth);
    ::mallopt(M_TOP_PAD, 64 << 20);
}

}  // namespace

Game::Game() : window("Vrumble", 1280, 720) {
    PrepareHeap();
    listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
        failures += message.type != LogType::Log && message.type != LogType::Warning;
    }));
    QualityLevels::SetCurrent(QualityLevels::Current());
    AudioOutput::Open();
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
