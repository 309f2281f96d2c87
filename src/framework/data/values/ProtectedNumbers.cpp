#include "framework/data/values/ProtectedNumbers.h"

#include "engine/reflection/Describe.h"

#include <bit>

namespace Qorv {
namespace {

constexpr int Rotation = 13;
constexpr std::uint32_t Mask = 0x6B2F94D3;

std::uint32_t SwapNeighbouringBits(std::uint32_t bits) {
    return (bits & 0x55555555) << 1 | (bits >> 1 & 0x55555555);
}

std::int64_t WithLowBits(std::int64_t word, std::uint32_t bits) {
    return (word & ~std::int64_t{0xFFFFFFFF}) | bits;
}

std::int64_t Encode(double part) {
    return Scramble(std::bit_cast<std::int64_t>(part));
}

double Decode(std::int64_t part) {
    return std::bit_cast<double>(Unscramble(part));
}

} // namespace

std::int64_t Scramble(std::int64_t word) {
    return WithLowBits(word, std::rotl(SwapNeighbouringBits(static_cast<std::uint32_t>(word)), Rotation) ^ Mask);
}

std::int64_t Unscramble(std::int64_t word) {
    return WithLowBits(word, SwapNeighbouringBits(std::rotr(static_cast<std::uint32_t>(word) ^ Mask, Rotation)));
}

void SDouble::Describe(TypeBuilder<SDouble>& type) {
    type.Field("P1", &SDouble::p1_).Saved("p1");
    type.Field("P2", &SDouble::p2_).Saved("p2");
    type.Field("Side", &SDouble::side_).Saved("s");
}

double SDouble::Value() const {
    return Decode(p1_) + Decode(p2_);
}

void SDouble::Value(double value) {
    // Halves are exact. An infinity isn't split, as it would leave a rest that is no number.
    const double half = value * 0.5;
    p1_ = Encode(half);
    p2_ = Encode(std::isinf(value) ? 0 : value - half);
}

SDouble SDouble::Add(double number) {
    std::int64_t& part = side_ ? p1_ : p2_;
    part = Encode(Decode(part) + number);
    return {p1_, p2_, !side_};
}

SDouble SDouble::Add(const SDouble& other) {
    p1_ = Encode(Decode(p1_) + Decode(other.p1_));
    p2_ = Encode(Decode(p2_) + Decode(other.p2_));
    return *this;
}

SDouble SDouble::Subtract(const SDouble& other) {
    p1_ = Encode(Decode(p1_) - Decode(other.p1_));
    p2_ = Encode(Decode(p2_) - Decode(other.p2_));
    return *this;
}

} // namespace Qorv
