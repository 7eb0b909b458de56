/*
 * Times two ways to bring a row of objects into the scene, and logs the ticks of each. OnCreate
 * fills the list with inactive copies ahead of time, so that making them isn't part of the
 * measurement. OnStart then wakes and places the listed objects, restarts the stopwatch, and makes
 * and places as many new ones from testTemplate.
 */
#include "devtools/scripts/SetActiveVSInstantieteTest.h"

#include "engine/base/Format.h"
#include "engine/math/Vector3.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Stopwatch.h"

namespace Vrumble {

DEFINE_TYPE(SetActiveVSInstantieteTest,
            BASES(Component) FIELDS(objectsToActive, testTemplate, count) CALLS(AutoDublicate))

namespace {

constexpr float WokenRowX = 20;       ///< m
constexpr float TestRowSpacing = 16;  ///< m

Vector3 PlaceInTestRow(float x, std::size_t index) {
    // Index 3 stands at z = 48.
    return {x, 0, TestRowSpacing * float(index)};
}

}  // namespace

void SetActiveVSInstantieteTest::OnCreate() {
    // A list that is long enough keeps its own objects, and no copies are made.
    if (count <= int(objectsToActive.size())) return;
    objectsToActive.resize(count);
    AutoDublicate();
}

void SetActiveVSInstantieteTest::AutoDublicate() {
    const SceneObject* first = objectsToActive.empty() ? nullptr : objectsToActive.front().Get();
    if (!first) return;
    // Object 0 is the model and isn't put to sleep here. The entries after it are all replaced by
    // copies, also those that were set before.
    for (std::size_t i = 1; i < objectsToActive.size(); ++i) {
        objectsToActive[i] = Instantiate(*first, {PlaceInTestRow(WokenRowX, i), {}, first->GetTransform().Parent()});
        objectsToActive[i]->SetActive(false);
    }
}

void SetActiveVSInstantieteTest::OnStart() {
    Stopwatch watch;
    watch.Start();
    for (std::size_t i = 0; i < objectsToActive.size(); ++i) {
        objectsToActive[i]->SetActive(true);
        // Both loops place their objects, so that this cost is in both times.
        objectsToActive[i]->GetTransform().SetPosition(PlaceInTestRow(WokenRowX, i));
    }
    Console::Log(Format("SetActive(true) - time {0:0,0}", watch.ElapsedTicks()));

    // Starts again from zero, which keeps the first loop and its log line out of the second time.
    watch.Restart();
    for (std::size_t i = 0; i < objectsToActive.size(); ++i)
        Instantiate(*testTemplate)->GetTransform().SetPosition(PlaceInTestRow(0, i));
    Console::Log(Format("Instantiate - time {0:0,0}", watch.ElapsedTicks()));
}

}  // namespace Vrumble
