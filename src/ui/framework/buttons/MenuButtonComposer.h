#pragma once

#include <vector>

#include "ui/framework/buttons/MenuButtonBase.h"

namespace Vrumble {

/// Several buttons for one window. What it is told goes to all of them, in their order; what it is asked, the first one
/// answers, so there has to be one.
class MenuButtonComposer final : public MenuButtonBase {
    DECLARE_TYPE(MenuButtonComposer)
public:
    void AddButton(MenuButtonBase* button) { innerButtons.push_back(button); }

    RectTransform& GetRectTransform() const override { return First().GetRectTransform(); }
    bool Interactable() const override { return First().Interactable(); }
    bool IsAlert() const override { return First().IsAlert(); }
    TextGUI* Title() const override { return First().Title(); }
    SpriteImage* Alert() const override { return First().Alert(); }
    SpriteImage* Icon() const override { return First().Icon(); }

    Disposable AddClicked(std::function<void()> handler) override;
    void Init(const WindowInfo& info, std::function<void()> onClick) override;
    void Init(const std::string& text, Sprite* sprite, std::function<void()> onClick) override;
    void ResetState() override;

    using MenuButtonBase::SetComingSoon;
    void SetAlert(bool value) override;
    void SetActive(bool value) override;
    void SetComingSoon(const ComingSoonOptions* options) override;
    void SetInteractable(bool value) override;
    void SetSpecialObjectState(bool value) override;
    void SetTimer(DateTime date) override;
    void StopTimer() override;

private:
    MenuButtonBase& First() const;
    template <class Action>
    void ForEach(Action action);

    std::vector<Handle<MenuButtonBase>> innerButtons;
};

}  // namespace Vrumble
