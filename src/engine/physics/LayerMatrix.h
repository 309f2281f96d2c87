#pragma once
// A set of pairs of layers, in no order: who meets whom.

#include <array>
#include <cstdint>

namespace Engine {

class LayerMatrix {
public:
    static constexpr int LayerCount = 32;

    static constexpr LayerMatrix EveryPair() {
        LayerMatrix matrix;
        matrix.partners_.fill(~0u);
        return matrix;
    }
    static constexpr LayerMatrix EachWithItself() {
        LayerMatrix matrix;
        for (int layer = 0; layer < LayerCount; ++layer)
            matrix.Join(layer, layer);
        return matrix;
    }

    constexpr void Join(int first, int second) {
        partners_.at(first) |= 1u << second;
        partners_.at(second) |= 1u << first;
    }

    // One bit for each layer.
    constexpr std::uint32_t PartnersOf(int layer) const { return partners_[layer]; }

private:
    std::array<std::uint32_t, LayerCount> partners_{};
};

struct LayerRules {
    LayerMatrix notices = LayerMatrix::EveryPair();     // Whose contacts are reported.
    LayerMatrix pushes = LayerMatrix::EachWithItself(); // Whose solid shapes make room for each other.
};

} // namespace Engine
