/*
 * Keeps one generator state in a function-local static, filled from the system on first use. The
 * draws go through NextBits, which advances that state, so the number and order of draws decide
 * what follows. NewUuid takes four fresh words and leaves the state alone.
 */
#include "engine/math/Random.h"

#include "engine/base/Format.h"
#include "engine/math/Math.h"

#include <bit>
#include <random>

namespace Engine::Random {
namespace {

State FreshState() {
    std::random_device system;
    return {system(), system(), system(), system()};
}

State& SharedState() {
    static State state = FreshState();
    return state;
}

// xoshiro128**
std::uint32_t NextBits() {
    auto& [a, b, c, d] = SharedState();
    const std::uint32_t bits = std::rotl(b * 5, 7) * 9;
    const std::uint32_t shifted = b << 9;
    c ^= a;
    d ^= b;
    b ^= c;
    a ^= d;
    c ^= shifted;
    d = std::rotl(d, 11);
    return bits;
}

Vector2 OnCircle(float radius) {
    const float angle = Range(0.0f, 2 * Math::Pi);
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

} // namespace

void InitState(int seed) {
    std::seed_seq{seed}.generate(SharedState().begin(), SharedState().end());
}

State CurrentState() {
    return SharedState();
}

void CurrentState(const State& state) {
    SharedState() = state;
}

float Value() {
    // 24 bits fit a float exactly, and dividing by the largest of them lets 1 come out.
    return static_cast<float>(NextBits() >> 8) / 0xFFFFFF;
}

float Range(float min, float max) {
    return std::lerp(min, max, Value());
}

int Range(int min, int max) {
    const std::uint64_t width = std::abs(std::int64_t{max} - min);
    // The upper half of the 64-bit product lies in 0 to width - 1: for width 3, bits of 0x80000000
    // give 1. Width 0 gives min.
    const auto distance = static_cast<int>(NextBits() * width >> 32);
    return min <= max ? min + distance : min - distance;
}

Vector2 InsideUnitCircle() {
    // Area grows with the square of the radius; without the root, points would crowd the centre.
    // The sphere needs the cube root likewise.
    return OnCircle(std::sqrt(Value()));
}

Vector3 InsideUnitSphere() {
    const float radius = std::cbrt(Value());
    return OnUnitSphere() * radius;
}

Vector3 OnUnitSphere() {
    // Equal slices of height have equal area on a sphere, so an even z spreads the points evenly.
    const float z = Range(-1.0f, 1.0f);
    const Vector2 ring = OnCircle(std::sqrt(1 - z * z));
    return {ring.x, ring.y, z};
}

std::string NewUuid() {
    const auto [a, b, c, d] = FreshState();
    // c >> 18 leaves 14 bits, and 0x8000 sets the variant, so that group starts with 8, 9, a or b.
    return Format("{0:x8}-{1:x4}-4{2:x3}-{3:x4}-{4:x4}{5:x8}", a, b >> 16, b & 0xFFF, c >> 18 | 0x8000, c & 0xFFFF, d);
}

} // namespace Engine::Random
