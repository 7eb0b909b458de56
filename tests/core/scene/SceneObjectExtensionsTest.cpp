/*
 * Builds small object trees to check which components a search returns at different depths, and
 * follows one object through its delayed destruction.
 */
#include "core/scene/SceneObjectExtensions.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/scene/ComponentExtensions.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Mark : public Component {
    REFLECT_CLASS(Mark, BASES(Component))
};

class SceneObjectExtensionsTest : public GameTest {};

}  // namespace

TEST_F(SceneObjectExtensionsTest, ComponentsByDepth) {
    SceneObject* parent = SceneObject::Create("parent");
    Mark* own = parent->Add<Mark>();
    parent->Add<Mark>();
    SceneObject* child = SceneObject::Create("child", &parent->GetTransform());
    Mark* below = SceneObject::Create("grandchild", &child->GetTransform())->Add<Mark>();
    SceneObject* hidden = SceneObject::Create("hidden", &parent->GetTransform());
    hidden->Add<Mark>();
    hidden->SetActive(false);

    using SceneObjectExtensions::GetComponents;
    // The parent carries two marks, but just the first is returned: the search takes one component
    // per object.
    EXPECT_THAT(GetComponents<Mark>(parent, ComponentsSearchDepth::OnlyThisObject), ElementsAre(own));
    // The mark sits on the grandchild, so OnlyChildren goes deeper than direct children; the
    // inactive object's mark is left out.
    EXPECT_THAT(GetComponents<Mark>(parent, ComponentsSearchDepth::OnlyChildren), ElementsAre(below));
    EXPECT_THAT(GetComponents<Mark>(parent, ComponentsSearchDepth::All), ElementsAre(own, below));
    EXPECT_THAT(GetComponents<Mark>(nullptr, ComponentsSearchDepth::All), IsEmpty());
    parent->SetActive(false);
    // An inactive root empties the search through the tree, its own mark included, while
    // OnlyThisObject ignores activity.
    EXPECT_THAT(GetComponents<Mark>(parent, ComponentsSearchDepth::All), IsEmpty());
    EXPECT_THAT(GetComponents<Mark>(parent, ComponentsSearchDepth::OnlyThisObject), ElementsAre(own));
}

TEST_F(SceneObjectExtensionsTest, WrecksVanishLater) {
    const Handle<SceneObject> object = SceneObject::Create(" Lamp done(Clone)(Clone)");
    EXPECT_EQ(ComponentExtensions::TrimPostfixes(*object), "Lamp");
    SceneObjectExtensions::DelayedDestroy(*object, 1);
    // The layer changes at once, but the object lives on until the second is over: present at 0.9,
    // gone at 1.1.
    EXPECT_EQ(object->Layer(), Literals::LAYER::DESTROYED);
    StepSeconds(0.9);
    EXPECT_TRUE(object);
    StepSeconds(0.2);
    EXPECT_FALSE(object);
}
