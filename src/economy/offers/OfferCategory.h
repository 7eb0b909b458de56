#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "engine/assets/Asset.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/views/ClickableLabelView.h"

namespace Vrumble {

/// A kind of offer, with the look of its buttons.
class OfferCategory final : public Asset, public IShowable {
    DECLARE_TYPE(OfferCategory)
public:
    static constexpr const char* kLocKey = "OfferCategory";

    /// The category's place in `OfferCategorySettings`.
    int CategoryId() const { return _id; }
    void InitId(int value) { _id = value; }
    ClickableLabelView* LabelTemplate() const { return labelTemplate; }
    /// The colour behind the picture of the category's offers.
    Color FieldColor() const { return fieldColor; }

    std::string LocalizedName() const;
    std::string Info() const override { return LocalizedName(); }
    Sprite* GetIcon() const override { return _icon; }

private:
    Handle<Sprite> _icon;
    Handle<ClickableLabelView> labelTemplate;
    Color fieldColor = Color::White();

    int _id = 0;
};

/// All kinds of offers. The first one stands in wherever none is given.
class OfferCategorySettings final : public ScriptableSettings<OfferCategorySettings> {
    DECLARE_TYPE(OfferCategorySettings)
public:
    void OnLoad() override;

    /// Finds a category by its asset's name. Null only when there are no categories at all.
    OfferCategory* FromName(const std::string& name) const;
    static OfferCategory* GetDefault() { return Current().FromName(""); }
    static std::vector<std::string> GetOfferCategoryNames();

    /// The categories after `mismatch`, the next one first.
    std::vector<OfferCategory*> GetAlternativesToUp(const OfferCategory& mismatch) const;
    std::vector<OfferCategory*> GetAlternativesToUp(const std::string& mismatch) const;
    /// Where to look when one category has nothing: upwards, then downwards without the first, and last what the
    /// predicate has refused. For the last category it is all of them, and an error in the console.
    std::vector<OfferCategory*> GetAlternatives(const OfferCategory& mismatch,
                                                const std::function<bool(const OfferCategory*)>& predicate) const;

private:
    std::vector<Handle<OfferCategory>> offerCategoryGroups;
};

}  // namespace Vrumble
