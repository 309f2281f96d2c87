/*
 * Tests reflection on small sample classes: look-up by name, copying, references, reading JSON and
 * calling methods. Hatch describes the members under test, and HeavyHatch inherits that
 * description behind another base, so its fields are found only if offsets are applied. Reread
 * takes JSON through a fresh value and back to text, which lets good input and errors be compared
 * alike.
 */
#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "engine/json/JsonValue.h"
#include "engine/math/Color.h"
#include "engine/math/Rect.h"
#include "engine/reflection/Describe.h"

#include <gmock/gmock.h>
#include <set>

namespace Engine {
namespace {

enum class Hinge : std::uint8_t { Left = 1, Right = 2, Top = 4 };
REGISTER_FLAGS(Hinge, Left, Right, Top);

struct IOpenable {
    virtual ~IOpenable() = default;
};

// Contains a list of itself, so describing it must not need its own finished Type.
struct Panel {
    static void Describe(TypeBuilder<Panel>& type) {
        type.Field("tint", &Panel::tint);
        type.Field("parts", &Panel::parts);
    }
    Color tint;
    std::vector<Panel> parts;
};

struct Hatch : Object, virtual IOpenable {
    static void Describe(TypeBuilder<Hatch>& type) {
        type.Implements<IOpenable>();
        type.Was("Flap");
        type.Property("angle", &Hatch::Angle, &Hatch::Angle).Was("openAngle");
        type.Field("panel", &Hatch::panel);
        type.Field("codes", &Hatch::codes);
        type.Field("links", &Hatch::links);
        type.Saved("uses", &Hatch::uses);
        type.Method<&Hatch::Swing>("Swing");
    }
    float Angle() const { return angle; }
    void Angle(float value) { angle = value; }
    void Swing(float by, Hinge around) { angle += by * static_cast<int>(around); }

    float angle = 0;
    int uses = 0;
    std::optional<Panel> panel;
    std::set<int> codes;
    OrderedMap<Hinge, Ref<IOpenable>> links;
};

// Takes up room ahead of Hatch in HeavyHatch with its three doubles.
struct Ballast {
    virtual ~Ballast() = default;
    double weight[3]{};
};

// Its described base does not lie at its start.
struct HeavyHatch : Ballast, Hatch {};

namespace Ship {
// Shares its last name with the outer Hatch but is no IOpenable; the look-up and reference tests
// rely on both.
struct Hatch : Object {};
} // namespace Ship

REGISTER_TYPE(Hatch);
REGISTER_TYPE(Ship::Hatch);
REGISTER_TYPE_AS("hvy", HeavyHatch);

TEST(Type, FindsClassesByEveryName) {
    // Both Hatch classes answer to this name, and the less deeply nested one comes first. Two
    // lines on, asking for the nested class as the wanted type turns that round.
    EXPECT_EQ(Type::Find("Hatch"), &TypeOf<Hatch>());
    EXPECT_EQ(Type::Find("Flap"), &TypeOf<Hatch>());
    EXPECT_EQ(Type::Find("Ship::Hatch"), &TypeOf<Ship::Hatch>());
    EXPECT_EQ(Type::Find("Hatch", &TypeOf<Ship::Hatch>()), &TypeOf<Ship::Hatch>());
    EXPECT_EQ(Type::Find("Engine.HeavyHatch, Engine"), Type::Find("hvy"));
    EXPECT_TRUE(Type::Find("hvy")->IsA(TypeOf<IOpenable>()));
    EXPECT_FALSE(TypeOf<Hatch>().IsA(TypeOf<HeavyHatch>()));
}

TEST(Type, CopiesAssetFieldsThroughABaseAtAnOffset) {
    const Type& type = TypeOf<HeavyHatch>();
    const auto from = New<HeavyHatch>();
    const auto to = Share(type.Create()).As<HeavyHatch>();
    from->angle = 30;
    from->uses = 4;
    from->panel = Panel{Color::Red(), {Panel{Color::Blue()}}};
    from->codes = {3, 5};
    from->links[Hinge::Top] = to;

    type.Assign(AddressOf(*to), AddressOf(*from));
    // Emptying the source shows that the copy has entries of its own.
    from->links.clear();

    EXPECT_EQ(to->angle, 30);
    // The member uses is described as Saved and not as an asset field, so the 4 is not copied.
    EXPECT_EQ(to->uses, 0);
    EXPECT_EQ(to->panel->parts.at(0).tint, Color::Blue());
    EXPECT_EQ(to->codes, from->codes);
    // The copied link makes the object refer to itself. The exchange checks the link and takes it
    // out at once, so that no cycle of references is left.
    EXPECT_EQ(std::exchange(to->links[Hinge::Top], nullptr), to);
    EXPECT_EQ(type.FindField("openAngle"), type.FindField("angle"));
    EXPECT_TRUE(type.HoldsReferences());
    // Panel contains itself, so this also checks that the search for references comes to an end.
    EXPECT_FALSE(TypeOf<Panel>().HoldsReferences());
}

TEST(Type, ReferenceRefusesAnObjectOfAnotherClass) {
    const auto hatch = New<HeavyHatch>();
    Ref<IOpenable> reference;
    EXPECT_TRUE(TypeOf<Ref<IOpenable>>().SetObject(&reference, hatch.Get()));
    EXPECT_FALSE(TypeOf<Ref<IOpenable>>().SetObject(&reference, New<Ship::Hatch>().Get()));
    // The refused object must leave the earlier reference in place.
    EXPECT_EQ(reference.Get(), hatch.Get());
}

// Returns the error's message in place of the value's text when reading fails.
template <class T> std::string Reread(std::string_view json) {
    T value{};
    try {
        TypeOf<T>().FromJson(&value, JsonValue::Parse(json));
    } catch (const Exception& error) {
        return error.Message();
    }
    return TypeOf<T>().ToText(&value);
}

TEST(Type, ReadsLeavesOrSaysWhatWouldFit) {
    // The names come back in the order of registration, not in that of the input.
    EXPECT_EQ(Reread<Hinge>(R"(["Top", "Left"])"), "Left, Top");
    // 9 is 8 + 1, and no flag has the value 8, so the number is written instead of names.
    EXPECT_EQ(Reread<Hinge>("9"), "9");
    EXPECT_EQ(Reread<Hinge>(R"("Up")"), R"(Expected a Hinge (Left, Right, Top), but found "Up".)");
    // The missing third number becomes 0.0, whereas the Vector2 below must have both of its own.
    EXPECT_EQ(Reread<Vector3>("[1, 0.1]"), "[1.0,0.1,0.0]");
    EXPECT_EQ(Reread<Vector2>("[1]"), "Expected [x, y], but found an array.");
    EXPECT_EQ(Reread<Color>(R"("#ff8000")"), "#FF8000FF");
    EXPECT_EQ(Reread<DateTime>(R"("2024-03-01T10:15:00.0000000Z")"), "2024-03-01T10:15:00Z");
    // One more than the largest 32-bit int.
    EXPECT_EQ(Reread<int>("2147483648"), "2147483648 is out of the range of int.");
    // The largest 64-bit unsigned value. It fits neither std::int64_t nor, exactly, a double, so
    // reading must go through neither.
    EXPECT_EQ(Reread<std::uint64_t>("18446744073709551615"), "18446744073709551615");
}

TEST(MethodCall, FitsAuthoredArgumentsToTheParameters) {
    const auto hatch = New<HeavyHatch>();
    // The number becomes a float and the text a Hinge of value 2, so the angle grows by 10 * 2 to
    // 20.
    MethodCall{hatch, "Swing", {10, "Right"}}.Invoke();
    const Any fromEvent[] = {1.5f, Hinge::Left, "not needed"};
    // Adds 1.5 * 1, which makes 21.5. Swing has two parameters, so the third value is dropped; too
    // few arguments, as in the last check, throw.
    MethodCall{hatch, "Swing"}.Invoke(fromEvent);
    EXPECT_EQ(hatch->angle, 21.5f);
    EXPECT_THROW((MethodCall{hatch, "Swing", {10}}.Invoke()), InvalidOperationException);
}

} // namespace
} // namespace Engine
