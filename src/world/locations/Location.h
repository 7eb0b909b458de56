#pragma once

#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ui/framework/showables/IShowable.h"
#include "world/map/IMapGeneratingProcessor.h"

namespace Vrumble {

namespace ScoreSystem {
class ScoreType;
}

/// Where a ride takes place. The player chooses one in the menu; its asset's name stands for it in files.
class Location : public Asset, public IShowable, public IMapGeneratingProcessorProvider {
    DECLARE_TYPE(Location)
public:
    /// The location of the ride. Null when there are no locations.
    static Location* Current() { return GetCurrentLocation(); }
    static Location* GetCurrentLocation();
    /// The player's choice, also while a story takes place elsewhere.
    static Location* CurrentIgnoreStory();
    /// The story tells here where it goes on; it answers null while the player has the choice.
    static std::function<Location*()>& StoryLocation();

    /// Whether the player has got far enough.
    bool IsOpened() const;
    int RequiredMissionNumber() const { return requiredMissionNumber; }

    /// The name; "" when it has none.
    std::string Info() const override;
    std::string Description() const { return description; }
    Sprite* GetIcon() const override { return icon; }
    Sprite* GetBigIcon() const { return bigIcon; }
    Sprite* GetSmallIcon() const { return smallIcon; }
    Color GetColor() const { return color; }
    const std::vector<AssetReference>& Music() const { return music; }

    /// What can be scored here.
    virtual const std::vector<ScoreSystem::ScoreType*>& AvailableScoreTypes();
    /// Collects the location's score types again.
    virtual void InitScoreTypes() {}

private:
    LocalizableString localizableName;
    LocalizableString description;
    Handle<Sprite> icon;
    Handle<Sprite> bigIcon;
    Handle<Sprite> smallIcon;
    Color color = Color::White();
    int requiredMissionNumber = 0;
    std::vector<AssetReference> music;  ///< the tracks of its rides
};

}  // namespace Vrumble
