/*
 * Registers the guide's settings type, which lists no fields so far.
 */
#include "ui/ride/tutorial/guide/GuideSettings.h"

#include "ui/ride/tutorial/guide/Guide.h"

namespace Vrumble::TutorialSystem {

DEFINE_TYPE(GuideSettings, BASES(ScriptableSettings<GuideSettings>))

}  // namespace Vrumble::TutorialSystem
