/*
 * Implements the generators that keep a state of their own. StandaloneOrmunRandom borrows the
 * engine's generator: for each draw it puts its own state in, draws, and puts the shared state
 * back. RandomXS steps a single 32-bit word and builds its numbers from that, so the seed fixes
 * the sequence. SystemRandom wraps the standard library's Mersenne Twister.
 */
#include "framework/utils/random/RandomSources.h"

#include "engine/base/Clock.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/numbers/MathHelper.h"
#include "framework/utils/text/TextConversions.h"

namespace Qorv {
namespace {

int SeedFromClock() {
    return static_cast<int>(Clock::Now().Ticks());
}

template <class Integer> void RequireOrdered(Integer min, Integer max) {
    if (min > max) throw ArgumentException("min must be less than or equal to max");
}

} // namespace

StandaloneOrmunRandom::StandaloneOrmunRandom(std::optional<int> seed) {
    if (seed) InitState(*seed);
}

void StandaloneOrmunRandom::InitState(int seed) {
    cachedGlobalState_ = Random::CurrentState();
    Random::InitState(seed);
    RestoreGlobalState();
}

int StandaloneOrmunRandom::NextInt(int min, int max) {
    return Draw(min, max);
}

float StandaloneOrmunRandom::NextFloat(float min, float max) {
    return Draw(min, max - Math::Epsilon);
}

template <class Number> Number StandaloneOrmunRandom::Draw(Number min, Number max) {
    PrepareLocalState();
    const Number drawn = Random::Range(min, max);
    RestoreGlobalState();
    return drawn;
}

void StandaloneOrmunRandom::PrepareLocalState() {
    if (!localState_) InitState(SeedFromClock());
    cachedGlobalState_ = Random::CurrentState();
    Random::CurrentState(*localState_);
}

// The order matters: the engine still holds this object's advanced state, which the second line
// overwrites.
void StandaloneOrmunRandom::RestoreGlobalState() {
    localState_ = Random::CurrentState();
    Random::CurrentState(cachedGlobalState_);
}

void RandomXS::InitState(std::uint32_t seed) {
    if (seed == 0) Debug::LogWarning("[RandomXS] Seed must be non-zero, applying default seed");
    state_ = seed == 0 ? DefaultSeed : seed;
}

Ref<RandomXS> RandomXS::GetNewWithZeroCheck(int seed) {
    // Zero is replaced before construction, so InitState finds nothing to warn about.
    return New<RandomXS>(seed == 0 ? DefaultSeed : static_cast<std::uint32_t>(seed));
}

Ref<RandomXS> RandomXS::GetNewWithTimeSeed() {
    // The seed is the hash of a new UUID, not a time. The hash may be 0, hence the check.
    return GetNewWithZeroCheck(HashHelper::GetDeterministicHashCode(Random::NewUuid()));
}

std::uint32_t RandomXS::NextState() {
    const std::uint32_t output = state_;
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return output;
}

int RandomXS::NextInt(int max) {
    if (max < 0) throw ArgumentException("max must be positive");
    return NextInt(0, max);
}

// Equal bounds give `min`, but still take one step.
int RandomXS::NextInt(int min, int max) {
    RequireOrdered(min, max);
    return min + static_cast<int>(NextUInt(static_cast<std::uint32_t>(max - min)));
}

std::uint32_t RandomXS::NextUInt(std::uint32_t min, std::uint32_t max) {
    RequireOrdered(min, max);
    return min + NextUInt(max - min);
}

// This and the next put random bits behind the point of a 1.
float RandomXS::NextFloat(float min, float max) {
    // The shift leaves 23 bits, exactly the fraction of a float.
    return (max - min) * (MathHelper::AsFloat(0x3F800000 | NextState() >> 9) - 1) + min;
}

double RandomXS::NextDouble() {
    // The first step fills bits 20 to 51 and the second bits 0 to 31, XORed where they overlap.
    // One double costs two steps.
    const std::uint64_t upperBits = std::uint64_t{NextState()} << 20;
    return MathHelper::AsDouble(0x3FF0000000000000 | (upperBits ^ NextState())) - 1;
}

SystemRandom::SystemRandom() : SystemRandom(SeedFromClock()) {}

int SystemRandom::NextInt(int min, int max) {
    RequireOrdered(min, max);
    // The distribution includes its upper bound, hence the -1. Equal bounds would give it a
    // reversed range, so they return early, without a draw.
    return min == max ? min : std::uniform_int_distribution(min, max - 1)(*randomInstance_);
}

} // namespace Qorv
