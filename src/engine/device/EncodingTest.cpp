/*
 * Checks Base64 in both directions against fixed pairs, and DEFLATE by its exact bytes, a round
 * trip and inputs that Inflate must refuse.
 */
#include "engine/device/Encoding.h"

#include "engine/base/Exceptions.h"

#include <gtest/gtest.h>

namespace Engine::Encoding {
namespace {

TEST(Encoding, Base64FollowsTheStandardAndRefusesTheRest) {
    // The last pair holds a zero byte, so its length is given: without the 3, the text would end
    // before it.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}, {{"\xFB\xFF\0", 3}, "+/8A"}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    EXPECT_EQ(FromBase64(" Zm9v\r\nYg==\n"), "foob");
    for (const char* bad : {"Zg", "Z===", "Zg==Zg==", "{\"a\"}"})
        EXPECT_THROW(FromBase64(bad), FormatException) << bad;
}

TEST(Encoding, DeflateIsRawAndInflateDistrustsItsInput) {
    EXPECT_EQ(ToHex(Deflate("a")), "4b0400");

    const std::string text(100'000, 'z');
    const std::string deflated = Deflate(text);
    EXPECT_EQ(Inflate(deflated), text);
    EXPECT_THROW(Inflate(deflated, text.size() - 1), InvalidDataException);
    EXPECT_THROW(Inflate(deflated.substr(0, deflated.size() / 2)), InvalidDataException);
    // The low three bits of 0xFF announce a last block of the reserved type 3, which a decoder
    // must refuse.
    EXPECT_THROW(Inflate("\xFF\xFF"), InvalidDataException);
}

} // namespace
} // namespace Engine::Encoding
