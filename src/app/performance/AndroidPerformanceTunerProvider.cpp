/*
 * Starts the tuning service at the end of a frame and passes scene annotations on to it. The
 * handle in Instance() is the switch between the two: StartTuner fills it only when the service
 * reports Ok, and Annotate returns while it is empty. The static log functions may therefore be
 * called before the start or after a failed one.
 */
#include "app/performance/AndroidPerformanceTunerProvider.h"

#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/platform/services/PerformanceTuner.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

DEFINE_TYPE(AndroidPerformanceTunerProvider, BASES(Component))

namespace {

/// As the service numbers them.
enum class LoadingState { Invalid, Loading, Loaded };

Handle<AndroidPerformanceTunerProvider>& Instance() {
    static FirstUse<Handle<AndroidPerformanceTunerProvider>> instance;
    return instance;
}

void Annotate(LoadingState state, int sceneBuildIndex) {
    if (!Instance()) return;
    // Scene 0 goes out as 1, which leaves 0 free just as Invalid does among the states. The index
    // is widened before the addition, so it can't overflow.
    Services::PerformanceTuner::Current().SetAnnotation(
        {{"LoadingState", static_cast<std::int64_t>(state)}, {"Scene", std::int64_t{sceneBuildIndex} + 1}});
}

}  // namespace

void AndroidPerformanceTunerProvider::LogLoading(int sceneBuildIndex) {
    Annotate(LoadingState::Loading, sceneBuildIndex);
}

void AndroidPerformanceTunerProvider::LogSceneLoaded(int sceneBuildIndex) {
    Annotate(LoadingState::Loaded, sceneBuildIndex);
}

void AndroidPerformanceTunerProvider::OnStart() {
    Run(StartTuner());
}

Routine AndroidPerformanceTunerProvider::StartTuner() {
    co_await EndOfFrame();
    auto& tuner = Services::PerformanceTuner::Current();
    const std::string code = tuner.Start();
    Console::Log("Android Performance Tuner started with code: " + code);
    Own(tuner.Uploaded.Subscribe(
        [](const std::string& request) { Console::Log("Telemetry uploaded with request name: " + request); }));
    // Comes last, so no annotation goes out before the service has started.
    if (code == Services::PerformanceTuner::Ok) Instance() = this;
}

}  // namespace Vrumble
