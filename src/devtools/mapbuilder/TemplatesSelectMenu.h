#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Engine {
class RectTransform;
class RenderTexture;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class PreviewIcon;
class SectorPreviewer;

/// A list with a picture of each sector.
class TemplatesSelectMenu final : public Component {
    DECLARE_TYPE(TemplatesSelectMenu)
public:
    /// Makes one more preview in each of the next frames.
    void CreatePreviews(std::vector<Handle<SceneObject>> templates);
    void CreatePreview(int index);
    /// No more pictures come.
    void ClearCurrentView() { currentCreateRoutine.Stop(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Handle<RectTransform> scrollArea;
    Handle<PreviewIcon> itemTemplate;
    Handle<SectorPreviewer> previewerTemplate;
    Vector2 pictureSize{256, 192};        ///< pixels
    Vector3 instantiatingStep{30, 0, 0};  ///< m from one stage to the next
    Vector3 invisibleCoords{0, 1000, 0};  ///< of the first stage

    Handle<RenderTexture> referenceTexture;
    std::vector<Handle<PreviewIcon>> icons;
    std::vector<Handle<SectorPreviewer>> previewerInstances;
    std::vector<Handle<SceneObject>> viewTemplates;
    RoutineHandle currentCreateRoutine;
};

}  // namespace Vrumble
