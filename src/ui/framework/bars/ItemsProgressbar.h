#pragma once

#include <utility>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

template <class T = void>
class ItemsProgressbar;

/// Shows as many things of a row as its value says.
template <class T>
class ItemsProgressbar : public Progressbar {
    REFLECT_CLASS(ItemsProgressbar, BASES(Progressbar) FIELDS(items))

    float Value() const override { return GetValue(); }
    void SetValue(float value) override {
        for (std::size_t i = 0; i < items.size(); ++i)
            if (items[i]) SetShowed(*items[i], float(i) < value);
    }
    float MinValue() const override { return 0; }
    void SetMinValue(float) override {}
    float MaxValue() const override { return float(items.size()); }
    void SetMaxValue(float) override {}

    virtual void InitItems(std::vector<Handle<T>> value) { items = std::move(value); }
    /// The value of the last item that is shown; gaps before it don't count.
    virtual float GetValue() const {
        std::size_t count = items.size();
        while (count > 0 && !(items[count - 1] && IsShowing(*items[count - 1]))) --count;
        return float(count);
    }

protected:
    ItemsProgressbar() = default;

    virtual void SetShowed(T& item, bool value) = 0;
    virtual bool IsShowing(const T& item) const = 0;

private:
    std::vector<Handle<T>> items;
};

template <class T>
class ComponentsProgressbar : public ItemsProgressbar<T> {
    REFLECT_CLASS(ComponentsProgressbar, BASES(ItemsProgressbar<T>))

    /// Takes those on its object and below, inactive ones too.
    virtual void InitWithChildren() {
        const std::vector<T*> found = this->Owner().template GetAllInChildren<T>(true);
        this->InitItems({found.begin(), found.end()});
    }

protected:
    ComponentsProgressbar() = default;
};

/// A row of pictures, such as stars.
template <>
class ItemsProgressbar<> final : public ComponentsProgressbar<SpriteImage> {
    DECLARE_TYPE(ItemsProgressbar)
public:
    enum class ToggleVisibilityType {
        SetActive,   ///< their objects
        SetEnabled,  ///< the pictures
        SetAlpha,    ///< those that aren't shown are only paler
    };

protected:
    void SetShowed(SpriteImage& item, bool value) override;
    bool IsShowing(const SpriteImage& item) const override;

private:
    ToggleVisibilityType toggleVisibility = ToggleVisibilityType::SetActive;
    float showingAlphaPreferred = 1;
    float disableAlphaLevel = 0.4f;
};
ENUM_NAMES(ItemsProgressbar<>::ToggleVisibilityType, SetActive, SetEnabled, SetAlpha)

}  // namespace Vrumble
