#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/events/EventList.h"
#include "engine/events/Streams.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"

using namespace Engine;
namespace {
class Lamp : public Component {
    REFLECT_CLASS(Lamp, BASES(Component) FIELDS(intensity, others, onDone) CALLS(Switch))
public:
    void Switch(bool on) { intensity = on; }

protected:
    void OnFrame() override {}

private:
    float intensity = 1;
    std::vector<Handle<Lamp>> others;
    EventList<> onDone;
};
}  // namespace
TEST(TypeTable, A) {
    const TypeInfo& type = TypeOf<Lamp>();
    EXPECT_EQ(type.name, "Lamp");
    EXPECT_EQ(type.hooks, 4u);
    EXPECT_EQ(type.fields.size(), 3u);
}
