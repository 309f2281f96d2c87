/*
 * Pins down how values turn into text and back, which patterns and numbers are refused, and what
 * the arithmetic helpers do at the edges of their ranges. Format is driven with whole patterns,
 * ToText with one value and one format, Parse with text alone. Two local types cover a free and a
 * member ToString.
 */
#include "engine/base/Format.h"

#include "engine/base/Numbers.h"

using namespace Engine;

namespace {

enum class Side { Left, Right };
// ToText finds this through the namespace of its argument, so it has to stay in the same namespace
// as Side.
std::string ToString(Side side) {
    return side == Side::Left ? "Left" : "Right";
}

struct Gate {
    std::string ToString() const { return "gate"; }
};

constexpr double NotANumber = std::numeric_limits<double>::quiet_NaN();

} // namespace

TEST(Format, FillsPlaceholdersWithAnyKindOfValue) {
    const Gate gate;
    EXPECT_EQ(Format("{1} {0} {{{1}}}", "a", std::string("b")), "b a {b}");
    // The pointer is followed, so the gate itself is written both times.
    EXPECT_EQ(Format("{0} {1} {2} {3}", true, Side::Right, gate, &gate), "True Right gate gate");
    // An optional hands its format on to the value inside, hence 07.
    EXPECT_EQ(Format("[{0}|{1:D2}]", std::optional<int>(), std::optional(7)), "[|07]");
    // "é" counts as one character towards the width, although UTF-8 needs two bytes for it. The
    // half in 2.25 is rounded up.
    EXPECT_EQ(Format("[{0,4}|{0,-4}|{1,6:F1}]", "é", 2.25), "[   é|é   |   2.3]");
}

TEST(Format, RefusesFaultyPatterns) {
    // With a single argument only index 0 exists. 99999999 exceeds the widest padding, and Q has
    // the shape of a standard format without being one.
    for (const char* pattern : {"{", "}", "{0", "{}", "{1}", "{-1}", "{x}", "{0,}", "{0,99999999}", "{0:Q}"})
        EXPECT_THROW(Format(pattern, 1), FormatException) << pattern;
}

TEST(Format, WritesRealNumbers) {
    // A double is first cut to 15 digits, so 1.005 gives 1.01 although the stored value lies just
    // below it. 999.996 carries into a new leading digit, and -0.004 loses its sign together with
    // its last digit. Commas scale only in front of the point: "0,,.0M" divides by a million,
    // "0.0,,M" doesn't.
    const std::tuple<double, const char*, const char*> cases[] = {{0.1 + 0.2, "", "0.30000000000000004"},
                                                                  {1e14, "", "100000000000000"},
                                                                  {1e15, "", "1E+15"},
                                                                  {0.0001, "", "0.0001"},
                                                                  {-0.000015, "", "-1.5E-05"},
                                                                  {0, "", "0"},
                                                                  {NotANumber, "0.0", "NaN"},
                                                                  {1.005, "F", "1.01"},
                                                                  {999.996, "N", "1,000.00"},
                                                                  {0.256, "P1", "25.6 %"},
                                                                  {1234.5, "E2", "1.23E+003"},
                                                                  {1234.5, "G3", "1.23E+03"},
                                                                  {2.5, "0", "3"},
                                                                  {-0.004, "0.##", "0"},
                                                                  {0.5, "#.##", ".5"},
                                                                  {0.05, "0.0##", "0.05"},
                                                                  {12, "0.### ", "12 "},
                                                                  {0.07, "00%", "07%"},
                                                                  {-1234567.891, "#,0.#", "-1,234,567.9"},
                                                                  {1500000, "0.0,,M", "1500000.0M"},
                                                                  {1500000, "0,,.0M", "1.5M"},
                                                                  {99960, "0.00e0", "1.00e5"},
                                                                  {-3, "+0;(0);none", "(3)"},
                                                                  {0, "+0;(0);none", "none"},
                                                                  {5, "'#'0\\%", "#5%"},
                                                                  {1234, "0 B", "1234 B"}};
    for (const auto& [value, format, expected] : cases)
        EXPECT_EQ(ToText(value, format), expected) << format;
    // Widened to double first, 0.1f would show the digits of its rounding error.
    EXPECT_EQ(ToText(0.1f), "0.1");
    // Eight digits, one more than a float gets in a fixed format, still appear in full.
    EXPECT_EQ(ToText(16777216.f), "16777216");
}

TEST(Format, WritesIntegers) {
    // The -1 is an int, so its hexadecimal form has the eight digits of 32 bits.
    EXPECT_EQ(Format("{0:D3} {1:D1} {2:N0} {3:000} {4:x} {5:X4}", -5, 0, 1234000, 20, -1, 171),
              "-005 0 1,234,000 020 ffffffff 00AB");
    // The magnitude of this value doesn't fit into a signed 64-bit integer.
    EXPECT_EQ(ToText(std::numeric_limits<std::int64_t>::min(), "N0"), "-9,223,372,036,854,775,808");
    EXPECT_EQ(ToText(std::size_t{1000}), "1000");
}

TEST(NumberText, ParsesOnlyWholeTextsInRange) {
    EXPECT_EQ(Parse<int>(" +42\n"), 42);
    EXPECT_EQ(Parse<double>("-1,234.5e1"), -12345);
    EXPECT_TRUE(Parse<bool>("TRUE"));
    // The last text is one more than the largest int.
    for (const char* text : {"", "1.0", "12x", "+-1", "2147483648"})
        EXPECT_THROW(Parse<int>(text), FormatException) << text;
}

TEST(Numbers, ConversionsRoundToEvenAndNeverLeaveTheRange) {
    EXPECT_EQ(Numbers::RoundToInt(2.5), 2);
    EXPECT_EQ(Numbers::RoundToInt(-3.5), -4);
    EXPECT_EQ(Numbers::FloorToInt(1e30), std::numeric_limits<int>::max());
    // 2^63 is one more than the largest 64-bit value.
    EXPECT_EQ(Numbers::TruncateToLong(0x1p63), std::numeric_limits<std::int64_t>::max());
    EXPECT_EQ(Numbers::TruncateToInt(NotANumber), 0);
    EXPECT_EQ(Numbers::ToIntChecked(-2147483648.5), std::numeric_limits<int>::min());
    // Rounding to even makes this 2147483648, one too many, while the -2147483648.5 above becomes
    // -2147483648 and still fits.
    EXPECT_THROW(Numbers::ToIntChecked(2147483647.5), OverflowException);
    EXPECT_THROW(Numbers::ToIntChecked(NotANumber), OverflowException);
}

TEST(Numbers, DivisionNeverEndsTheProcess) {
    constexpr auto Lowest = std::numeric_limits<std::int64_t>::min();
    EXPECT_THROW(Numbers::Divide(1, 0), DivideByZeroException);
    // The true quotient, 2^63, doesn't fit, and a plain signed division would be undefined
    // behaviour.
    EXPECT_EQ(Numbers::Divide(Lowest, std::int64_t{-1}), Lowest);
    EXPECT_EQ(Numbers::Remainder(Lowest, std::int64_t{-1}), 0);
}
