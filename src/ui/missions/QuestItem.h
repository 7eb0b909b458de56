#pragma once

#include "scoring/quests/Quest.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/framework/views/IView.h"

namespace Vrumble {

/// A quest as an icon with a text, as it was when it was assigned. It is visible while its object is active.
class QuestItem : public LabeledIcon, public IView<>, public IView<ScoreSystem::Quest>, public IShowHideHandler {
    DECLARE_TYPE(QuestItem)
public:
    using Quest = ScoreSystem::Quest;
    using LabeledIcon::Show;

    const Quest& Data() const override { return data; }
    void Assign(Quest quest) override;

    IShowHideHandler* GetShowHideHandler() override { return this; }
    // Never raised: the item says itself whether it is visible.
    Event<>& Shown() override { return shown; }
    Event<>& Hided() override { return hided; }
    ShowState State() const override { return ShowState::Create(IsVisible()); }
    void Show() override { SetVisible(true); }
    void Hide() override { SetVisible(false); }
    void Dispose() override {}

    virtual bool IsVisible() const;
    virtual void SetVisible(bool value);

protected:
    QuestItem() = default;

    virtual void OnShow(const Quest&) {}
    virtual void ActualizeDoneMark(const Quest& quest);
    virtual Sprite* GetIconSprite(const Quest& quest) const;
    virtual std::string GetDescription(const Quest& quest) const { return quest.GetRemainsDescription(); }

private:
    Handle<SpriteImage> doneMark;  ///< seen once the quest is done; may be missing
    bool hideIconOnDone = true;

    Quest data;
    Event<> shown;
    Event<> hided;
};

}  // namespace Vrumble
