/*
 * Checks what a localized string reads as when its term is bad, cleared or missing, how it is
 * written in assets and saves, and that its parameters are set together or not at all. A term
 * whose table isn't defined in the test reads as the term in square brackets, which is what many
 * of the expected texts show.
 */
#include "framework/ui/localization/OrmunLocalizedString.h"

#include "engine/assets/Assets.h"
#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/ui/localization/LocalizedStringExtensions.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Holds a string by value, through a reference and as the coloured subclass, since each of these
// is read from an asset in its own way.
struct Sign : DataAsset {
    static void Describe(TypeBuilder<Sign>& type) {
        type.Base<DataAsset>();
        type.Field("held", &Sign::held);
        type.Field("shared", &Sign::shared);
        type.Field("long", &Sign::colored);
    }

    OrmunLocalizedString held;
    Ref<OrmunLocalizedString> shared;
    ColoredOrmunLocalizedString colored;
};
REGISTER_TYPE(Sign);

} // namespace

TEST(OrmunLocalizedString, AlwaysReadsAsSomeText) {
    TestWorld world;
    OrmunLocalizedString string = OrmunLocalizedString::WithFallback("soon");
    // A term without a slash gives no reference, so Term stays without a value and the fallback is
    // read.
    string.Term("no slash");
    EXPECT_EQ(string.ToString(), "soon");
    EXPECT_EQ(string.Term(), std::nullopt);

    string.Term("Menu/Play/Title");
    // Clearing the term keeps the earlier reference. Just the first slash parts the table from the
    // entry, so the entry is "Play/Title".
    string.Term("");
    EXPECT_EQ(string.Entry(), "Play/Title");
    EXPECT_EQ(string.ToString(), "[Menu/Play/Title]");

    EXPECT_EQ(OrmunLocalizedString().ToString(), "Undefined Term");
    EXPECT_EQ(OrmunLocalizedString::EMPTY().ToString(), "");
    // GetSafe puts UNDEFINED in the place of a string without a reference, so its table and entry
    // show up in the brackets.
    EXPECT_EQ(LocalizedStringExtensions::GetSafe(OrmunLocalizedString()).ToString(), "[Invalid/Undefined Term]");
}

TEST(OrmunLocalizedString, IsAuthoredAsItsTermAndSavedWithShortKeys) {
    TestWorld world;
    JsonSerializer serializer;
    const ConditionalLocalizedString conditional{OrmunLocalizedString("shop/title")};
    const std::string saved = serializer.Serialize(conditional);
    EXPECT_EQ(saved, R"({"Loc":true,"Value":"","LocValue":{"Term":"shop/title"}})");
    EXPECT_EQ(serializer.Deserialize<ConditionalLocalizedString>(saved).Value(), "[shop/title]");
    EXPECT_EQ(serializer.Deserialize<OrmunLocalizedString>(R"({"Fallback":"","Term":null})").ToString(), "");

    // A bare term will do for the first two. The subclass has more fields to fill, so it is
    // written as an object with the term under "term".
    Assets::Define("sign",
                   R"({"$type": "Sign", "held": "a/b", "shared": "c/d", "long": {"term": "e/f", "UseColor": true}})");
    const Ref<Sign> sign = Assets::Load<Sign>("sign");
    EXPECT_EQ(sign->held.Term(), "a/b");
    EXPECT_EQ(sign->shared->Term(), "c/d");
    EXPECT_TRUE(sign->colored.UseColor() && sign->colored.Term() == "e/f");
}

TEST(OrmunLocalizedString, ParametersAreSetAllOrNotAtAll) {
    TestWorld world;
    Assets::Define("texts/t",
                   R"({"$type": "StringTable", "entries": {"offer": {"en": "{N} {WHAT}"}, "gems": {"en": "gems"}}})");
    std::vector<Ref<ABaseLocalizedStringParam>> parameters = {
        New<StringLocalizedStringParam>("N", "5"),
        New<TermLocalizedStringParam>("WHAT", OrmunLocalizedString("t/gems"))};
    using LocalizedStringExtensions::WithLocalizedParameters;

    // untouched has the same term as offer but is a string of its own, so its count of variables
    // shows what the failing call alone has left behind.
    const OrmunLocalizedString offer("t/offer"), empty, untouched("t/offer");
    EXPECT_EQ(WithLocalizedParameters(offer, parameters), "5 gems");
    EXPECT_EQ(WithLocalizedParameters(empty, parameters), "");
    // N is now in the list twice, as "5" and as "6", which has to throw.
    parameters.push_back(New<StringLocalizedStringParam>("N", "6"));
    EXPECT_THROW(WithLocalizedParameters(untouched, parameters), ArgumentException);
    // Counts can't be negative, so a sum of 0 means that neither string kept a variable, though
    // the first N and WHAT were fine by themselves.
    EXPECT_EQ(empty.Variables().Count() + untouched.Variables().Count(), 0);
}

} // namespace Qorv
