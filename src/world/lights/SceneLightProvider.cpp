/*
 * Holds the newest provider in one shared handle. Each creation overwrites it, and an older
 * provider does not return.
 */
#include "world/lights/SceneLightProvider.h"

namespace Vrumble {

DEFINE_TYPE(SceneLightProvider, BASES(Component) FIELDS(sceneLight))

namespace {

constinit Handle<SceneLightProvider> newestProvider;

}  // namespace

Handle<SceneLightProvider> SceneLightProvider::Instance() {
    return newestProvider;
}

void SceneLightProvider::OnCreate() {
    newestProvider = this;
}

}  // namespace Vrumble
