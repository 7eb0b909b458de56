#pragma once

#include "carlogic/abilities/DisplayableAbility.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class DisplayableAbility;
class TextGUI;

/// Shows an older car's ability, and goes when that ends.
class AbilityView : public Component {
    DECLARE_TYPE(AbilityView)
public:
    /// A view that doesn't fit the ability removes itself.
    void Init(DisplayableAbility& value);

protected:
    AbilityView() = default;

    virtual bool IsAbilityValid() const { return true; }
    virtual void Entry() {}
    virtual void UpdateView() = 0;

    Handle<DisplayableAbility> ability;
};

/// A text, for an ability without a view of its own.
class DummyAbilityView final : public AbilityView {
    DECLARE_TYPE(DummyAbilityView)
protected:
    void UpdateView() override;

private:
    Handle<TextGUI> infoView;
};

}  // namespace Vrumble
