#pragma once

#include <memory>
#include <vector>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "scoring/types/LocationComparer.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {

class DoubleLocationBlock;
class LabeledIcon;
class LightHorizontalLayoutGroup;
class Location;
class LocationView;
class TextGUI;

/// All places, and a panel that tells of the highlighted one.
class MapView final : public View<> {
    DECLARE_TYPE(MapView)
public:
    static constexpr int LocationInBlock = 2;

    /// Raised when the player's choice is saved.
    Event<Location&>& LocationSelected() { return locationSelected; }

protected:
    void OnInit() override;
    void OnShow() override;

private:
    void CreateViews();
    void Highlight(LocationView& view);
    void UpdateLeftSidePanel(Location& location);
    void Select();
    /// What can be scored there, the most telling first.
    std::vector<ScoreSystem::ScoreType*> GetScoreTypes(Location& location) const;

    Handle<DoubleLocationBlock> blockTemplate;
    Handle<Transform> container;
    Handle<LightHorizontalLayoutGroup> layouGroup;
    Handle<TextGUI> locationName;
    Handle<TextGUI> locationDescription;
    Handle<SceneObject> itemsHeading;
    Handle<LabeledIcon> itemTemplate;
    Handle<Transform> itemsContainer;
    Handle<Button> selectButton;
    Handle<SceneObject> selectButtonDisableMask;  ///< covers the button for a locked place

    std::unique_ptr<ScoreSystem::ScoreType::LocationComparer> comparerForOpenedLocation;
    std::unique_ptr<ScoreSystem::ScoreType::LocationComparer> comparerForLockLocation;
    std::vector<Handle<LocationView>> views;  ///< those with a place
    Handle<LocationView> lastSelected;
    std::vector<Handle<LabeledIcon>> itemsViews;
    Event<Location&> locationSelected;
};

}  // namespace Vrumble
