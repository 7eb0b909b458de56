#include "GameTest.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Wealth.h"

using namespace Vrumble;

namespace {

using Kind = WealthType::Money;

class WalletTest : public GameTest {
protected:
    WalletTest() {
        changed = Money::OnMoneyChanged().Subscribe([this] { ++changes; });
    }
    ~WalletTest() override { changed.Dispose(); }

    Disposable changed;
    int changes = 0;
};

}  // namespace

TEST_F(WalletTest, SpendsWhatItHasAndNoMore) {
    Money::Put(Kind::Gold, 30);
    EXPECT_FALSE(Money::TrySpend(Kind::Gold, 31));
    EXPECT_EQ(Money::Get(Kind::Gold), 30);
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(Money::TrySpend(Kind::Gold, 30));
    EXPECT_EQ(Money::Get(Kind::Gold), 0);

    Money::Put("Money.Bolts", 30);
    EXPECT_EQ(Money::SpendAllOrPart("Money.Bolts", 100), 30u);
    EXPECT_EQ(Money::Get(Kind::Bolts), 0);
    changes = 0;
    EXPECT_EQ(Money::SpendAllOrPart("Money.Bolts", 100), 0u);
    EXPECT_EQ(changes, 0);
}
