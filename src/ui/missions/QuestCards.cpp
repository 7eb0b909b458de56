/*
 * Fills quest items and cards from a quest and keeps their marks, colours and location badges in
 * step with it. Assign drives it all: it stores the quest, sets icon and text through virtual
 * getters, then calls OnShow, where each subclass adds its own parts. Cards are reused, so every
 * step has to undo what an earlier quest left behind. Location badges are made on demand and kept
 * for later quests.
 */
#include <algorithm>

#include "core/logs/Log.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Panel.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/missions/QuestCard.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

DEFINE_TYPE(QuestItem, BASES(LabeledIcon) FIELDS(doneMark, hideIconOnDone))
DEFINE_TYPE(QuestItem_OGOIcon, BASES(QuestItem) FIELDS(oneGameOnlyIcon))
DEFINE_TYPE(QuestCard, BASES(QuestItem_OGOIcon) FIELDS(firstLocationIcon, dimmer, progressView, progressbar, background,
                                                       normalSkin, completedSkin, field, fieldColors))

namespace {

constexpr Color Ink{0.169f, 0.137f, 0.278f};

/// False when it asks for enemies, and the chosen mode has others.
bool CanBeDoneInMode(const ScoreSystem::Quest& quest) {
    const ScoreSystem::ScoreType* type = quest.Type();
    // A quest without a type, or with a type of another prefix, passes at once. Only types that
    // share the prefix of DestroyCopCars are looked up by full name in the settings of the current
    // mode.
    return !type || type->Prefix() != ScoreSystem::ScoreType::DestroyCopCars.Prefix() ||
           EnemyTypeSettingsSuite::Current().GetActualSettings().Has(type->FullName());
}

}  // namespace

// The parameter is moved from in the first step, so all later steps read the stored copy. The
// object is made visible last, when its content is complete.
void QuestItem::Assign(Quest quest) {
    data = std::move(quest);
    Show(GetIconSprite(data), GetDescription(data));
    ActualizeDoneMark(data);
    OnShow(data);
    Show();
}

bool QuestItem::IsVisible() const {
    return Owner().IsActiveSelf();
}
void QuestItem::SetVisible(bool value) {
    Owner().SetActive(value);
}

void QuestItem::ActualizeDoneMark(const Quest& quest) {
    if (doneMark) doneMark->Owner().SetActive(quest.IsCompleted());
    // Sets both states, so that a card which showed a completed quest gets its icon back for an
    // open one.
    if (hideIconOnDone && icon) icon->SetEnabled(!quest.IsCompleted());
}

Sprite* QuestItem::GetIconSprite(const Quest& quest) const {
    return quest.Type() ? quest.Type()->GetIcon() : nullptr;
}

void QuestItem_OGOIcon::OnShow(const Quest& quest) {
    // The hint matters only while the quest is still open, so completion removes it.
    if (oneGameOnlyIcon) oneGameOnlyIcon->SetActive(quest.OneGameOnly && !quest.IsCompleted());
}

std::string QuestItem_OGOIcon::GetDescription(const Quest& quest) const {
    return Format("{0} ({1}/{2})", quest.GetShortDescription(), quest.CurrentScore(), quest.Required());
}

void QuestCard::HideLocations() {
    // Switches off the parent that the first icon shares with its copies, which hides all badges
    // at once. ShowLocationsOf looks at the same flag and then leaves the badges alone.
    if (firstLocationIcon) firstLocationIcon->GetTransform().Parent()->Owner().SetActive(false);
}

void QuestCard::OnShow(const Quest& quest) {
    const bool isCompleted = quest.IsCompleted();
    WearSkin(isCompleted);
    progressView->SetText(isCompleted ? "" : Format("{0}/{1}", quest.CurrentScore(), quest.Required()));
    if (progressbar) progressbar->SetFraction(quest.Progress());
    // A completed quest keeps full opacity even if the chosen mode lacks its enemies, as there is
    // nothing left to do for it.
    if (dimmer) dimmer->SetAlpha(isCompleted || CanBeDoneInMode(quest) ? 1 : 0.4f);
    if (firstLocationIcon) ShowLocationsOf(quest);
    QuestItem_OGOIcon::OnShow(quest);
}

void QuestCard::WearSkin(bool isCompleted) {
    if (background) background->SetStyle(isCompleted ? completedSkin : normalSkin);
    SetColor(isCompleted ? Ink : Color::White());
    // The colour follows the card's place among its siblings and wraps round: with 3 colours, the
    // card at index 4 gets colour 4 % 3 = 1. The check for an empty list also prevents a division
    // by zero.
    if (field && !fieldColors.empty())
        field->SetColor(fieldColors[std::size_t(GetTransform().SiblingIndex()) % fieldColors.size()]);
}

void QuestCard::ShowLocationsOf(const Quest& quest) {
    firstLocationIcon->Owner().SetActive(false);
    // The first icon becomes badge 0, so it is used itself before copies are made of it.
    if (locationIcons.empty()) locationIcons.push_back(firstLocationIcon);
    const std::vector<std::string>* names = quest.GetLocationNames();
    if (!names) return ShowLocations({});
    if (!firstLocationIcon->GetTransform().Parent()->Owner().IsActiveSelf()) return;
    std::vector<Location*> locations;
    std::string list;
    for (const std::string& name : *names) {
        list += (list.empty() ? "" : ", ") + name;
        // A name without a known location gets no badge but stays in the logged list, so the log
        // can show more names than locations got.
        if (Location* location = LocationsSettings::Current().GetLocation(name)) locations.push_back(location);
    }
    ShowLocations(locations);
    const auto shown = std::ranges::count_if(locationIcons, [](const auto& each) { return each->Owner().IsActive(); });
    Log::UI().AddText(Format("{0} show {1} locs: {2} (got {3}; shown {4})", quest.Type()->FullName(), names->size(),
                             list, locations.size(), shown));
}

void QuestCard::ShowLocations(const std::vector<Location*>& locations) {
    // Runs to the longer of both lists, to add missing badges and also to hide surplus ones. From
    // 1 badge and 3 locations, i = 1 and i = 2 each add a copy; a later quest with 1 location
    // keeps badge 0 and deactivates the other two.
    for (std::size_t i = 0; i < std::max(locationIcons.size(), locations.size()); ++i) {
        if (i == locationIcons.size())
            locationIcons.push_back(Instantiate(*firstLocationIcon, firstLocationIcon->GetTransform().Parent()));
        LabeledIcon& badge = *locationIcons[i];
        badge.Owner().SetActive(i < locations.size());
        if (i >= locations.size()) continue;
        badge.Show(locations[i]->GetSmallIcon(), locations[i]->Info());
        badge.SetColor(locations[i]->GetColor());
    }
}

}  // namespace Vrumble
