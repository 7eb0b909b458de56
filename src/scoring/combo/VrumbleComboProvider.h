#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/components/CounterValueView.h"
#include "core/components/PromoGameViewController.h"
#include "core/lifetime/DisposableBehaviour.h"
#include "core/localization/LocalizableString.h"
#include "engine/math/Vector3.h"
#include "engine/ui/SpriteImage.h"
#include "scoring/combo/VrumbleComboSettings.h"
#include "ui/framework/texts/EmergingText.h"

namespace Vrumble::ScoreSystem {

class ScoreType;

/// Shows the points of a ride, and keeps the combo going: each gain counts, a pause ends it.
class VrumbleComboProvider final : public DisposableBehaviour, public IFloatingPoints {
    DECLARE_TYPE(VrumbleComboProvider)
public:
    /// Raised when a gain has counted for the combo.
    static Event<>& OnVrumblePointsGained();
    /// Raised when the combo is over.
    static Event<>& OnVrumbleComboReset();

    static float ComboTimeout();
    static void ResetCombo();

    /// What boosters have added since this object was made, as a number that runs up.
    const CounterValueView& BonusVrumblePoints() const { return bonusVrumblePoints; }

    RectTransform* ContentArea() const override { return contentArea; }
    void InitArea(RectTransform& area) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDisposing() override;

private:
    void OnGainVrumblePoints();
    void OnBonusVrumblepointsGain(std::int64_t value);
    void OnEmergePositionedScoreIncreasing(Vector3 place, const ScoreType& type, std::uint32_t amount);
    void SetComboView(const VrumbleComboSettings::Combo& combo);
    EmergingText* GetAvailableEmerger();

    Handle<RectTransform> contentArea;
    Handle<EmergingText> emergingTemplate;  ///< the common one when none is set
    Handle<TextGUI> currentSPView;
    Handle<TextGUI> bonusSPView;
    Handle<TextGUI> comboSPView;
    LocalizableString scoreText{"score"};
    LocalizableString comboText{"combo"};
    std::string scorePrefixSP = "+";
    std::string scorePrefixBucks = "+$";
    Handle<SpriteImage> spIcon;
    Handle<SpriteImage> bucksIcon;

    Disposable comboTimer;
    std::vector<Handle<EmergingText>> emergers;
    std::vector<Handle<EmergingText>> availables;  ///< floating texts that have finished, kept for reuse
    CounterValueView currentVrumblePoints;
    CounterValueView bonusVrumblePoints;
    std::string currentPrefix;
};

}  // namespace Vrumble::ScoreSystem
