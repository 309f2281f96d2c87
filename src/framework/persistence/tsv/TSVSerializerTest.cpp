/*
 * Tests the serializer on a small record whose members have a saved key, a plain field name or
 * both. One test fills a list, writes it and reads the result back; the other covers blank text,
 * unknown headers and a cell that doesn't parse.
 */
#include "framework/persistence/tsv/TSVSerializer.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace TSVSerializer;

struct Recruit : Object {
    static void Describe(TypeBuilder<Recruit>& type) {
        type.Saved("Name", &Recruit::name);
        type.Field("isRanged", &Recruit::isRanged);
        type.Field("speed", &Recruit::speed).Saved("Speed");
        type.Saved("Paid", &Recruit::isPaid);
    }
    std::string name;
    bool isRanged = false;
    float speed = 1;
    bool isPaid = true;
};

REGISTER_TYPE(Recruit);

TEST(TSVSerializer, FillsRecordsInPlaceAndWritesTheNamedColumns) {
    std::vector<Ref<Recruit>> army{New<Recruit>(), nullptr, New<Recruit>(), New<Recruit>()};
    const Ref<Recruit> first = army[0];
    // Mixes line ends, an unknown column, a cell beyond the headers and a row with too few cells.
    // The empty line keeps Ghost out, so the list shrinks from four to two.
    Populate("Name\tnote\tSpeed\tisRanged\r\nBow man\tnew\t0.1\tTRUE\textra\rClub\n\nGhost\n", army);
    EXPECT_TRUE(first->isRanged);
    // Club has no Speed cell and keeps the default 1. Having no saved key, isRanged was read but
    // isn't written.
    EXPECT_EQ(Serialize(army), "Name\tSpeed\tPaid\nBow man\t0.1\tTrue\nClub\t1\tTrue\n");
    EXPECT_EQ(Serialize(Deserialize<Recruit>(Serialize(army))), Serialize(army));
}

TEST(TSVSerializer, NamesWhatIsWrongWithAText) {
    EXPECT_THROW(Deserialize<Recruit>(" \n"), ArgumentException);
    EXPECT_THAT([] { Deserialize<Recruit>("speed\n1"); },
                testing::ThrowsMessage<FormatException>(
                    "No matching headers found! Expected headers:\n\nName\nisRanged\nSpeed\nPaid"));
    std::vector<Ref<Recruit>> army;
    EXPECT_THROW(Populate("Speed\n2\nfast", army), Exception);
    EXPECT_EQ(army.at(0)->speed, 2);
}

} // namespace
} // namespace Qorv
