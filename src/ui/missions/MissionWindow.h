#pragma once

#include "ui/missions/QuestWindow.h"

namespace Engine {
class Panel;
class PanelStyle;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class Location;
class Mission;
class TextGUI;

/// A mission: its name, its reward and its quests.
class MissionWindow final : public QuestWindow {
    DECLARE_TYPE(MissionWindow)
public:
    /// "Mission #7"; the endless ones share a name.
    static std::string NameOf(const Mission& mission);

    bool NeedHideLocations() const { return needHideLocations; }
    void SetNeedHideLocations(bool value) { needHideLocations = value; }

    void DisplayMission(const Mission& mission);
    /// Shows that a mission can't be played yet, and keeps its reward secret.
    void SetState(bool available);
    /// Hides what it has too much of, and keeps that for later.
    void ShowQuests(const std::vector<ScoreSystem::Quest>& quests) override;
    void ShowLocations(const std::vector<Location*>& locations);

protected:
    void OnCreate() override;

private:
    Handle<TextGUI> header;
    Handle<SpriteImage> lockIcon;
    Handle<LabeledIcon> rewardInfo;
    Handle<SceneObject> unknownRewardView;
    Handle<SceneObject> questItemTemplate;  ///< an IView of quests
    Handle<Transform> contentArea;
    Handle<LabeledIcon> firstLocationIcon;  ///< may be missing
    Handle<Panel> background;
    Handle<PanelStyle> lockedBgSprite;
    float spacing = 30;  ///< units between the badges of locations
    bool needHideLocations = false;

    Handle<PanelStyle> normalBgSprite;
    std::vector<Handle<SceneObject>> items;
    std::vector<Handle<LabeledIcon>> locationIcons;
};

}  // namespace Vrumble
