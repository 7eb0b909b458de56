/*
 * Writes a console error that leads a designer from a faulty component to the file it was placed
 * by.
 */
#include "combat/DesignerMistake.h"

#include "core/names/Literals.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "world/map/Sector.h"

namespace Vrumble {

namespace {

/// The template that the object was copied with, or the scene that it stands in.
std::string PlacingFileOf(const SceneObject& object) {
    // The search climbs from the object to its root, and the nearest hit wins. On one level a
    // sector's original name goes before the copy mark; a sector without such a name is treated
    // like any other object.
    const std::string_view copyMark = Literals::POSTFIX::CLONE;
    for (const Transform* place = &object.GetTransform(); place; place = place->Parent()) {
        const std::string& name = place->Name();
        if (const auto* sector = place->Get<Sector>(); sector && !sector->OriginalName().empty())
            return sector->OriginalName();
        if (name.ends_with(copyMark)) return name.substr(0, name.size() - copyMark.size());
    }
    // An object outside any scene can still be reported, under its own name.
    return object.GetScene() ? object.GetScene()->Name() : object.Name();
}

}  // namespace

void ReportDesignerMistake(const Component& component, const std::string& mistake) {
    Console::Error(Format("{0}.json, \"{1}\": {2}", PlacingFileOf(component.Owner()), component.Name(), mistake));
}

}  // namespace Vrumble
