/*
 * Writes label, application version and a mark for development builds once at the start, such as
 * "Version: 1.2 (dev)"; without a TextGUI nothing happens.
 */
#include "ui/framework/texts/VersionView.h"

#include "core/app/PlatformConditioned.h"
#include "engine/base/Format.h"
#include "engine/platform/Application.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(VersionView, BASES(Component) FIELDS(lText))

void VersionView::OnStart() {
    const char* build = PlatformConditioned::IsDevBuild() ? " (dev)" : "";
    if (TextGUI* text = Get<TextGUI>()) text->SetText(Format("{0}: {1}{2}", lText, Application::Version(), build));
}

}  // namespace Vrumble
