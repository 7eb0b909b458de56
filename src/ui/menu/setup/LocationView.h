#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "core/localization/LocalizableString.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class Location;
class TextGUI;

/// The tile of a place on the map. One that gets no place keeps the look of its template.
class LocationView final : public DisposableBehaviour {
    DECLARE_TYPE(LocationView)
public:
    /// Shows the location. Its lock goes with the mission that opens the place.
    void Init(Location& value);
    Location* GetLocation() const { return location; }
    /// Raised by a press.
    Event<LocationView&>& Selected() { return selected; }

    void SetLock(int requiredMissionNumber) const;
    void SetUnlock() const;
    void SetSelected() const;
    void SetDeselected() const;
    /// Sets the picture of what there is to wreck.
    void SetPopsIcon(Sprite* picture) const;

private:
    Handle<SpriteImage> icon;
    Handle<TextGUI> locationName;
    Handle<Graphic> field;  ///< has the place's colour; may be missing
    Handle<Button> selectButton;
    Handle<SceneObject> locker;
    Handle<TextGUI> lockerText;
    LocalizableString lockerTemplateText{"location.lock"};
    Handle<SpriteImage> props;  ///< may be missing
    Handle<SceneObject> selectionState;

    Handle<Location> location;
    Event<LocationView&> selected;
};

}  // namespace Vrumble
