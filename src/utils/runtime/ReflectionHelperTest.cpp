/*
 * Checks the reflection helpers on a small family: Fowl, with Hen and Owl derived from it, of
 * which Owl alone has the IHoots interface. One test covers relations between types and the lookup
 * of a single implementation, the other covers readable type names and typed access to fields.
 */
#include "utils/runtime/ReflectionHelper.h"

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
    static void Describe(TypeBuilder<Fowl>& type) { type.Field("Wings", &Fowl::wings); }
    int wings = 2;
};
struct Hen : Fowl {};
struct Owl : Fowl, virtual IHoots {
    static void Describe(TypeBuilder<Owl>& type) {
        type.Base<Fowl>();
        type.Implements<IHoots>();
        type.Field("Wisdom", &Owl::wisdom);
    }
    float wisdom = 0;
};
REGISTER_TYPE(Fowl);
REGISTER_TYPE(Hen);
REGISTER_TYPE(Owl);

TEST(ReflectionHelper, FindsRelatives) {
    TestWorld world;
    const Type *fowl = &TypeOf<Fowl>(), *hen = &TypeOf<Hen>(), *owl = &TypeOf<Owl>();
    // The type itself isn't among its derived types.
    EXPECT_THAT(GetDerivedTypes(*fowl), ElementsAre(hen, owl));
    EXPECT_THAT(CustomTypes(*fowl),
                testing::AllOf(testing::Contains(hen), testing::Not(testing::Contains(&TypeOf<Transform>()))));
    EXPECT_EQ(GetCommonBaseType({hen, owl}), fowl);
    EXPECT_EQ(GetMostSpecificType({fowl, owl, fowl}), owl);
    // Neither of these derives from the other, so there is no most specific one.
    EXPECT_EQ(GetMostSpecificType({hen, owl}), nullptr);

    Ref<IHoots> hooter;
    EXPECT_TRUE(GenericTypeUtils::TryGetGenericMethodBundle(hooter) && hooter.As<Owl>());
    Ref<Fowl> any;
    // Fowl has more than one candidate, so the lookup fails and logs an error. Taking that error
    // below keeps the TestWorld from failing the test at its end.
    EXPECT_FALSE(GenericTypeUtils::TryGetGenericMethodBundle(any));
    EXPECT_THAT(world.TakeErrors(), ElementsAre("There are multiple implementations of Fowl, this is not allowed!"));
}

TEST(ReflectionHelper, NamesTypesAndReachesFieldsOfTheRightType) {
    using namespace ReflectionExtensions;
    EXPECT_EQ(TypeExtensions::GetFriendlyName(typeid(std::pair<int, Owl>)), "pair<int,Owl>");
    EXPECT_EQ(TypeExtensions::GetFriendlyName(TypeOf<std::vector<std::vector<int>>>()), "int[][]");

    const auto fields = TypeExtensions::GetFieldInfosIncludingBaseClasses(TypeOf<Owl>());
    ASSERT_EQ(fields.size(), 2u);
    const auto owl = New<Owl>();
    int value = 0;
    // Owl's own field comes first and the inherited one second, so fields[1] is the int "Wings"
    // and fields[0] the float "Wisdom". With an int, reading the float field returns false, while
    // writing it throws.
    EXPECT_TRUE(TrySetValue(fields[1], owl, 3) && TryGetValue(fields[1], owl, value) && value == 3);
    EXPECT_FALSE(TryGetValue(fields[0], owl, value));
    EXPECT_THROW(TrySetValue(fields[0], owl, 3), ArgumentException);
}

} // namespace
} // namespace Qorv
