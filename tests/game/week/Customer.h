#pragma once

#include <string>

namespace Vrumble {

class IMoneyPrice;
class Ledger;
class OfferWindow;
class Sitting;

/// The week's player between rides: collects all that is offered, and upgrades and buys what the wallet allows. Reads
/// the game's state to decide, acts by presses alone, and writes each price into the ledger.
class Customer {
public:
    Customer(Sitting& hands, Ledger& ledger) : hands(hands), ledger(ledger) {}

    /// Answers what has opened by itself: a reward, a box, a prize, an offer. False when there is nothing.
    bool AnswerWindow();
    /// Comes home from any window of the menu.
    void GoHome();

    // These begin and end in the main menu.
    /// Presents, quests, levels, the free spin and the free boxes.
    void Collect();
    /// Upgrades first, then cars, offers and skins.
    void Spend();
    /// Boxes for their blueprints, and gold for the bolts that no car asks for any more.
    void SpendTheRest();
    void ChooseStrongestCar();

private:
    void TakeRewards();
    void CollectDailyThings();
    void CollectLevels();
    void TakeFreeBoxes();

    void Upgrade();
    void BuyInShowroom();
    void GrabCars();
    void LookAtOffers();
    void BuySkin();
    void AnswerOffer(const OfferWindow& window);
    /// False when the player can't pay for it.
    bool BuyInShop(const std::string& reward);
    void Browse(const std::string& model);
    void Pay(const IMoneyPrice& price, const std::string& button);

    Sitting& hands;
    Ledger& ledger;
};

}  // namespace Vrumble
