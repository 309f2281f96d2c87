#include "engine/json/JsonValue.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(JsonValue, WritesWhatItParsed) {
    for (const std::string text : {R"({"z":1,"a":1.0,"z":[],"e":{}})", "[1E+20,1E-05,0.0001,-0.5,18446744073709551615]",
                                   R"(["a\"\\\n\u0001","é日",null,true])"})
        EXPECT_EQ(JsonValue::Parse(text).ToString(), text);
    EXPECT_EQ(JsonValue::Parse("\uFEFF{\"a\":[1,{}], // note\n\"b\":2}").ToString(JsonFormatting::Indented),
              "{\n  \"a\": [\n    1,\n    {}\n  ],\n  \"b\": 2\n}");
    EXPECT_EQ(JsonValue::Array({0.1f, 3.f, "cut \xE6\x97"}).ToString(), "[0.1,3.0,\"cut \uFFFD\uFFFD\"]");
}

TEST(JsonValue, KeepsWhatStoodBeforeABreak) {
    const auto [value, error] = JsonValue::ParseUpToBreak(R"({"a":[1],"b":[2,{"c":"tex)");
    EXPECT_EQ(value.ToString(), R"({"a":[1],"b":[2,{}]})");
    EXPECT_FALSE(value["a"].IsCutOff());
    EXPECT_TRUE(value["b"].IsCutOff());
    EXPECT_NE(error.find("line 1"), error.npos);
    for (const auto& [cut, kept] : {std::pair(R"({"a":1,"b":23)", R"({"a":1})"),
                                    {R"({"a":1,"b)", R"({"a":1})"},
                                    {"[1,23#5]", "[1]"},
                                    {"[1,23,#", "[1,23]"},
                                    {"[true", "[true]"},
                                    {"[}", "[]"}})
        EXPECT_EQ(JsonValue::ParseUpToBreak(cut).value.ToString(), kept);
    EXPECT_THROW(JsonValue::Parse(std::string(100000, '[') + std::string(100000, ']')), JsonReaderException);
}

TEST(JsonValue, SelectsByPath) {
    const auto json = JsonValue::Parse(R"({"a":{"b":[5,{"x.y":6}]}})");
    EXPECT_EQ(json.Select("$.a.b[0]")->AsInt(), 5);
    EXPECT_EQ(json.Select("a.b[1]['x.y']")->AsInt(), 6);
    for (const auto* path : {"a.c", "a.b[2]", "a[0]", "a.b[", "a..b"})
        EXPECT_EQ(json.Select(path), nullptr) << path;
}

} // namespace
} // namespace Engine
