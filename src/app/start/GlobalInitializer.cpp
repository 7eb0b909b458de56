/*
 * Starts the services, the profile and the subscriptions that last as long as the program.
 * `OnAwake` subscribes to the application's events and then runs the steps of the start in order.
 * `OnStart` asks for the A/B groups and the remote configuration one frame later. The first switch
 * of scenes counts the session, then sets up the tutorial and the missions. Losing the focus and
 * quitting both save what the player owns and release the logs.
 */
#include "app/start/GlobalInitializer.h"

#include <memory>
#include <optional>

#include "app/abtests/ABSeparator.h"
#include "app/adverts/Ads.h"
#include "app/analytics/EventManager.h"
#include "app/analytics/Events.h"
#include "app/loading/LoadingService.h"
#include "app/online/RemoteConfig.h"
#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "combat/weapons/assets/WeaponAssetsMap.h"
#include "core/app/PlatformConditioned.h"
#include "core/logs/Log.h"
#include "core/storage/CustomPrefs.h"
#include "economy/display/RewardShower.h"
#include "economy/offers/OfferSettings.h"
#include "economy/pipeline/Reward.h"
#include "economy/wallet/Wealth.h"
#include "engine/audio/AudioMixer.h"
#include "engine/events/Streams.h"
#include "engine/platform/Application.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/AppEvents.h"
#include "engine/platform/services/CrashReports.h"
#include "engine/platform/services/Reviews.h"
#include "ride/GameMode.h"
#include "scoring/missions/MissionController.h"
#include "scoring/rating/RatingInitializer.h"
#include "scoring/tutorial/Tutorial.h"

namespace Vrumble {

DEFINE_TYPE(GlobalInitializer, BASES(SceneSingleton<GlobalInitializer>))

namespace {

void OnGameOver() {
    EventManager::LogFBEvent("fb_mobile_level_achieved", 1.0f, {{"fb_success", std::int64_t{1}}});
}

/// What a player owns follows from the groups, so before they are known it isn't loaded just to be saved.
void SaveWealth() {
    if (ABSeparator::IsInitialized() || Wealth::IsLoaded()) Wealth::SaveTotal();
}

}  // namespace

RatingInitializer* GlobalInitializer::GetRatingInitializer() {
    return RatingInitializer::Instance();
}

void GlobalInitializer::OnAwake() {
    // These subscriptions stand before the `try`, so saving and muting work even if a later step
    // fails.
    Own(Application::FocusChanged().Subscribe(&OnFocusChanged));
    Own(Application::PauseChanged().Subscribe(&AudioMixer::SetMuted));
    Own(Application::Quitting().Subscribe(&SaveWealth));  // a window that is closed keeps the focus up to the end
    // Subscribed after `SaveWealth`, so that the logs are released last and can still take what
    // saving has to say.
    Own(Application::Quitting().Subscribe([] {
        Log::Console("application quit");
        Log::ReleaseStatics();
    }));
    // A step that throws skips the steps after it, but the program goes on. If analytics fail to
    // start, for instance, the profile isn't loaded here but at its first use elsewhere.
    try {
        InitLogging();
        InitAppEvents();
        InitAnalytics();
        InitCrashReports();
        LogSessionLaunch();
        Profile::Initialize();
        FollowSceneSwitches();
        Ads::Initialize();
        AwaitFirstReward();
    } catch (...) {
        Log::Shout(std::current_exception());
    }
}

void GlobalInitializer::InitLogging() {
    Log::Init();
    Log::Console("awake integrations");
    // Each new mode brings its own game-over event, so each gets its own subscription.
    Own(GameMode::OnGameModeChanged().Subscribe(
        [](GameMode& mode) { mode.OnGameOver().Subscribe(&OnGameOver).KeepForever(); }));
}

void GlobalInitializer::InitAppEvents() {
    auto& service = Services::AppEvents::Current();
    if (service.IsStarted()) return;
    // Activation waits for the service to report that it has started. `OnFocusChanged` leaves it
    // out until then, so an early focus change does no harm.
    service.Start([&service] {
        service.Activate();
        service.AllowAdvertiserTracking(true);
    });
}

void GlobalInitializer::InitAnalytics() {
    Services::Analytics::Current().Start(CustomPrefs::GetBool(PlatformConditioned::kDevKey));
}

void GlobalInitializer::InitCrashReports() {
    Services::CrashReports::Current().Start([](const std::string& problem) {
        // An empty text means success.
        if (!problem.empty()) Console::Error("Could not resolve all Firebase dependencies: " + problem);
    });
}

void GlobalInitializer::LogSessionLaunch() {
    // The day is counted only at the first switch of scenes, so the first launch of a date doesn't
    // include it yet: after three played days, the launch that opens the fourth sends 3.
    EVENT::SESSION::LAUNCH().Param("day", PlayerRecord::Current().playedDays()).Log();
}

void GlobalInitializer::FollowSceneSwitches() {
    // Subscribed before the offer check below, so that the session and the day are counted first.
    // This one acts on the first switch alone, the offer check on each.
    Own(Streams::From(LoadingService::Started()).First().Subscribe([](Unit) { FirstLoadingStarted(); }));
    Own(LoadingService::Started().Subscribe(&OfferSettings::CheckActualOfferId));
}

void GlobalInitializer::FirstLoadingStarted() {
    // Comes first, so that the tutorial and the missions start with the new day already begun.
    InitializeProfile();
    Tutorial::Initialize();
    MissionController::Initialize();
}

void GlobalInitializer::InitializeProfile() {
    // Guarded, so that a failure to count the session stops neither the event below nor the
    // tutorial and the missions.
    Guarded(&Profile::SessionControl);
    // Still true for a new player although the profile has been saved by now, because the answer
    // was fixed when it was loaded.
    if (Profile::IsFirstSession()) EVENT::SESSION::FIRST().Log();
}

void GlobalInitializer::AwaitFirstReward() {
    // The first reward of the run counts, whatever is in the bundle.
    Own(RewardShower::ObserveEveryReward().First().Subscribe(
        [this](const RewardBundlePointer&) { OnFirstCarGained(); }));
}

void GlobalInitializer::OnFirstCarGained() {
    Reward::LogMessage("car reward gained");
    Run(ReviewRoutine());
}

/// Asks the store only to get everything ready; the player isn't asked yet.
Routine GlobalInitializer::ReviewRoutine() {
    // Shared with the callback, so the place for the answer lives on even if the routine ends
    // before the store replies. It stays empty until then, which is what the loop below waits for.
    const auto answer = std::make_shared<std::optional<Services::Reviews::Answer>>();
    Services::Reviews::Current().Request([answer](const Services::Reviews::Answer& given) { *answer = given; });
    while (!*answer) co_await NextFrame();
    Reward::LogMessage("show review error code: " + (*answer)->errorCode);
    if ((*answer)->errorCode == "NoError") Reward::LogMessage("result: " + (*answer)->information);
}

void GlobalInitializer::OnStart() {
    Run(InitAbTests());
}

/// Nobody waits for the answers but the first switch of scenes, and that not for long.
Routine GlobalInitializer::InitAbTests() {
    // Gives the first frame to the loading scene before the requests go out.
    co_await NextFrame();
    Own(ABSeparator::ObservableInitialize().Subscribe());
    Own(RemoteConfig::ObservableInitialize().Subscribe([](const ConfigBundle& bundle) {
        Console::Log(Format("remote config initialized by {0} configs", bundle.Count()));
        // Loading all weapons takes a while, which players without a bundle are spared.
        using WeaponSystem::WeaponAssetsMap;
        if (bundle.Count() > 0) WeaponAssetsMap::RemoteConfigurer::LoadFromBundle(WeaponAssetsMap::Current());
    }));
}

void GlobalInitializer::OnFocusChanged(bool hasFocus) {
    // Holds an error back until the logs are released, so that they are written in either case. It
    // is then thrown on to the caller.
    std::exception_ptr failure;
    try {
        if (hasFocus) {
            auto& appEvents = Services::AppEvents::Current();
            if (appEvents.IsStarted()) appEvents.Activate();
        } else {
            // Mobile systems may end a program in the background without any notice of quitting,
            // so this can be the last chance to save.
            SaveWealth();
            // Reading the fuel loads the wealth, which depends on the groups, so without them the
            // event is left out.
            if (ABSeparator::IsInitialized())
                EVENT::SESSION::UNFOCUS().Param("fuel", std::int64_t{Wealth::Total().GetFuel().WholeCurrent()}).Log();
        }
    } catch (...) {
        failure = std::current_exception();
    }
    Log::ReleaseStatics();
    if (failure) std::rethrow_exception(failure);
}

}  // namespace Vrumble
