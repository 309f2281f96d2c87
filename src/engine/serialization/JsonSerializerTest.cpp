/*
 * Checks the serializer on a small hoard of objects, in which Pouch is the derived class that
 * needs a "$type". Three tests share the text Saved. It is exactly what the serializer writes for
 * that hoard, so it serves as input, as expected output and, cut short, as damaged input.
 */
#include "engine/base/OrderedMap.h"
#include "engine/math/Vector.h"
#include "engine/serialization/JsonConverter.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::StartsWith;
using testing::ThrowsMessage;

enum class Metal { Iron, Gold };
REGISTER_ENUM(Metal, Iron, Gold);

struct Loot : Object {
    static void Describe(TypeBuilder<Loot>& type) {
        type.Saved("n", &Loot::count).SavedWas("cnt");
        type.Saved("eq", &Loot::isEquipped).OmitDefault();
    }
    int count = 1;
    bool isEquipped = false;
};

struct Pouch : Loot {
    static void Describe(TypeBuilder<Pouch>& type) {
        type.Base<Loot>();
        type.StoredName("pouch");
        type.Saved("in", &Pouch::inside).SavedIf([](const Pouch& pouch) { return bool(pouch.inside); });
    }
    Ref<Loot> inside;
};

struct Hoard : Object {
    static void Describe(TypeBuilder<Hoard>& type) {
        // Described but not saved, so a "note" in the JSON counts as a missing member.
        type.Field("note", &Hoard::note);
        type.Field("owner", &Hoard::owner).Saved("o");
        type.Saved("best", &Hoard::best);
        type.Saved("loot", &Hoard::loot);
        type.Saved("days", &Hoard::days).Replace();
        type.Saved("bars", &Hoard::bars);
        type.Saved("at", &Hoard::place);
    }
    std::string note;
    std::optional<std::string> owner;
    Ref<Loot> best;
    std::vector<Ref<Loot>> loot;
    std::vector<int> days;
    OrderedMap<Metal, float> bars;
    Vector2 place;
};

REGISTER_TYPE(Loot);
REGISTER_TYPE(Pouch);
REGISTER_TYPE(Hoard);

// Compared letter by letter, so members must stand in the order of their descriptions, and "eq"
// only where it is true.
const std::string Saved = R"({"o":null,"best":{"n":2,"eq":true},"loot":[{"$type":"pouch","n":3,"in":{"n":4}},null],)"
                          R"("days":[5],"bars":{"Gold":0.1,"Iron":2.0},"at":{"x":1.0,"y":2.5}})";

TEST(JsonSerializer, WritesWhatItRead) {
    JsonSerializer serializer;
    const auto hoard = serializer.Deserialize<Ref<Hoard>>(Saved);
    EXPECT_EQ(hoard->loot.at(0).As<Pouch>()->inside->count, 4);
    EXPECT_EQ(serializer.Serialize(*hoard), Saved);
    // The old name, a number in quotes, another case and 1 for true are accepted, and the unknown
    // "gone" is ignored. No "$type" comes back because the root is written without a declared
    // class.
    EXPECT_EQ(
        serializer.Serialize(*serializer.Deserialize<Ref<Loot>>(R"({"cnt":"7","EQ":1,"gone":[],"$type":"pouch"})")),
        R"({"n":7,"eq":true})");
}

TEST(JsonSerializer, PopulatesInPlaceUnlessToldToReplace) {
    JsonSerializer serializer;
    const auto hoard = serializer.Deserialize<Ref<Hoard>>(Saved);
    const auto best = hoard->best;
    const std::string change = R"({"best":{"n":9},"loot":[{}],"days":[6],"bars":{"Iron":3},"at":{"x":4}})";

    serializer.Populate(change, *hoard);
    EXPECT_EQ(hoard->best, best);
    EXPECT_EQ(best->count, 9);
    // Two items were there and one is added, while the days are replaced, as their description
    // asks.
    EXPECT_EQ(hoard->loot.size(), 3u);
    EXPECT_THAT(hoard->days, ElementsAre(6));
    EXPECT_THAT(hoard->bars.Values(), ElementsAre(0.1f, 3));
    EXPECT_EQ(hoard->place, Vector2(4, 2.5f));

    serializer.Settings().objectCreationHandling = ObjectCreationHandling::Replace;
    serializer.Populate(change, *hoard);
    // The best loot is now a new object, so its "eq" is back at false and left out, and the
    // unnamed y is 0 instead of 2.5.
    EXPECT_EQ(serializer.Serialize(*hoard),
              R"({"o":null,"best":{"n":9},"loot":[{"n":1}],"days":[6],"bars":{"Iron":3.0},"at":{"x":4.0,"y":0.0}})");
}

TEST(JsonSerializer, CutTextFillsWhatStoodBeforeTheBreakButNoHalfObject) {
    JsonSerializer serializer;
    // Starts at 1 because an empty text holds no value and would not throw.
    for (std::size_t length = 1; length < Saved.size(); ++length) {
        Hoard hoard;
        EXPECT_THROW(serializer.Populate(Saved.substr(0, length), hoard), JsonReaderException) << length;
        // The first closing brace ends the best loot, which must not show up before that brace is
        // read.
        EXPECT_EQ(bool(hoard.best), length > Saved.find('}'));
        // The second brace of the first "}}" closes the pouch, hence the 1 more.
        EXPECT_EQ(!hoard.loot.empty(), length > Saved.find("}}") + 1);
    }
}

TEST(JsonSerializer, OffersAnErrorOnlyWhereItArose) {
    JsonSerializer serializer;
    std::vector<std::string> paths;
    serializer.Settings().errorHandlers.push_back([&](JsonReadError& error) {
        paths.push_back(error.path);
        // Passes over items 0 and 1, but not the member "n" of item 3, where 1.5 doesn't fit an
        // int. That error ends the read without being offered again for loot[3], and item 4 is not
        // reached.
        error.isHandled = error.isListItem;
    });
    Hoard hoard;
    const auto text = R"({"loot":[{"$type":"gone"},{"$type":"Hoard"},{"n":2},{"n":1.5},{"n":3}]})";
    EXPECT_THROW(serializer.Populate(text, hoard), JsonSerializationException);
    EXPECT_THAT(paths, ElementsAre("loot[0]", "loot[1]", "loot[3].n"));
    EXPECT_EQ(serializer.Serialize(hoard.loot), R"([{"n":2}])");

    serializer.Settings().missingMemberHandling = MissingMemberHandling::Error;
    EXPECT_THAT([&] { serializer.Populate(R"({"note":"x"})", hoard); },
                ThrowsMessage<JsonSerializationException>(StartsWith("Could not find member 'note'")));
}

TEST(JsonSerializer, RefusesALoop) {
    Pouch pouch;
    pouch.inside = &pouch;
    JsonSerializer serializer;
    EXPECT_THROW(serializer.Serialize(pouch), JsonSerializationException);
    serializer.Settings().referenceLoopHandling = ReferenceLoopHandling::Ignore;
    // The looping member is left out whole, not written as null.
    EXPECT_EQ(serializer.Serialize(pouch), R"({"n":1})");
}

} // namespace
} // namespace Engine
