#pragma once
// Every scene object lies on one of 32 layers, by which cameras and physics tell objects apart. A mask is a set of
// them. Asset files write a mask as "all", or as a list of names and numbers.

#include <cstdint>
#include <optional>
#include <string_view>

namespace Engine {

class JsonValue;
template <class T> class TypeBuilder;

namespace Layers {

constexpr int Default = 0;
constexpr int UI = 5;

// Gives a layer a name for asset files, and returns it: `const int Water = Layers::Define(8, "Water");`
int Define(int layer, std::string_view name);
std::optional<int> Find(std::string_view name);
// Empty for a layer without one.
std::string_view NameOf(int layer);
// Takes a name or a number, and throws for a layer that there isn't.
int FromJson(const JsonValue& json);

} // namespace Layers

struct LayerMask {
    static void Describe(TypeBuilder<LayerMask>& type);

    std::uint32_t bits = 0;

    static constexpr LayerMask Everything() { return {~0u}; }
    static constexpr LayerMask Of(int layer) { return {1u << layer}; }

    constexpr bool Contains(int layer) const { return (bits >> layer & 1) != 0; }

    constexpr bool operator==(const LayerMask&) const = default;
    constexpr LayerMask operator~() const { return {~bits}; }
    friend constexpr LayerMask operator|(LayerMask a, LayerMask b) { return {a.bits | b.bits}; }
    friend constexpr LayerMask operator&(LayerMask a, LayerMask b) { return {a.bits & b.bits}; }
};

} // namespace Engine
