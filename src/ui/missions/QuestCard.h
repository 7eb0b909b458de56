#pragma once

#include <vector>

#include "ui/missions/QuestItem_OGOIcon.h"

namespace Engine {
class CanvasGroup;
class Panel;
class PanelStyle;
}  // namespace Engine

namespace Vrumble {

class Location;
class Progressbar;

/// A quest as a card: how far it is, and where it can be done.
class QuestCard final : public QuestItem_OGOIcon {
    DECLARE_TYPE(QuestCard)
public:
    bool IsCompleted() const { return Data().IsCompleted(); }
    /// Where it can be done isn't shown from now on.
    void HideLocations();

protected:
    void OnShow(const Quest& quest) override;
    std::string GetDescription(const Quest& quest) const override { return quest.GetDescription(); }

private:
    void WearSkin(bool isCompleted);
    void ShowLocationsOf(const Quest& quest);
    void ShowLocations(const std::vector<Location*>& locations);

    Handle<LabeledIcon> firstLocationIcon;  ///< the others are copies of it, beside it
    Handle<CanvasGroup> dimmer;  ///< fades a quest for enemies that the chosen mode doesn't have; may be missing
    Handle<TextGUI> progressView;
    Handle<Progressbar> progressbar;  ///< may be missing
    Handle<Panel> background;
    Handle<PanelStyle> normalSkin;
    Handle<PanelStyle> completedSkin;  ///< light: what is coloured turns dark, to be read on it
    Handle<Graphic> field;             ///< behind the icon; may be missing
    std::vector<Color> fieldColors;    ///< for one card after the other, and then anew

    std::vector<Handle<LabeledIcon>> locationIcons;
};

}  // namespace Vrumble
