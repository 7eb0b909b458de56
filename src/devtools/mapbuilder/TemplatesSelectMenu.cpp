/*
 * Fills a scroll list with icons that show rendered pictures of templates. CreatePreviews stores
 * the templates and starts a routine that calls CreatePreview with each index. Icons and
 * previewers are kept by index and used again for the next list.
 */
#include "devtools/mapbuilder/TemplatesSelectMenu.h"

#include <utility>

#include "core/routines/Routines.h"
#include "devtools/mapbuilder/PreviewIcon.h"
#include "devtools/mapbuilder/SectorPreviewer.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(TemplatesSelectMenu, BASES(Component) FIELDS(scrollArea, itemTemplate, previewerTemplate, pictureSize,
                                                         instantiatingStep, invisibleCoords))

void TemplatesSelectMenu::OnCreate() {
    constexpr int Samples = 4;
    referenceTexture = Assets::Create<RenderTexture>(Name());
    // A pattern only: each previewer's Init copies its size and samples for a texture of its own.
    referenceTexture->SetUp(int(pictureSize.x), int(pictureSize.y));
    referenceTexture->SetSamples(Samples);
}

void TemplatesSelectMenu::OnDestroy() {
    Destroy(referenceTexture);
}

void TemplatesSelectMenu::CreatePreviews(std::vector<Handle<SceneObject>> templates) {
    // The old routine has to stop before the list changes, because its callback indexes
    // viewTemplates.
    ClearCurrentView();
    viewTemplates = std::move(templates);
    currentCreateRoutine =
        Run(Routines::IteratorRoutine(int(viewTemplates.size()), [this](int i) { CreatePreview(i); }));
}

void TemplatesSelectMenu::CreatePreview(int index) {
    // Both lists grow together, so one index fits both. With the default fields the third
    // previewer stands at x = 60, y = 1000.
    while (int(icons.size()) <= index) {
        const Vector3 stage = invisibleCoords + instantiatingStep * float(icons.size());
        icons.push_back(Instantiate(*itemTemplate, scrollArea.Get()));
        previewerInstances.push_back(Instantiate(*previewerTemplate, stage));
        previewerInstances.back()->Init(*referenceTexture);
    }
    const SceneObject& source = *viewTemplates.at(index);
    previewerInstances[index]->CreateView(source);
    icons[index]->Show(previewerInstances[index]->GetTexture(), source.Name());
}

}  // namespace Vrumble
