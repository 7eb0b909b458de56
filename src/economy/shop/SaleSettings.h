#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "core/settings/ScriptableSettings.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

class WealthType;

/// The shop's sales. They run one after another, each once, and each begins when a screen first asks for it.
class SaleSettings final : public ScriptableSettings<SaleSettings> {
    DECLARE_TYPE(SaleSettings)
public:
    /// The first session that has sales.
    static constexpr int sessionOffset = 3;

    enum class SaleTarget { Bucks, Gold, Boxes };

    /// One sale. Its icon and text are those of its banner.
    class SaleInfo final : public IShowable {
        DECLARE_RECORD(SaleInfo)
    public:
        /// Fixes the end. Only the first call counts.
        void Init(DateTime startTime);
        /// Raised once, at the end time. Needs `Init`.
        Event<>& Ended() const { return running->ended; }
        DateTime EndTime() const { return running ? running->endTime : DateTime(); }
        bool IsValide() const { return EndTime() > DateTime::Now(); }

        float Duration() const { return duration; }
        float Amount() const { return amount; }
        /// How many times as much the same money buys; 1 for a sale of nothing.
        float Multiplier() const { return amount > 0 ? 1 / amount : 1; }
        SaleTarget Target() const { return target; }
        WealthType& GetWealthType() const;
        bool PlayAnimation() const { return playAnimation; }

        Sprite* GetIcon() const override { return imageLabel; }
        /// The title and, below it, the discount; unless `SetInfo` has replaced that.
        std::string Info() const override;
        void SetInfo(std::string value) { replacedInfo = std::move(value); }
        std::string GetDescription() const;

    private:
        struct Running {
            DateTime endTime;
            Event<> ended;
            DisposableSet timer;
        };

        std::string Percents() const;

        float duration = 24;  ///< hours
        float amount = 0.5f;  ///< the part of the price that is taken off, 0 to 1
        SaleTarget target = SaleTarget::Bucks;
        Handle<Sprite> imageLabel;
        LocalizableString localization;        ///< the title
        LocalizableString targetLocalization;  ///< names what is on sale
        bool playAnimation = false;            ///< the banner moves

        std::shared_ptr<Running> running;
        std::optional<std::string> replacedInfo;
    };

    void OnLoad() override;

    /// The sale of a player in that session. Starts the next sale when the last one is over.
    bool TryGetSaleInfo(int sessionNumber, SaleInfo*& info);
    /// The sale of this player's session, or null.
    static SaleInfo* OfThisSession();
    /// Whether the current sale is over, or none has begun yet.
    bool IsPrevSalaEnd();

    void SaveData() const;
    void LoadData();

private:
    int Count() const { return int(sales.size()); }

    std::vector<SaleInfo> sales;

    DateTime lastSaleStartTime;
    int lastSaleIndex = -1;  ///< -1 before the first sale, the number of sales after the last
};
ENUM_NAMES(SaleSettings::SaleTarget, Bucks, Gold, Boxes)

}  // namespace Vrumble
