/*
 * Fills two lists with the names of all texture formats, shows the current choices and writes each
 * change straight back to IconFormats. The view keeps no state of its own besides its controls.
 */
#include "vehicles/catalogue/icons/RenderTextureSettingsView.h"

#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Toggle.h"
#include "vehicles/catalogue/icons/IconFormats.h"

namespace Vrumble {

DEFINE_TYPE(RenderTextureSettingsView, BASES(Component) FIELDS(forNewCars, forBlueprints, toggle))

namespace {

/// The formats are numbered from 0 on without a gap, so an option's index is its format.
void Offer(DropDown& choice, TextureFormat chosen, void (*keep)(TextureFormat)) {
    std::vector<std::string> names;
    for (const auto& value : TypeOf<TextureFormat>().values) names.emplace_back(value.name);
    choice.SetOptions(std::move(names));
    // Set without notice and before the listener is added, so that showing the stored format
    // doesn't store it again.
    choice.SetValueWithoutNotice(int(chosen));
    // The listener holds only a copy of the function pointer and nothing of the view, so it may be
    // kept forever.
    choice.Changed().Add([keep](int index) { keep(TextureFormat(index)); }).KeepForever();
}

}  // namespace

void RenderTextureSettingsView::OnCreate() {
    Offer(*forNewCars, IconFormats::TextureFormatFor3DRender(), IconFormats::SetTextureFormatFor3DRender);
    Offer(*forBlueprints, IconFormats::TextureFormatFor2DRender(), IconFormats::SetTextureFormatFor2DRender);
    toggle->SetOnWithoutNotice(IconFormats::UseOverrideSettings());
    toggle->Changed().Add(IconFormats::SetUseOverrideSettings).KeepForever();
}

}  // namespace Vrumble
