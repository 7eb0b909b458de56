/*
 * Brings a saved profile up to the present version by running, in order, the one step that belongs
 * to each version it hasn't reached. Steps change the score, wallet, settings and test group
 * directly. The first also leaves a gift bundle, which UpdateRewards hands out until
 * ResetUnshowedRewards drops it.
 */
#include "scoring/profile/ProfileUpdater.h"

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "core/settings/Settings.h"
#include "core/storage/SaveLoader.h"
#include "economy/display/RewardBundle.h"
#include "economy/rewards/UniqueReward.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Device.h"
#include "engine/platform/services/Analytics.h"
#include "scoring/league/LeagueData.h"
#include "scoring/league/LeagueSettings.h"
#include "scoring/quests/QuestUserData.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {
namespace {

std::shared_ptr<RewardBundle>& Unshowed() {
    static FirstUse<std::shared_ptr<RewardBundle>> bundle;
    return bundle;
}

/// The beta test is over: everybody begins anew, with a gift.
void BeginAnew() {
    // The copies come before the resets, which would leave nothing of the old progress to copy.
    SaveLoader::KeepCopy(ScoreSystem::Score::kFileName);
    SaveLoader::KeepCopy(ScoreSystem::QuestUserData::kFileName);
    ScoreSystem::Score::Reset();
    ScoreSystem::QuestUserData::ResetData();
    Profile::OnChanged();

    auto car = std::make_shared<UniqueReward_CustomInfo>("Car.Brazzock");
    car->SetOverrideInfo(true);
    car->SetTextKey("phrases.beta_test_gift");
    const auto gold = std::make_shared<WealthReward>(&WealthType::Money::Gold, 100);
    Unshowed() = RewardBundle::FromRawReward(RewardList{car, gold}, RewardGainPolicy::OnProcessed);
    Unshowed()->AssignSource("beta-test").SetFirstRewardAsFacial();
    Wealth::SaveTotal();
    Services::Analytics::Current().SetUserProperty("updated", true);
}

/// Who has played before gets the cars that their leagues owe them, and needs no tutorial.
void EndTutorial() {
    LeagueSettings::Current().GiveUngavedRewards(LeagueData::Current().Level());
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
}

void ChooseLanguage() {
    Settings::SetLanguage(Device::Current().language);
}

void MultiplyBucks() {
    constexpr int Factor = 10;
    SaveLoader::KeepCopy(Wealth::kFileName);
    // Adds nine times the present sum: 50 bucks get 450 more and become 500. A second run would
    // make 5000, so this step must not be repeated for the same profile.
    Money::Put(WealthType::Money::Bucks, (Factor - 1) * Money::CurrentBucks());
    Wealth::SaveTotal();
}

void LeaveCasualTest() {
    ABSeparator::SetGroup(ABTestNames::ab_009_casual, AbGroup::Control);
}

/// Each leads to the format after its index.
constexpr void (*steps[])() = {BeginAnew, EndTutorial, [] {}, ChooseLanguage, MultiplyBucks, LeaveCasualTest};
// A new step goes at the end, together with a higher ActualApiVersion. The empty third step holds
// its place: without it, the later ones would move to other versions.
static_assert(std::size(steps) == Profile::ActualApiVersion);

}  // namespace

void ProfileUpdater::Update(std::int32_t apiVersion) {
    Console::Log(
        Format("Checking profile api version: current {0}, actual {1}", apiVersion, Profile::ActualApiVersion));
    // A profile at version 2 with 6 as the actual one runs steps[2] to steps[5]. A negative
    // version counts as 0 and runs them all; one at or above the actual version runs none.
    for (std::int32_t version = std::clamp(apiVersion, 0, Profile::ActualApiVersion) + 1;
         version <= Profile::ActualApiVersion; ++version) {
        Console::Log(Format("Transition to profile version {0}", version));
        Guarded(steps[version - 1]);  // a failure must not make anybody run the earlier steps again
        Console::Log(Format("Applied transition to profile api v{0}", version));
    }
}

const std::shared_ptr<RewardBundle>& ProfileUpdater::UpdateRewards() {
    // Null when BeginAnew hasn't filled it since the start of the program, or after a reset, so
    // callers have to check.
    return Unshowed();
}
void ProfileUpdater::ResetUnshowedRewards() {
    Unshowed().reset();
}

}  // namespace Vrumble
