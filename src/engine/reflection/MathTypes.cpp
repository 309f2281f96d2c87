// The forms of the small mathematical values: short ones in asset files ([x, y], "#rrggbbaa", degrees), and objects
// with named members in saves.

#include "engine/json/JsonValue.h"
#include "engine/math/Color.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

// Pairs the key of one number with its place in T, so that reading, writing and saving can share
// one list.
template <class T, class Number> struct Part {
    const char* name;
    Number T::*member;
};

template <class T, class Number> using Parts = std::vector<Part<T, Number>>;

template <class T, class Number> void DescribeSaved(TypeBuilder<T>& type, const Parts<T, Number>& parts) {
    for (const auto& [name, member] : parts)
        type.Saved(name, member);
}

// An array of which the first `required` numbers must be there, or one number for all parts.
template <class T, class Number>
void DescribeNumbers(TypeBuilder<T>& type, std::size_t required, const Parts<T, Number>& parts) {
    // The two lambdas hold copies of `parts`, because the caller's list is a temporary that ends
    // with the call.
    const auto read = [=](const JsonValue& json) {
        // A bare number passes at once; an array needs between `required` and all of the numbers.
        // Vector3 requires 2 of 3, so [1, 2] and [1, 2, 3] pass, while [1] and [1, 2, 3, 4] throw.
        if (!json.IsNumber() && (!json.IsArray() || json.Size() < required || json.Size() > parts.size())) {
            std::string names;
            // The empty text marks the first part, which gets the bracket: "[x", then "[x, y".
            for (const auto& part : parts)
                (names += names.empty() ? "[" : ", ") += part.name;
            json.ThrowExpected(names + "]");
        }
        // Parts beyond the end of a shorter array stay as default construction leaves them.
        T value;
        // A single number goes to every part, so 2 makes the Vector3 (2, 2, 2). Reading through
        // the number's own Type also brings its checks, such as the range of an int.
        for (std::size_t index = 0; index < (json.IsNumber() ? parts.size() : json.Size()); ++index)
            TypeOf<Number>().FromJson(&(value.*parts[index].member), json.IsNumber() ? json : json[index]);
        return value;
    };
    type.Converted(read, [=](const T& value) {
        JsonValue json;
        // All parts are written, even those that the array left out when it was read.
        for (const auto& part : parts)
            json.Add(value.*part.member);
        return json;
    });
    DescribeSaved(type, parts);
}

void Describe(TypeBuilder<Vector2>& type) {
    DescribeNumbers<Vector2, float>(type, 2, {{"x", &Vector2::x}, {"y", &Vector2::y}});
}

void Describe(TypeBuilder<Vector2Int>& type) {
    DescribeNumbers<Vector2Int, int>(type, 2, {{"x", &Vector2Int::x}, {"y", &Vector2Int::y}});
}

// The z may be missing, so that a position in the plane can be written as [x, y].
void Describe(TypeBuilder<Vector3>& type) {
    DescribeNumbers<Vector3, float>(type, 2, {{"x", &Vector3::x}, {"y", &Vector3::y}, {"z", &Vector3::z}});
}

void Describe(TypeBuilder<Vector4>& type) {
    DescribeNumbers<Vector4, float>(type, 4,
                                    {{"x", &Vector4::x}, {"y", &Vector4::y}, {"z", &Vector4::z}, {"w", &Vector4::w}});
}

void Describe(TypeBuilder<Rect>& type) {
    DescribeNumbers<Rect, float>(
        type, 4, {{"x", &Rect::x}, {"y", &Rect::y}, {"width", &Rect::width}, {"height", &Rect::height}});
}

// The order counts: [1, 2, 3, 4] means bottom 2 and top 4.
void Describe(TypeBuilder<Edges>& type) {
    DescribeNumbers<Edges, float>(
        type, 4, {{"left", &Edges::left}, {"bottom", &Edges::bottom}, {"right", &Edges::right}, {"top", &Edges::top}});
}

// No conversion here: both members are fields, and each vector is read in the form of its own
// type.
void Describe(TypeBuilder<Bounds>& type) {
    type.Field("center", &Bounds::center).Saved();
    type.Field("size", &Bounds::size).Saved();
}

// One number turns in the plane of the screen.
Quaternion ReadRotation(const JsonValue& json) {
    if (json.IsNumber()) return Quaternion::Euler(0, 0, json.AsFloat());
    if (!json.IsArray() || json.Size() != 3) json.ThrowExpected("an angle or [x, y, z] in degrees");
    return Quaternion::Euler(json[0].AsFloat(), json[1].AsFloat(), json[2].AsFloat());
}

void Describe(TypeBuilder<Quaternion>& type) {
    // Three angles are written even if one number was read. Saves take the four components instead
    // and so don't pass through angles.
    type.Converted(ReadRotation, [](const Quaternion& rotation) {
        const Vector3 angles = rotation.EulerAngles();
        return TypeOf<Vector3>().ToJson(&angles);
    });
    DescribeSaved<Quaternion, float>(
        type, {{"x", &Quaternion::x}, {"y", &Quaternion::y}, {"z", &Quaternion::z}, {"w", &Quaternion::w}});
}

Color ReadColor(const JsonValue& json) {
    // Array components are taken as they are, without scaling from 255. Three of them make an
    // opaque colour: [1, 0.5, 0] gets alpha 1.
    if (json.IsArray() && (json.Size() == 3 || json.Size() == 4))
        return {json[0].AsFloat(), json[1].AsFloat(), json[2].AsFloat(), json.Size() == 4 ? json[3].AsFloat() : 1};
    // A value that is no text and a text that is no colour both end up empty here and share one
    // error.
    const auto color = json.IsString() ? Color::FromHex(json.AsString()) : std::nullopt;
    if (!color) json.ThrowExpected("a colour, \"#rrggbb\", \"#rrggbbaa\" or [r, g, b, a]");
    return *color;
}

JsonValue WriteColor(Color color) {
    return "#" + color.ToHexRgba();
}

void Describe(TypeBuilder<Color>& type) {
    type.Converted(ReadColor, WriteColor);
    DescribeSaved<Color, float>(type, {{"r", &Color::r}, {"g", &Color::g}, {"b", &Color::b}, {"a", &Color::a}});
}

// Asset files use the same forms as for Color, with array components as floats; only the saved
// members are bytes.
void Describe(TypeBuilder<Color32>& type) {
    type.Converted(ReadColor, WriteColor);
    DescribeSaved<Color32, std::uint8_t>(
        type, {{"r", &Color32::r}, {"g", &Color32::g}, {"b", &Color32::b}, {"a", &Color32::a}});
}

} // namespace

REGISTER_VALUE(Vector2, Describe);
REGISTER_VALUE(Vector2Int, Describe);
REGISTER_VALUE(Vector3, Describe);
REGISTER_VALUE(Vector4, Describe);
REGISTER_VALUE(Rect, Describe);
REGISTER_VALUE(Edges, Describe);
REGISTER_VALUE(Bounds, Describe);
REGISTER_VALUE(Quaternion, Describe);
REGISTER_VALUE(Color, Describe);
REGISTER_VALUE(Color32, Describe);

} // namespace Engine
