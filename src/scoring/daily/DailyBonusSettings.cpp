/*
 * Decides whether the daily bonus is due, finds the reward of a day and pays it. Claim refuses a
 * second payment through the claimed flag in Profile, and sets that flag only after handing over
 * the rewards. GetRewards builds the strip of one run by asking GetRewardAtDay for its days.
 */
#include "scoring/daily/DailyBonusSettings.h"

#include <algorithm>

#include "app/profile/Profile.h"
#include "core/storage/SaveBatch.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/rewards/IReward.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

DEFINE_TYPE(DailyBonusSettings, BASES(ScriptableSettings<DailyBonusSettings>) FIELDS(repeatOffset, rewards))

bool DailyBonusSettings::IsDue() {
    return !Profile::IsDailyBonusClaimed() && ScoreSystem::Score::GetTotal(ScoreSystem::ScoreType::PlayedDay) > 1;
}

bool DailyBonusSettings::Claim(BaseScriptableReward* reward, int multiplier, const std::string& source) {
    if (!reward) {
        Console::Exception(InvalidOperationError("ERROR: tried to claim null reward!"));
        return false;
    }
    if (Profile::IsDailyBonusClaimed()) {
        Console::Error("ПОПЫТКА ЗАБРАТЬ НАГРАДУ ВТОРОЙ РАЗ!");
        return false;
    }
    // A countable reward is multiplied by listing it several times: a multiplier of 2 lists it
    // twice. Others are listed once whatever the multiplier.
    const std::size_t copies = dynamic_cast<ICountableReward*>(reward) ? std::size_t(multiplier) : 1;
    const SaveBatch batch;
    RewardProcessingHelper::ShowRewards_Raw(RewardList(copies, Lend<IReward>(*reward)), source,
                                            RewardGainPolicy::OnProcessed);
    Profile::OnDailyBonusClaimed();
    return true;
}

DailyBonusSettings::Strip DailyBonusSettings::GetRewards(int day) const {
    Strip run;
    const int length = repeatOffset > 0 ? repeatOffset : int(rewards.size());
    // Rounds the day down to the start of its run: with a length of 7, day 16 gives days 14 to 20.
    for (int i = 0; i < length && !rewards.empty(); ++i) run.push_back(GetRewardAtDay(day / length * length + i));
    return run;
}

BaseScriptableReward* DailyBonusSettings::GetRewardAtDay(int day) const {
    if (day < 0) {
        Console::Exception(IndexError(Format("параметр {0} не может быть равен {1}", "day", day)));
        day = 0;
    }
    if (rewards.empty()) return nullptr;
    // Folds later days into the second run: with an offset of 7, day 16 gives 7 + 16 % 7 = 9, and
    // day 14 gives 7 again.
    const int index = repeatOffset > 0 && day >= repeatOffset ? repeatOffset + day % repeatOffset : day;
    return rewards[std::min(std::size_t(index), rewards.size() - 1)];
}

}  // namespace Vrumble
