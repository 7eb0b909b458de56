/*
 * Plays deathmatches from the menu to the final table, and throws as soon as a match doesn't show
 * what it should. EnterMatch brings the profile past the tutorial and eight missions, then reaches
 * the ride by menu buttons. Fight drives it frame by frame, and CrashToStandings wrecks the
 * player's car until the final table is up. The helpers look up the current ride, car and table
 * rows anew at each call, so they work only once a ride has been loaded. One tour compares the
 * kills in the running table with those in the final one; the other two take pictures of a
 * minute's driving in one location each.
 */
#include <cstdio>
#include <functional>
#include <string>
#include <vector>

#include "HudFollower.h"
#include "MenuSteps.h"
#include "Player.h"
#include "Tour.h"
#include "app/profile/Profile.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/physics/Body.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "ride/GameMode.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/opponents/FakerManager.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/modes/Deathmatch.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/ride/deathmatch/DeathmatchContestantView.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

namespace {

void ExpectInMatch(bool holds, const std::string& what) {
    if (!holds) throw InvalidOperationError("expected: " + what);
}

// The cast is to a reference, so a current mode of another type throws std::bad_cast here.
Deathmatch& Match() {
    return dynamic_cast<Deathmatch&>(*GameMode::Current());
}

VehicleController& MatchCar() {
    return *VehicleRegistry::CurrentPlayer();
}

/// The rows of that table which the player sees.
template <class TRow>
std::vector<Deathmatching::DeathmatchContestant> ShownRows() {
    std::vector<Deathmatching::DeathmatchContestant> rows;
    // Rows are also found on canvases that aren't shown, so each row's canvas is asked. An empty
    // result thus means that the table isn't up, which CrashToStandings relies on.
    for (const TRow* row : Scenes::FindAll<TRow>())
        if (Canvas::Of(row->GetTransform())->IsShown()) rows.push_back(row->Data());
    return rows;
}

/// -1 when the player has no row.
template <class TRow>
int ShownKills() {
    // Since a player without kills has 0 and a missing one -1, callers test for presence with >= 0
    // and for absence with == -1.
    for (const auto& row : ShownRows<TRow>())
        if (row.isPlayer) return row.kills;
    return -1;
}

void GoWhenLoaded(Player& player) {
    // Looks for the button up to 600 times, 0.05 s apart, which makes 30 s. The press below is
    // tried even when that runs out.
    for (int i = 0; i < 600 && !Sight::Reach("Go"); ++i) player.Wait(0.05);
    player.Wait(0.3).Picture("match-before-go");
    PressInMenu(player, "Go");
    ExpectInMatch(GameMode::CurrentName() == "Deathmatch" && GameMode::IsPlaying(), "a deathmatch");
}

/// Somebody who has just opened the mode chooses it and the place in the menu.
void EnterMatch(Player& player, const std::string& location) {
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::Die, 2);
    Tutorial::Flags::Show::SetWeaponTip(false);
    Tutorial::Flags::Show::SetPowerupTip(false);
    // CurrentMission is asked for anew in each round, because the last round's third call has
    // replaced it. The rewards are those numbered 0 to 7.
    for (int i = 0; i < 8; ++i) {
        MissionController::CurrentMission().ForceComplete();
        MissionController::AllowCompleteCurrentMission();
        MissionController::TryGainRewardAndRecreateMission();
        Wealth::Total().OnGainedMissionReward(i);
    }
    Profile::SetCurrentLocation(*LocationsSettings::Current().GetLocation(location));
    WaitForMenuScene(player.SetConnected(true));
    NavigableWindow::OpenHomeWindow();
    player.Wait(0.5);
    for (const char* button : {"Modes", "Deathmatch"}) PressInMenu(player, button, 0.5);
    player.Picture("match-modes");
    for (const char* button : {"Select mode", "Play"}) PressInMenu(player, button);
    GoWhenLoaded(player);
}

/// Follows the arrow until the condition holds, and may press the fire key twice a second.
bool Fight(Player& player, int seconds, const std::function<bool(int frame)>& isDone, bool fires = true) {
    // A call with 60 seconds plays at most 3600 frames, numbered from 1, so a test such as frame %
    // 180 first holds after three seconds.
    HudFollower driver;
    for (int frame = 1; frame <= seconds * 60 && GameMode::IsPlaying(); ++frame) {
        driver.Think();
        if (fires && frame % 30 == 0) InputQueue::TapKey(Key::Space);
        player.Wait(1.0 / 60);
        if (isDone(frame)) return true;
    }
    // Reached both when the time is up and when the ride has ended first. Callers that need the
    // event have to check the result.
    return false;
}

/// Leaves them so little that the next blow wrecks them.
void WeakenThoseInSight() {
    for (const auto& faker : Match().Fakers()->Fakers()) {
        const SimpleHull& hull = faker->Car()->Hull();
        // Leaves a fiftieth of the full integrity: with 300 of 500 remaining, the excess is 290
        // and 10 stay. A second call then finds no excess and deals nothing.
        const float excess = hull.IntegrityRemains() - hull.Integrity() / 50;
        if (faker->IsVisible() && excess > 0)
            faker->Car()->TakeDamage(
                {.amount = excess, .armorIgnore = 1000, .source = DamageSource::FromName("script")});
    }
}

/// Wrecks the car until the ride is over, and taps on to the final table.
void CrashToStandings(Player& player) {
    // One wreck may not be enough, as a revival puts the player back on the road. Between the two
    // the car isn't in the game and is left alone.
    for (int i = 0; i < 60 && ShownRows<DeathmatchContestantViewInStats>().empty(); ++i) {
        if (GameMode::IsPlaying() && CarExtensions::IsInGame(&MatchCar())) player.Wreck();
        player.Wait(0.7);
        if (GameMode::IsPlaying()) continue;
        // Past an offer, or whatever else comes between.
        InputQueue::Tap(Sight::Reach("Leave").value_or(Sight::Reach("Close").value_or(Vector2(10, 360))));
    }
    // The loop may also have ended by its count of 60, so the table still has to be checked for.
    player.Wait(2.5);
    ExpectInMatch(ShownKills<DeathmatchContestantViewInStats>() >= 0, "a final table with the player");
}

void FilmMatch(Player& player, const std::string& location) {
    EnterMatch(player, location);
    // The condition never holds, so the fight lasts its full minute unless the ride ends sooner.
    // Frame 180 gives the number 03, and so on every three seconds up to 60.
    Fight(player, 60, [&](int frame) {
        if (frame % 180 == 0) player.Picture(Format("match-{0}-{1:D2}", location, frame / 60));
        return false;
    });
    std::printf("%s: %.0f s, %d points\n", location.c_str(), GameMode::TimeSinceStart(),
                Match().Rating().PlayerAsContestant()->score);
    CrashToStandings(player);
    player.Picture("match-" + location + "-results");
}

/// In a second match: one kill by ramming, one with a weapon, a revival, and the same kills in the final table.
void PlaySecondMatch(Player& player) {
    EnterMatch(player, "Arena");
    CrashToStandings(player);
    // The second match is entered by a switch of scene, not through the menu. GoWhenLoaded waits
    // for its button and checks the mode again.
    player.SwitchTo(2).Wait(1);
    GoWhenLoaded(player);
    ExpectInMatch(ShownRows<DeathmatchContestantViewInHUD>().size() >= 5, "four opponents and the player in the table");

    MatchCar().Hull().IncreaseArmor(1e6f);
    int rammed = 0, shot = 0;
    // Declared after the counters that its handlers write to, so it goes out of scope before them,
    // also when an expectation throws.
    DisposableSet listening;
    const auto countKill = [&](const Deathmatching::Faker& faker) {
        // Only wrecks that the player's car has caused count. A collision adds to the rammed ones,
        // any other source to the shot ones.
        listening.Add(faker.Car()->Crashed().Subscribe([&](const DamageSource& source) {
            if (source.Initiator() == MatchCar().GetBody()) ++(source.As<CollisionDamageSource>() ? rammed : shot);
        }));
    };
    for (const auto& faker : Match().Fakers()->Fakers()) countKill(*faker);
    // Opponents that join later need the handler too, or their wrecks would go uncounted.
    listening.Add(Match().Fakers()->FakerAppeared().Subscribe([&](const auto& args) { countKill(args.faker); }));
    const auto ram = [&](int frame) {
        if (frame % 30 == 0) WeakenThoseInSight();
        return rammed > 0;
    };
    // Firing is off here, so that the weakened opponents are left for the ram.
    ExpectInMatch(Fight(player, 300, ram, false), "an opponent rammed");
    player.Wait(0.2).Picture("match-rammed");
    ExpectInMatch(Fight(player, 300, [&](int) { return shot > 0; }), "an opponent wrecked with a weapon from a crate");
    player.Wait(0.2).Picture("match-shot");
    std::printf("%d rammed and %d shot in %.0f s\n", rammed, shot, GameMode::TimeSinceStart());

    player.Wreck().Wait(0.2);
    ExpectInMatch(ShownKills<DeathmatchContestantViewInHUD>() == -1, "the wrecked player is out of the table");
    player.Wait(1).Picture("match-revived");
    // One rammed and one shot make at least two, so this fails if the revival has reset the count.
    ExpectInMatch(ShownKills<DeathmatchContestantViewInHUD>() >= 2, "the revived player is back, with the kills");
    const int kills = ShownKills<DeathmatchContestantViewInHUD>();
    CrashToStandings(player);
    player.Picture("match-results");
    ExpectInMatch(ShownKills<DeathmatchContestantViewInStats>() == kills, "the same kills in the final table");
}

// Nothing refers to these objects by name. Constructing them is what hands each name and its
// function to Tour.
const Tour secondMatchTour("deathmatch", PlaySecondMatch);
const Tour downtownMatchTour("deathmatch-downtown", [](Player& player) { FilmMatch(player, "Downtown"); });
const Tour arenaMatchTour("deathmatch-arena", [](Player& player) { FilmMatch(player, "Arena"); });

}  // namespace

}  // namespace Vrumble
