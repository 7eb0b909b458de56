/*
 * Checks the type table built by the reflection macros: members found by name across several
 * bases, computed properties, hooks, creation order, enumeration names and objects made from a
 * type name. Lamp derives from Component and from the separate record Priced, so the address of a
 * base part can differ from that of the whole object. A lookup therefore takes the object pointer
 * along, and that same pointer is then used to reach the member. Headlight and LateLight show what
 * a derived class inherits and what it replaces.
 */
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/Scratch.h"

using namespace Engine;

namespace {

// Ready is negative, which needs a signed type, and Running follows it as 0. The values 1 to 4
// have no name.
enum class Round : std::int8_t { Ready = -1, Running, Over = 5 };
ENUM_NAMES(Round, Ready, Running, Over)

struct Priced {
    REFLECT_RECORD(Priced, FIELDS(price) CALLS(Discount))
    virtual ~Priced() = default;
    // Whole-number arithmetic: 25 percent off 100 gives 100 - 2500 / 100 = 75.
    void Discount(int percent) { price -= price * percent / 100; }
    int price = 100;
};

class Lamp : public Component, public Priced {
    // The label is listed under another name than its own, and intensity isn't listed itself but
    // is reached through the computed Percent and Half.
    REFLECT_CLASS(Lamp, BASES(Component, Priced) FIELDS(phase) FIELD_AS("Shown Name", label)
                            PROPERTY("Percent", Percent, SetPercent) READ_ONLY("Half", Half)
                                CALLS(Switch, Toggle, SwitchAll) CREATION_ORDER(-10))
public:
    static inline int switchedAll = 0;

    void Switch(const std::string& how) { label = how; }
    bool Toggle() { return on = !on; }
    static void SwitchAll(int count) { switchedAll = count; }

    float Percent() const { return intensity * 100; }
    void SetPercent(float percent) { intensity = percent / 100; }
    float Half() const { return intensity / 2; }
    bool IsOn() const { return on; }
    const std::string& Label() const { return label; }

protected:
    // The body is empty because the override itself is what gets recorded among the type's hooks.
    void OnFrame() override {}

private:
    Round phase = Round::Running;
    std::string label = "lamp";
    float intensity = 1;
    bool on = false;
};

class Headlight : public Lamp {
    REFLECT_CLASS(Headlight, BASES(Lamp))
protected:
    void OnStart() override {}
};

class LateLight : public Lamp {
    // An explicit 0 has to replace the inherited -10, so it must not be taken for "nothing given".
    REFLECT_CLASS(LateLight, BASES(Lamp) CREATION_ORDER(0))
};

struct Node {
    REFLECT_RECORD(Node, FIELDS(children, parents))
    std::vector<Node> children;
    std::map<int, Node> parents;
};

template <class T>
const T& Member(const TypeInfo& type, void* object, std::string_view name) {
    // The lookup goes by the pointer to the object and the offset below counts from it, so the
    // pointer must come from fromObject of the same type. Types are compared by address, which
    // refuses a field read as the wrong type.
    const FieldInfo* field = type.FindField(name, object);
    if (!field || &field->type() != &TypeOf<T>()) throw ArgumentError("no such field: " + std::string(name));
    return *reinterpret_cast<const T*>(static_cast<char*>(object) + field->offset);
}

}  // namespace

TEST(TypeTable, ReachesMembersOfEveryBase) {
    Headlight light;
    light.price = 7;
    const TypeInfo& type = light.GetType();
    // Turns a pointer to the Object base into one to the whole Headlight, the form that lookups
    // expect.
    void* const object = type.fromObject(&light);
    EXPECT_EQ(type.name, "Headlight");
    EXPECT_EQ(Member<int>(type, object, "price"), 7);
    EXPECT_EQ(Member<std::string>(type, object, "Shown Name"), "lamp");
    EXPECT_EQ(Member<Round>(type, object, "phase"), Round::Running);
    EXPECT_TRUE(type.Is(TypeOf<Priced>()) && type.Is(TypeOf<Object>()));
    EXPECT_FALSE(TypeOf<Lamp>().Is(type));

    void* part = object;
    // A field listed under another name can't be found by its name in the code.
    EXPECT_EQ(type.FindField("label", part), nullptr);
    const FieldInfo* percent = type.FindField("Percent", part);
    ASSERT_TRUE(percent && percent->IsComputed() && !percent->readOnly);
    const float half = 50;
    // Accessors take untyped pointers, so the variable behind them must have exactly the
    // property's type, here float. Setting 50 stores an intensity of 0.5, and Half then gives
    // 0.25.
    percent->set(part, &half);
    float read = 0;
    percent->get(part, &read);
    EXPECT_EQ(read, 50);
    EXPECT_EQ(light.Half(), 0.25f);
    EXPECT_TRUE(type.FindField("Half", part)->readOnly);
}

TEST(TypeTable, CallsOperationsByName) {
    Headlight light;
    const auto call = [&](std::string_view name, const void* argument) {
        // Fetched anew for every call, since Discount belongs to the Priced part and Switch to the
        // Lamp part.
        void* part = light.GetType().fromObject(&light);
        const OperationInfo* operation = light.GetType().FindOperation(name, part);
        ASSERT_TRUE(operation) << name;
        // A static operation has no object and gets null. The argument must point to a value of
        // the parameter's type, or is null when there is no parameter, as for Toggle.
        operation->invoke(operation->isStatic ? nullptr : part, argument);
    };
    const int number = 25;
    const std::string text = "dim";
    call("Discount", &number);
    call("Switch", &text);
    call("Toggle", nullptr);
    call("SwitchAll", &number);
    EXPECT_EQ(light.price, 75);
    EXPECT_EQ(light.Label(), "dim");
    EXPECT_TRUE(light.IsOn());
    EXPECT_EQ(Lamp::switchedAll, 25);
}

TEST(TypeTable, KnowsHooksAndCreationOrder) {
    EXPECT_EQ(TypeOf<Component>().hooks, 0u);
    // Hooks are bits: Lamp's OnFrame gives 4, and Headlight's OnStart adds 1 to the inherited 4,
    // which makes 5.
    EXPECT_EQ(TypeOf<Lamp>().hooks, 4u);
    EXPECT_EQ(TypeOf<Headlight>().hooks, 5u) << "its own and those of its base";
    EXPECT_EQ(TypeOf<Headlight>().creationOrder, -10);
    EXPECT_EQ(TypeOf<LateLight>().creationOrder, 0);
}

TEST(TypeTable, NamesEnumerations) {
    const TypeInfo& type = TypeOf<Round>();
    EXPECT_EQ(type.ValueName(-1), "Ready");
    // A value without a name comes back as its number in text form.
    EXPECT_EQ(type.ValueName(3), "3");
    EXPECT_TRUE(type.isSigned);
}

TEST(TypeTable, TypesMayContainThemselves) {
    const TypeInfo& type = TypeOf<Node>();
    // Element and value types are fetched by calls, and both lead back to the same TypeInfo
    // object, not to an equal copy.
    EXPECT_EQ(&type.fields[0].type().list->element(), &type);
    EXPECT_EQ(&type.fields[1].type().map->value(), &type);
}

TEST(TypeTable, MakesObjectsFromNames) {
    const TypeInfo* type = FindType("Headlight");
    ASSERT_EQ(type, &TypeOf<Headlight>());
    // The caller owns what create returns. For a type that can't be made, such as Component,
    // create itself is null and must be checked before it is called.
    const std::unique_ptr<Object> object(type->create());
    EXPECT_TRUE(dynamic_cast<Headlight*>(object.get()));
    EXPECT_EQ(FindType("Headlights"), nullptr);
    EXPECT_EQ(TypeOf<Component>().create, nullptr) << "nobody makes one of these";
}

TEST(TypeTable, NamesAreUnique) {
    EXPECT_EQ(AmbiguousTypeNames(), std::vector<std::string_view>());
}
