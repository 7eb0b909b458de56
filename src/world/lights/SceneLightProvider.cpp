#include "world/lights/SceneLightProvider.h"

namespace Vrumble {

DEFINE_TYPE(SceneLightProvider, BASES(Component) FIELDS(sceneLight))

namespace {

constinit Handle<SceneLightProvider> instance;

}  // namespace

Handle<SceneLightProvider> SceneLightProvider::Instance() {
    return instance;
}

void SceneLightProvider::OnCreate() {
    instance = this;
}

}  // namespace Vrumble
