#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// Measures once what takes longer: to wake objects that wait, or to make as many new ones.
class SetActiveVSInstantieteTest final : public Component {
    DECLARE_TYPE(SetActiveVSInstantieteTest)
public:
    /// Fills the list with sleeping copies of its first object.
    void AutoDublicate();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    std::vector<Handle<SceneObject>> objectsToActive;
    Handle<SceneObject> testTemplate;
    int count = 0;  ///< a shorter list is filled up to that many with `AutoDublicate`
};

}  // namespace Vrumble
