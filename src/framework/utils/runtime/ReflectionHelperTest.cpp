/*
 * Checks the type searches, field access and attributes on a small family of birds: one base with
 * two derived classes, of which only one implements an interface. The classes and their attributes
 * are registered at start-up, so the tests share them and expect exact results.
 */
#include "framework/utils/runtime/ReflectionHelper.h"

#include "framework/utils/runtime/Attributes.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace ReflectionHelper;
using testing::ElementsAre;

struct IHoots {
    virtual ~IHoots() = default;
};
struct Fowl : Object {
    static void Describe(TypeBuilder<Fowl>& type) {
        type.Field("Wings", &Fowl::wings);
        type.Method<&Fowl::Flap>("Flap");
    }
    void Flap() {}
    int wings = 2;
};
// Adds no members or attributes, so whatever the tests find on it comes from Fowl.
struct Hen : Fowl {};
struct Owl : Fowl, virtual IHoots {
    static void Describe(TypeBuilder<Owl>& type) {
        type.Base<Fowl>();
        type.Implements<IHoots>();
        type.Field("Wisdom", &Owl::wisdom);
        type.Field("Mate", &Owl::mate);
    }
    float wisdom = 0;
    Ref<Fowl> mate;
};
REGISTER_TYPE(Fowl);
REGISTER_TYPE(Hen);
REGISTER_TYPE(Owl);

struct Habitat {
    std::string name;
};
ATTACH_ATTRIBUTE(Fowl, Habitat{"Yard"});
ATTACH_ATTRIBUTE(Owl, Habitat{"Wood"});
ATTACH_MEMBER_ATTRIBUTE(Fowl, "Wings", Habitat{"Back"});
ATTACH_MEMBER_ATTRIBUTE(Fowl, "Flap", Habitat{"Air"});

TEST(ReflectionHelper, FindsRelatives) {
    TestWorld world;
    const Type *fowl = &TypeOf<Fowl>(), *hen = &TypeOf<Hen>(), *owl = &TypeOf<Owl>();
    EXPECT_THAT(GetDerivedTypes(*fowl), ElementsAre(hen, owl));
    EXPECT_THAT(CustomTypes(*fowl),
                testing::AllOf(testing::Contains(hen), testing::Not(testing::Contains(&TypeOf<Transform>()))));
    EXPECT_EQ(GetCommonBaseType({hen, owl}), fowl);
    EXPECT_EQ(GetMostSpecificType({fowl, owl, fowl}), owl);
    EXPECT_EQ(GetMostSpecificType({hen, owl}), nullptr);

    Ref<IHoots> hooter;
    // Owl alone implements IHoots, so this succeeds. Fowl can be created and has two derived
    // classes, so the next request finds three candidates and fails.
    EXPECT_TRUE(GenericTypeUtils::TryGetGenericMethodBundle(hooter) && hooter.As<Owl>());
    Ref<Fowl> any;
    EXPECT_FALSE(GenericTypeUtils::TryGetGenericMethodBundle(any));
    // The list must match exactly, which also shows that the successful request logged nothing.
    EXPECT_THAT(world.TakeErrors(), ElementsAre("There are multiple implementations of Fowl, this is not allowed!"));
}

TEST(ReflectionHelper, NamesTypesAndReachesFieldsOfTheRightType) {
    using namespace ReflectionExtensions;
    EXPECT_EQ(TypeExtensions::GetFriendlyName(typeid(std::pair<int, Owl>)), "pair<int,Owl>");
    EXPECT_EQ(TypeExtensions::GetFriendlyName(TypeOf<std::vector<std::vector<int>>>()), "int[][]");

    // Own fields come first: 0 is Wisdom, 1 is Mate and 2 is the inherited Wings.
    const auto fields = TypeExtensions::GetFieldInfosIncludingBaseClasses(TypeOf<Owl>());
    ASSERT_EQ(fields.size(), 3u);
    const auto owl = New<Owl>();
    int value = 0;
    EXPECT_TRUE(TrySetValue(fields[2], owl, 3) && TryGetValue(fields[2], owl, value) && value == 3);
    // Wisdom is a float, and the types must be equal: nothing is converted to int. Reading reports
    // the mismatch as false, while writing throws.
    EXPECT_FALSE(TryGetValue(fields[0], owl, value));
    EXPECT_THROW(TrySetValue(fields[0], owl, 3), ArgumentException);

    Ref<IHoots> hooter;
    // A Hen fits the Ref<Fowl> field but is no IHoots, so the write succeeds and the read fails.
    // An Owl passes both.
    EXPECT_TRUE(TrySetValue(fields[1], owl, New<Hen>()) && !TryGetValue(fields[1], owl, hooter));
    EXPECT_TRUE(TrySetValue(fields[1], owl, New<Owl>()) && TryGetValue(fields[1], owl, hooter) && hooter);
    EXPECT_THROW(TrySetValue(fields[1], owl, New<Object>()), ArgumentException);
}

TEST(ReflectionHelper, FindsAttributesOnClassesAndMembers) {
    using ReflectionExtensions::GetAttribute;
    const Type &fowl = TypeOf<Fowl>(), &hen = TypeOf<Hen>(), &owl = TypeOf<Owl>();
    EXPECT_THAT(TypesWithAttribute<Habitat>(false), ElementsAre(&fowl, &owl));
    EXPECT_THAT(TypesWithAttribute<Habitat>(true), ElementsAre(&fowl, &hen, &owl));
    EXPECT_FALSE(TypeExtensions::ExplicitlyDefinesAttribute(hen, typeid(Habitat)));
    EXPECT_EQ(AttributesOfType<Habitat>().back()->name, "Wood");
    // Owl also inherits "Yard", but its own attribute is found first.
    EXPECT_EQ(GetAttribute<Habitat>(owl, true)->name, "Wood");
    EXPECT_EQ(GetAttribute<Habitat>({hen, "Wings"}, true)->name, "Back");
    EXPECT_THAT(MethodsWithAttribute<Habitat>(false), ElementsAre(MemberInfo(fowl, "Flap")));
    // Flap counts once each for Fowl, Hen and Owl. The attribute on Wings is left out, as that is
    // a field.
    EXPECT_EQ(MethodsWithAttribute<Habitat>(true).size(), 3u);
}

} // namespace
} // namespace Qorv
