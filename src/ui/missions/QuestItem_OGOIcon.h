#pragma once

#include "ui/missions/QuestItem.h"

namespace Vrumble {

/// Says also which quests have to be done within one ride.
class QuestItem_OGOIcon : public QuestItem {
    DECLARE_TYPE(QuestItem_OGOIcon)
protected:
    void OnShow(const Quest& quest) override;
    /// The quest's text, followed by its progress.
    std::string GetDescription(const Quest& quest) const override;

private:
    Handle<SceneObject> oneGameOnlyIcon;  ///< may be missing
};

}  // namespace Vrumble
