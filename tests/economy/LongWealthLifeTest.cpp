/*
 * Plays random actions of the economy in a chain of child processes and compares the game with a
 * ledger that is counted separately. The parent forks one run at a time, and a run inherits only
 * the save file and the Ledger in shared memory, because it ends without saving. An action ends in
 * Check when the file must stay as it was, or in Saved when the file must already hold the new
 * state. The first failure is written to the shared memory and stops the chain.
 */
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <cstring>
#include <numeric>

#include "SetFields.h"
#include "TemporaryFolder.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/pipeline/Reward.h"
#include "economy/pipeline/RewardSettings.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/Purchase.h"
#include "economy/rewards/ObsoleteWealthBox.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/math/Random.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;

namespace {

// The place of a name here is its index in Ledger::money and Ledger::buffered. Bucks and Gold
// below are such indexes, so they have to follow a change of order.
constexpr std::array MoneyKinds{"Money.Bucks", "Money.Gold", "Money.Bolts", "Bonus.VrumbleBooster_x2"};
constexpr int Bucks = 0, Gold = 1;

/// What the player should have, counted apart from the game.
struct Ledger {
    std::array<std::int64_t, MoneyKinds.size()> money{};
    // Money that was put to the buffer and doesn't count in `money` yet. It is saved with the
    // rest, so a later run must still be able to release it.
    std::array<std::int64_t, MoneyKinds.size()> buffered{};
    // Indexed by the Id of a box. RegisterBox uses the same index for AllBoxes(), so the order
    // there and the Ids must agree.
    std::array<std::int64_t, 5> boxes{};
    std::int64_t blueprints = 0;  ///< of all cars together

    bool operator==(const Ledger&) const = default;
};

/// What outlives a run of the game, besides its files.
struct Memory {
    // The ledger as of the last action that had to reach the file. If a run puts 40 bucks and is
    // killed before a save, the game and this ledger both forget them.
    Ledger saved;
    // A plain array, because a std::string could keep its text on the child's own heap, where the
    // parent can't read it. Empty means that nothing has failed.
    char failure[2000] = "";
};

// Throws instead of using a gtest assertion, since a failure noted in the child's copy of gtest
// would never reach the parent. PlayAndKill catches the error and passes on its text.
void Require(bool holds, const std::string& what) {
    if (!holds) throw Error(what);
}

// Only the sum can be compared, because the test doesn't predict which car gets the blueprints.
std::int64_t HeldBlueprints() {
    std::int64_t sum = 0;
    for (const auto& [modelName, car] : Wealth::Total().GetGarage().Cars()) sum += car.blueprints;
    return sum;
}

/// One run of the game, from its start until it is killed.
class Run {
public:
    // The game's shared generator and the test's own start from the same seed but are separate, so
    // a draw by the game doesn't advance the test's. The seed in a failure message is enough to
    // repeat the draws of a run.
    Run(Memory& memory, std::uint64_t seed) : memory(memory), random(seed), now(memory.saved) {
        Random::Shared() = Random(seed);
        savedText = SaveLoader::LoadText(Wealth::kFileName);
        // A new player has no text yet, and Check then expects that looking at the wealth doesn't
        // create any. Otherwise writing what was just loaded must give the same text, which shows
        // a field that gets lost or altered on the way.
        if (!savedText.empty())
            Require(GeneralJson::Write(Wealth::Total()) == savedText, "the file reads back as something else");
        Check("start");
    }

    void Step() {
        // Cases 0 to 12 leave the value 13 to the default, so a new case needs a higher bound
        // here, or the plain save is never drawn.
        switch (random.Below(14)) {
            case 0:
                return Put();
            case 1:
                return Spend();
            case 2:
                return SpendPart();
            case 3:
                return Buffer();
            case 4:
                return ReleaseBuffer();
            case 5:
                return RegisterBox();
            case 6:
                return OpenBox();
            case 7:
                return GainBundle();
            case 8:
                return Buy();
            case 9:
                return Upgrade();
            case 10:
                return Ride();
            case 11:
                return WatchAdvert();
            case 12:
                return UseUpBlueprints();
            default:
                Wealth::SaveTotal();
                return Saved("save");
        }
    }

private:
    void Put() {
        const int kind = random.Below(MoneyKinds.size()), amount = random.Below(100);
        Money::Put(MoneyKinds[kind], amount);
        now.money[kind] += amount;
        Check("put");
    }

    void Spend() {
        // Up to 299 is asked while Put adds at most 99, so refusals come up as well as payments.
        const int kind = random.Below(MoneyKinds.size()), amount = random.Below(300);
        const bool isSpent = Money::TrySpend(MoneyKinds[kind], amount);
        // Both directions count: with 40 held, asking for 40 must succeed and asking for 41 must
        // fail. Check then shows that a refusal took nothing.
        Require(isSpent == (now.money[kind] >= amount), "spent what wasn't there, or didn't spend what was");
        if (isSpent) now.money[kind] -= amount;
        Check("spend");
    }

    void SpendPart() {
        const int kind = random.Below(MoneyKinds.size());
        // The ledger believes the returned amount, so this tests that the report and the balance
        // agree, not how much is taken.
        now.money[kind] -= Money::SpendAllOrPart(MoneyKinds[kind], random.Below(200));
        Money::Settle();
        Check("spend a part");
    }

    void Buffer() {
        const int kind = random.Below(MoneyKinds.size()), amount = random.Below(100);
        // Check compares only `money` with Money::Get, so what is buffered must not show up in the
        // balance.
        Money::PutToBuffer(WealthReward(WealthType::FromName(MoneyKinds[kind]), amount));
        now.buffered[kind] += amount;
        Check("buffer");
    }

    void ReleaseBuffer() {
        Money::ReleaseBuffer();
        // The exchange empties the buffer while its amount is added: 50 held and 30 buffered
        // become 80 and 0. The file must be written even if there was nothing to release.
        for (std::size_t i = 0; i < MoneyKinds.size(); ++i) now.money[i] += std::exchange(now.buffered[i], 0);
        Saved("release the buffer");
    }

    void RegisterBox() {
        const int kind = random.Below(now.boxes.size());
        Money::RegisterBox(*WealthType::AllBoxes()[kind]);
        ++now.boxes[kind];
        Check("get a box");
    }

    void OpenBox() {
        std::string name;
        // Check doesn't look at boxes, so their number is tested here: a pull must succeed exactly
        // when the ledger has at least one.
        const std::int64_t boxes = std::accumulate(now.boxes.begin(), now.boxes.end(), std::int64_t());
        Require(Money::PullAnyBox(name) == (boxes > 0), "a box was lost or invented");
        if (boxes == 0) return;
        // The cast throws if the pulled name isn't a box, which ends the run as a failure.
        auto& type = dynamic_cast<WealthType::Box&>(*WealthType::FromName(name));
        --now.boxes.at(type.Id());
        Process({ObsoleteWealthBox(type).OpenReward()});
    }

    void GainBundle() {
        RewardList rewards;
        // Counts down to 0 inclusive, so a bundle has one to five parts.
        for (int i = random.Below(5); i >= 0; --i) {
            WealthType* const kinds[] = {&WealthType::Stuff::Blueprints, &WealthType::Money::Gold,
                                         &WealthType::Money::Bucks};
            // Values 0 to 2 pick a countable kind, 3 and 4 a unique reward. The index into
            // AllUniques starts at 1, so its first entry is never drawn.
            const int kind = random.Below(5);
            if (kind < 3)
                rewards.push_back(WealthReward::FromType(kinds[kind], random.Below(60)));
            else
                rewards.push_back(RewardTypeExtensions::ToReward(
                    RewardType::AllUniques()[1 + random.Below(int(RewardType::AllUniques().size()) - 1)]));
        }
        Process(rewards);
    }

    /// What a bundle is worth, whatever becomes of its parts.
    struct Sum {
        std::int64_t gold = 0, bucks = 0, blueprints = 0, cars = 0, skins = 0;

        // A template, because raw, processed and nested lists have different types. A pack is
        // counted by its content alone, at any depth.
        template <class Rewards>
        void Add(const Rewards& rewards) {
            for (const auto& reward : rewards) {
                if (auto* pack = dynamic_cast<IComplexReward*>(reward.get())) {
                    Add(pack->Content());
                    continue;
                }
                const auto& base = dynamic_cast<const IBaseReward&>(*reward);
                const auto* countable = dynamic_cast<const ICountableReward*>(&base);
                // A reward without an amount, such as a car, counts as one.
                const std::int64_t amount = countable ? countable->Amount() : 1;
                if (base.Type() == &WealthType::Money::Gold) gold += amount;
                if (base.Type() == &WealthType::Money::Bucks) bucks += amount;
                if (base.Type() == &WealthType::Stuff::Blueprints) blueprints += amount;
                if (dynamic_cast<const RewardType::Car*>(base.Type())) cars += amount;
                if (dynamic_cast<const RewardType::Skin*>(base.Type())) skins += amount;
            }
        }
    };

    void Process(const RewardList& rewards) {
        Sum before, after;
        before.Add(rewards);
        const ShowableRewardList processed = Reward::GetFullProcessed(rewards);
        after.Add(processed);
        // The 50, 30 and 10 are the amends that the test sets in RewardSettings, so both places
        // must change together. A car turned into 50 blueprints gives 50 - 50 = 0, and no bucks
        // may appear. A car turned straight into bucks gives 50, so bucks must rise by 500.
        const std::int64_t replaced =
            (before.cars - after.cars) * 50 + (before.skins - after.skins) * 30 + before.blueprints - after.blueprints;
        Require(before.gold == after.gold, "gold was lost or invented on the way");
        Require(after.bucks - before.bucks == replaced * 10, "what was replaced isn't worth the same");
        // The cast throws if a pack is left after processing, since Gain handles only single
        // rewards.
        for (const auto& reward : processed) Gain(dynamic_cast<IBaseReward&>(*reward));
    }

    void Gain(IBaseReward& reward) {
        const bool isTargeted = dynamic_cast<const ITargetedReward*>(&reward);
        // Asked before the gain, which may itself change which cars need blueprints.
        const bool anyCarNeedsThem = !Garage::GetBlueprintableCars().empty();
        reward.Gain();
        const auto* countable = dynamic_cast<const ICountableReward*>(&reward);
        // Cars and skins have no entry in the ledger, but gaining one must reach the file at once.
        if (!countable) return Saved("gain " + reward.Type()->FullName());
        if (reward.Type() == &WealthType::Stuff::Blueprints) {
            // Zero blueprints for no particular car must leave the file alone, while a targeted
            // reward is expected to save even then.
            if (countable->Amount() == 0 && !isTargeted) return Check("gain no blueprints");
            Require(isTargeted || anyCarNeedsThem, "blueprints for nobody");
            now.blueprints += countable->Amount();
            return Saved("gain blueprints");
        }
        // Whatever isn't gold is booked as bucks, so a third currency would need a branch of its
        // own. Money alone isn't written at once, hence Check.
        now.money[reward.Type() == &WealthType::Money::Gold ? Gold : Bucks] += countable->Amount();
        Check("gain " + reward.Type()->FullName());
    }

    struct Item : IPurchasableReward {
        std::shared_ptr<IPrice> GetPrice() override { return price; }
        std::shared_ptr<IReward> GetReward() override { return reward; }
        std::shared_ptr<IPrice> price;
        std::shared_ptr<IReward> reward;
    };

    void Buy() {
        const int cost = random.Below(200), amount = random.Below(20);
        Item item;
        item.price = std::make_shared<MoneyPrice>(&WealthType::Money::Bucks, cost);
        item.reward = WealthReward::FromType(&WealthType::Money::Gold, amount);
        bool isPaid = false;
        // The result is read right after this call, so the answer must come before Provide
        // returns. No answer counts as not paid.
        Purchase::Provide(item, [&](const PurchaseResult& result) { isPaid = result.IsSuccess(); });
        Require(isPaid == (now.money[Bucks] >= cost), "bought without money, or didn't with it");
        if (!isPaid) return Check("can't buy");
        // Price and goods are booked before one Saved, so the file must hold both together and a
        // kill can't separate them.
        now.money[Bucks] -= cost;
        now.money[Gold] += amount;
        Saved("buy");
    }

    void Upgrade() {
        const std::string modelName = AnyCar();
        CarUpgradeSettings::UpgradePrice price;
        // Nothing has changed yet when the car can't be upgraded, so there is nothing to check.
        if (!CarUpgradeSettings::Current().IsUpgradeable(*VehicleCatalogue::GetCarAsset(modelName), price)) return;
        const std::int64_t cost = price.GetUpgradeCost().bucks;
        bool isPaid = false;
        price.Pay([&](const PurchaseResult& result) { isPaid = result.IsSuccess(); });
        Require(isPaid == (price.IsEnoughBlueprints() && now.money[Bucks] >= cost), "upgraded without the means");
        if (!isPaid) return Check("can't upgrade");
        now.money[Bucks] -= cost;
        // Paying must not reach the file by itself, or a kill at this point would leave a player
        // who paid and got no upgrade. UpgradeCar writes both. The blueprints are needed but not
        // used up, so their number stays.
        Check("pay an upgrade");
        Garage::UpgradeCar(modelName, Garage::GetCurrentLevel(modelName) + 1);
        Saved("upgrade");
    }

    void Ride() {
        Wealth::Total().GetFuel().TrySpendForRide();
        Check("spend fuel");
        const std::string modelName = AnyCar();
        Garage::SetAsLastUsed(modelName);
        Saved("select a car");
        Garage::Crashed(modelName);
        Saved("crash");
    }

    void WatchAdvert() {
        SponsorContent& adverts = Wealth::Total().GetSponsorContent();
        adverts.WatchingAdsSucceed();
        // Null means that this advert brought no box. Otherwise the box still has to be gained by
        // the caller.
        if (WealthType::Box* box = adverts.GetBox()) {
            box->Gain();
            ++now.boxes.at(box->Id());
        }
        Check("watch an advert");
    }

    void UseUpBlueprints() {
        // Goes on once in ten draws, so that blueprints can pile up for upgrades.
        if (random.Below(10) != 0) return;
        const std::string modelName = AnyCar();
        // Must come first, because SetBlueprints overwrites the number that is subtracted here.
        now.blueprints -= Garage::GetCarInfo(modelName)->blueprints;
        Garage::SetBlueprints(modelName, 0);
        Saved("use up blueprints");
    }

    /// The name of a car that the player can drive.
    std::string AnyCar() {
        std::vector<std::string> opened;
        for (const auto& [modelName, car] : Wealth::Total().GetGarage().Cars())
            if (car.IsOpened()) opened.push_back(modelName);
        // Needs at least one opened car, which therefore has to be there for a new player too.
        return opened[random.Below(int(opened.size()))];
    }

    /// After what has to reach the file at once.
    void Saved(const std::string& action) {
        memory.saved = now;
        // The expected text comes from the wealth in memory, and Check compares it with the file,
        // so a save that didn't happen is noticed.
        savedText = GeneralJson::Write(Wealth::Total());
        Check(action);
    }

    void Check(const std::string& action) const {
        for (std::size_t i = 0; i < MoneyKinds.size(); ++i)
            Require(Money::Get(MoneyKinds[i]) == now.money[i], action + ": another amount of " + MoneyKinds[i]);
        Require(HeldBlueprints() == now.blueprints, action + ": another number of blueprints");
        // After a Check without Saved this is still the old text, so an action that writes too
        // early fails as well.
        Require(SaveLoader::LoadText(Wealth::kFileName) == savedText, action + ": the file has something else");
    }

    Memory& memory;
    Random random;
    Ledger now;
    std::string savedText;
};

/// Each run is a process of its own, which ends without a farewell.
void PlayAndKill(Memory& memory, std::uint64_t seed, int steps) {
    const pid_t run = fork();
    if (run == 0) {
        int step = 0;
        try {
            // The run is made inside the try, so a failure on loading is reported too, as step 0.
            // `step` lives outside so that the handler can read it.
            for (Run game(memory, seed); step < steps; ++step) game.Step();
        } catch (const std::exception& error) {
            const std::string text =
                "run " + std::to_string(seed) + ", step " + std::to_string(step) + ": " + error.what();
            // The array starts filled with zeros and its last byte is never written, so a text
            // that is cut off still ends properly.
            std::strncpy(memory.failure, text.c_str(), sizeof memory.failure - 1);
        }
        // Skips static destructors and exit handlers, so nothing gets a last chance to save, and
        // the child doesn't clean up what belongs to the parent.
        _exit(0);
    }
    int status = 0;
    waitpid(run, &status, 0);
    // A caught failure also exits normally and is known only by its text. This is for a child that
    // was ended by a signal.
    if (!WIFEXITED(status)) std::strcpy(memory.failure, "the game has crashed");
}

}  // namespace

TEST(LongWealthLife, NeverLosesOrInventsAnything) {
    // What all runs need is loaded before them. The player's own things aren't.
    RewardType::AllMap();
    CarUpgradeSettings::Current();
    // Set before the first fork, so that each child inherits these values. Process counts with the
    // same numbers.
    SetFields(RewardSettings::Current(), R"({"carAmend": 50, "skinAmend": 30, "blueprintAmend": 10})");

    setenv("TMPDIR", "/dev/shm", 1);  // in memory: nearly every step writes the file
    const TemporaryFolder folder;
    Files::SetDataFolder(folder.path);
    // Shared, so that the parent sees what a child writes. Ordinary memory would be copied by the
    // fork and the ledger lost with the child.
    void* shared = mmap(nullptr, sizeof(Memory), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    Memory& memory = *new (shared) Memory();

    Random random(7);
    for (int left = 100'000, seed = 1; left > 0 && !*memory.failure; ++seed) {
        // The file and the saved ledger must be cleared together, or the next run fails in its
        // first check.
        if (random.Below(20) == 0) {  // somebody new plays, before everything is won
            SaveLoader::TryDelete(Wealth::kFileName);
            memory.saved = {};
        }
        // One to 400 steps, but no more than are left: with 100 left and 251 drawn, the last run
        // takes 100.
        const int steps = std::min(left, 1 + random.Below(400));
        PlayAndKill(memory, seed, steps);
        left -= steps;
    }
    EXPECT_STREQ(memory.failure, "");
    munmap(shared, sizeof(Memory));
}
