/*
 * Checks the vector, text and compression helpers on fixed values, with no world to step. Many
 * cases sit on an edge: a dimension that the vector lacks, the border of a triangle, characters of
 * several bytes, a stream already read to its end.
 */
#include "framework/utils/extensions/CompressionExtensions.h"
#include "framework/utils/extensions/MathExtensions.h"
#include "framework/utils/extensions/StringExtensions.h"
#include "framework/utils/extensions/VectorExtensionMethods.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(VectorExtensionMethods, ChangeOnlyWhatIsNamed) {
    using namespace VectorExtensionMethods;
    EXPECT_EQ(WithAddXZ({1, 2, 3}, 10, 20), Vector3(11, 2, 23));
    EXPECT_EQ(ClampAll({-1, 0.5, 7}, Vector2(0, 1)), Vector3(0, 0.5, 1));
    Vector2 flat{1, 2};
    // A Vector2 has no z, so this changes nothing, and only the 2 * 3 = 6 below shows.
    Add(flat, Dimension::z, 5);
    Multiply(flat, Dimension::y, 3);
    EXPECT_EQ(flat, Vector2(1, 6));
    // Seen from (1, 1) the point is at (2, 3). Its share along x is 2, which gives (3, 1). The
    // direction of length 5 must not stretch that.
    EXPECT_EQ(NearestPointOnLine({5, 0}, {3, 4}, {1, 1}), Vector3(3, 1));
    EXPECT_TRUE(MathExtensions::Approximately(0, 0));
}

TEST(VectorExtensionMethods, ATriangleHoldsItsEdgesInEitherWinding) {
    // The last point lies on the line through an edge but beyond its end, so one zero cross
    // product must not be enough.
    for (const auto& [point, isInside] : {std::pair{Vector2(1, 1), true},
                                          {{0, 0}, true},
                                          {{2, 0}, true},
                                          {{0, 2}, true},
                                          {{2, 2}, true},
                                          {{2, -0.01f}, false},
                                          {{2.1f, 2}, false},
                                          {{5, 0}, false}}) {
        EXPECT_EQ(VectorExtensionMethods::PointInTriangle2D(point, {0, 0}, {4, 0}, {0, 4}), isInside);
        EXPECT_EQ(VectorExtensionMethods::PointInTriangle2D(point, {0, 0}, {0, 4}, {4, 0}), isInside);
    }
}

TEST(StringExtensions, MakeLabelsAndCutBetweenCharacters) {
    using namespace StringExtensions;
    EXPECT_EQ(Nicify("itemRewardCount"), "Item Reward Count");
    EXPECT_EQ(Nicify("max_hp_élan"), "Max Hp Élan");
    EXPECT_EQ(Nicify("3dModel"), "3D Model");
    // The limit counts characters, not bytes, and the dots come on top of it.
    EXPECT_EQ(Truncate("größer", 4, true), "größ...");
    EXPECT_EQ(Truncate("größer", 6, true), "größer");
    // Here the ending counts towards the length: 5 letters and 3 dots make 8.
    EXPECT_EQ(EnsureConstantLength("abcdefghijkl", 8, ' ', "..."), "abcde...");
    EXPECT_EQ(EnsureConstantLength("äbc", 5), "äbc  ");
    EXPECT_THROW(EnsureConstantLength("abcd", 2, ' ', "..."), ArgumentOutOfRangeException);
}

TEST(CompressionExtensions, GiveBackWhatWentIn) {
    using namespace CompressionExtensions;
    const std::string text = "Tür" + std::string(500, 'a');
    EXPECT_EQ(DecompressFromBase64(CompressToBase64(text)), text);
    auto stream = DecompressToStream(Compress(text));
    EXPECT_EQ(stream.get(), EOF);
    // The stream stands at its end, yet its whole content must be compressed, both here and in the
    // next call.
    EXPECT_GT(CompressFromStream(stream, CompressionLevel::NoCompression).size(), text.size());
    EXPECT_EQ(Decompress(CompressFromStream(stream, CompressionLevel::Optimal)), text);
}

} // namespace
} // namespace Qorv
