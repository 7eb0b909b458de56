/*
 * Turns score events into the combo and its display. A gain of VrumblePoints updates the running
 * total, restarts the pause timer, feeds VrumbleCombo and then raises OnVrumblePointsGained; when
 * the timer runs out, ResetCombo takes the level back to 0. A level change comes back through
 * LevelChanged and redraws the combo text. Positioned gains take a separate path to floating
 * texts, which are pooled. The combo state is static and outlives this object, so disposing resets
 * it.
 */
#include "scoring/combo/VrumbleComboProvider.h"

#include "app/abtests/AbWrappers.h"
#include "core/formats/FormatHelper.h"
#include "core/routines/SceneComponentExtensions.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "scoring/combo/VrumbleCombo.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(VrumbleComboProvider,
            BASES(DisposableBehaviour) FIELDS(contentArea, emergingTemplate, currentSPView, bonusSPView, comboSPView,
                                              scoreText, comboText, scorePrefixSP, scorePrefixBucks, spIcon, bucksIcon))

namespace {

void Show(TextGUI* view, const std::string& text) {
    if (view) view->SetText(text);
}

/// Big hits are read from afar, small ones don't hide the road.
float PartOfFullSize(std::uint32_t points) {
    // Both limits are inclusive: 70 points give 1, 69 and 15 give 0.58, and 14 gives 0.47.
    return points >= 70 ? 1 : points >= 15 ? 0.58f : 0.47f;
}

}  // namespace

Event<>& VrumbleComboProvider::OnVrumblePointsGained() {
    static FirstUse<Event<>> gained;
    return gained;
}
Event<>& VrumbleComboProvider::OnVrumbleComboReset() {
    static FirstUse<Event<>> reset;
    return reset;
}

void VrumbleComboProvider::ResetCombo() {
    // The level is back at 0 before the event goes out, so its listeners already read the base
    // combo. Unlike LevelChanged, the event is raised even when the level was 0.
    VrumbleCombo::ResetMultiplier();
    OnVrumbleComboReset().Raise();
}

float VrumbleComboProvider::ComboTimeout() {
    return VrumbleCombo::Settings().ComboTimeout();
}

void VrumbleComboProvider::OnCreate() {
    AddToThis(
        Score::OnIncreasedAtPosition().Subscribe([this](Vector3 place, const ScoreType& type, std::uint32_t amount) {
            OnEmergePositionedScoreIncreasing(place, type, amount);
        }));
    AddToThis(
        Score::OnVrumblePointsBonused().Subscribe([this](std::int64_t value) { OnBonusVrumblepointsGain(value); }));
    AddToThis(Score::OnScoreIncreased().Subscribe([this](const ScoreType& type) {
        if (type == ScoreType::VrumblePoints) OnGainVrumblePoints();
    }));
    AddToThis(VrumbleCombo::LevelChanged().Subscribe([this] { SetComboView(VrumbleCombo::Current()); }));
}

void VrumbleComboProvider::OnStart() {
    const bool showsPoints = AbWrappers::casual_mode::AllowVrumblePoints();
    if (spIcon) spIcon->SetEnabled(showsPoints);
    if (bucksIcon) bucksIcon->SetEnabled(!showsPoints);
    currentPrefix = showsPoints ? scorePrefixSP : scorePrefixBucks;
}

void VrumbleComboProvider::OnFrame() {
    if (currentVrumblePoints.WasAnimActiveInPrevFrame())
        Show(currentSPView, FormatHelper::GetPrettyView(currentVrumblePoints.GetValueToDiplay()));
}

void VrumbleComboProvider::OnDisposing() {
    ResetCombo();
}

void VrumbleComboProvider::InitArea(RectTransform& area) {
    contentArea = &area;
    for (EmergingText* emerger : emergers)
        if (emerger) emerger->GetTransform().SetParent(&area, false);
}

void VrumbleComboProvider::OnGainVrumblePoints() {
    currentVrumblePoints.SetNewCurrent(Score::CurrentGame().VrumblePoints());
    // The old timer has to go first, or it would still end the combo at its own time. With a
    // timeout of 5 seconds, gains at 0 and 4 end the combo at 9, not at 5.
    comboTimer.Dispose();
    comboTimer = Streams::Timer(ComboTimeout()).Subscribe([](Unit) { ResetCombo(); });
    AddToThis(comboTimer);
    VrumbleCombo::OnGainVrumblepoints();
    OnVrumblePointsGained().Raise();
}

void VrumbleComboProvider::OnBonusVrumblepointsGain(std::int64_t value) {
    Show(bonusSPView, value > 0 ? "x2" : "");
    bonusVrumblePoints.IncreaseCurrent(value);
}

void VrumbleComboProvider::OnEmergePositionedScoreIncreasing(Vector3 place, const ScoreType& type,
                                                             std::uint32_t amount) {
    if (!(type == ScoreType::VrumblePoints)) return;
    EmergingText* emerger = GetAvailableEmerger();
    if (!emerger) return;
    emerger->Init(currentPrefix + std::to_string(amount), VrumbleCombo::Current().color);
    const bool hasPlace = place != Vector3();  // points from nowhere in particular come with the origin
    emerger->RiseFrom(hasPlace ? std::optional(place) : std::nullopt, PartOfFullSize(amount));
}

void VrumbleComboProvider::SetComboView(const VrumbleComboSettings::Combo& combo) {
    const bool isWorthMore = combo.multiplier >= 2;
    // The text shows the level's own multiplier without kGlobalMultiplier: a level worth 2 reads
    // x2, while VrumbleCombo::Multiplier gives 6. Levels worth 1 show nothing.
    Show(comboSPView, isWorthMore ? Format("{0} x{1}", comboText.CurrentTranslation(), combo.multiplier) : "");
    if (isWorthMore && comboSPView) comboSPView->SetColor(combo.color);
}

EmergingText* VrumbleComboProvider::GetAvailableEmerger() {
    // Handles can have gone empty while they waited, so such entries are dropped until a usable
    // text turns up.
    while (!availables.empty()) {
        EmergingText* available = availables.front();
        availables.erase(availables.begin());
        if (available) return available;
    }
    if (!emergingTemplate) emergingTemplate = EmergingText::LoadFromResources();
    if (!emergingTemplate || !contentArea) return nullptr;
    EmergingText* emerger = emergingTemplate->Dublicate(contentArea).Get<EmergingText>();
    emergers.push_back(emerger);
    // Subscribed once, when the text is made: a reused text returns to the pool through this same
    // subscription, and a second one would list it twice.
    AddToThis(emerger->OnDone.Add([this, emerger] { availables.push_back(emerger); }));
    return emerger;
}

}  // namespace Vrumble::ScoreSystem
