#pragma once
// How pixels get their colour: a name that materials give, the properties that they can set, and a fragment program.
// A shader is a static object beside the code that needs it (the engine's own are in SpriteShaders.cpp):
//
//     const Shader Faded({.name = "Faded", .properties = {{"_Amount", 0.5f}}, .fragment = R"(
//         void main() { pixel = texture(mainTexture, uv) * color * _Amount; })"});
//
// The program is GLSL ES 3.00. It can read its properties by name, `mainTexture` and its `texelSize`, and the vertex's
// `uv`, `uv1` to `uv3` and `color`, and `targetSize`. It writes `pixel`. All colours but those of properties are
// premultiplied by alpha.

#include "engine/math/Vector.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A property's name as a number. Making one looks the name up: keep it in a constant where it is used every frame.
class PropertyId {
public:
    PropertyId(std::string_view name);
    PropertyId(const char* name) : PropertyId(std::string_view(name)) {}
    PropertyId(const std::string& name) : PropertyId(std::string_view(name)) {}

    const std::string& Name() const;
    bool operator==(const PropertyId&) const = default;

private:
    int index_;
};

struct ShaderProperty {
    ShaderProperty(PropertyId id, float initial) : id(id), initial(initial, 0, 0, 0), isFloat(true) {}
    ShaderProperty(PropertyId id, Vector4 initial) : id(id), initial(initial), isFloat(false) {}

    PropertyId id;
    Vector4 initial;
    bool isFloat;
};

// The values of a shader's properties in their order; a float stands in x.
using ShaderValues = std::array<Vector4, 8>;

class Shader {
public:
    struct Definition {
        std::string name;
        std::vector<ShaderProperty> properties;
        std::optional<PropertyId> secondTexture;
        bool readsNormals = false; // Each vertex's normal, in the world, then arrives in `uv1`.
        std::string fragment;
        // In place of a program: picks the cheapest shader that gives the picture, and rewrites the values for it.
        const Shader& (*resolve)(ShaderValues& values) = nullptr;
    };

    explicit Shader(Definition definition);
    Shader(const Shader&) = delete;

    static const Shader* Find(std::string_view name);
    // "Sprite": the texture times the vertex colour, with "_StartTime" (a hit flash), "_HueShift" and "_Grey".
    static const Shader& Default();

    // Switches that hold for all shaders.
    static bool Keyword(std::string_view name);
    static void Keyword(std::string_view name, bool enabled);

    const std::string& Name() const { return definition_.name; }
    const std::vector<ShaderProperty>& Properties() const { return definition_.properties; }
    const std::optional<PropertyId>& SecondTexture() const { return definition_.secondTexture; }
    bool ReadsNormals() const { return definition_.readsNormals; }
    const std::string& Fragment() const { return definition_.fragment; }
    const Shader& Resolve(ShaderValues& values) const;

private:
    Definition definition_;
};

} // namespace Engine
