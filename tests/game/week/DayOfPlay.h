#pragma once

#include <optional>
#include <string>

#include "engine/events/Disposable.h"
#include "game/week/Customer.h"
#include "game/week/Ledger.h"
#include "game/week/Sitting.h"

namespace Vrumble {

struct WeekDiary;

/// One day of the first week, from the start of the game to its end: ten rides through all modes that are open, a
/// visit to the menu after each, and one to the shop after every five. It acts by presses and keys alone.
class DayOfPlay {
public:
    /// Days are counted from 0. `name` heads the lines that it prints.
    DayOfPlay(int day, WeekDiary& diary, std::string name);
    void Play();
    /// Fails the test unless wallet and garage hold what the ledger says.
    void Reconcile(const std::string& when) const;
    /// Returns how many errors the game has reported.
    int Quit() { return hands.Quit(); }

    static int Missions();
    static int Level();

private:
    void GoThroughTutorial();
    void KeepBooks();

    void VisitMenu(bool goesShopping);
    void LookAtRating();
    void ChooseRide();
    void Ride();
    void Drive();
    void LeaveRide();
    void NoteRide();
    void NoteMilestones();

    const int day;
    WeekDiary& diary;
    const std::string name;
    const double secondsBefore;  ///< played on earlier days
    Sitting hands;
    Customer customer;
    Ledger::Amounts pickedUp;          ///< in this ride
    std::optional<int> watchedPeriod;  ///< the rating's period in which the player has looked at the table last
    Engine::DisposableSet listening;
};

}  // namespace Vrumble
