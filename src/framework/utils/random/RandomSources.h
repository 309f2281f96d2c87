#pragma once
// The generators behind IRandom. None of them locks, and the two that use the engine's belong to the main thread.

#include "engine/Engine.h"
#include "engine/math/Random.h"
#include "framework/utils/random/IRandom.h"

#include <random>

namespace Qorv {

// The engine's shared generator, and the default source everywhere.
class OrmunRandom : public Object, public virtual IRandom {
public:
    using IRandom::NextFloat;
    using IRandom::NextInt;

    // The given source, or else one of these.
    static Ref<IRandom> IfNull(const Ref<IRandom>& random) {
        return random ? random : Ref<IRandom>(New<OrmunRandom>());
    }

    // Changes the sequence for everybody.
    void InitState(int seed) { Random::InitState(seed); }

    int NextInt(int min, int max) override { return Random::Range(min, max); }
    float NextFloat(float min, float max) override { return Random::Range(min, max - Math::Epsilon); }
};

// The engine's generator with a state of its own: it neither feels nor disturbs the draws of others.
class StandaloneOrmunRandom : public Object, public virtual IRandom {
public:
    using IRandom::NextFloat;
    using IRandom::NextInt;

    // Without a seed, it takes the time of its first draw.
    explicit StandaloneOrmunRandom(std::optional<int> seed = {});
    void InitState(int seed);

    int NextInt(int min, int max) override;
    float NextFloat(float min, float max) override;

private:
    template <class Number> Number Draw(Number min, Number max);
    void PrepareLocalState();
    void RestoreGlobalState();

    std::optional<Random::State> localState_;
    Random::State cachedGlobalState_{};
};

// A 32-bit xorshift generator, which needs nothing of the engine. It never draws the upper end of a range.
class RandomXS : public Object, public virtual IRandom {
public:
    using IRandom::NextFloat;
    using IRandom::NextInt;

    static constexpr std::uint32_t DefaultSeed = 0x6E624EB7;

    // From zero it would never get away, so that seed is replaced by the default: here with a warning,
    explicit RandomXS(std::uint32_t state = DefaultSeed) { InitState(state); }
    void InitState(std::uint32_t seed);
    // and here without one.
    static Ref<RandomXS> GetNewWithZeroCheck(int seed);
    static Ref<RandomXS> GetNewWithDefaultSeed() { return New<RandomXS>(); }
    static Ref<RandomXS> GetNewWithTimeSeed();

    std::uint32_t CurrentState() const { return state_; }
    // Takes one step, and gives the state from before it.
    std::uint32_t NextState();

    bool NextBool() override { return NextState() & 1; }
    int NextInt(int max) override;
    int NextInt(int min, int max) override;
    std::uint32_t NextUInt() { return NextState() - 1; }
    std::uint32_t NextUInt(std::uint32_t max) { return std::uint64_t{NextState()} * max >> 32; }
    std::uint32_t NextUInt(std::uint32_t min, std::uint32_t max);
    float NextFloat(float min, float max) override;
    double NextDouble();
    double NextDouble(double max) { return NextDouble() * max; }
    double NextDouble(double min, double max) { return (max - min) * NextDouble() + min; }

private:
    std::uint32_t state_ = DefaultSeed;
};

// The standard library's generator, which it may share with whoever handed it in.
class SystemRandom : public Object, public virtual IRandom {
public:
    using IRandom::NextFloat;
    using IRandom::NextInt;

    SystemRandom();
    explicit SystemRandom(int seed) : SystemRandom(std::make_shared<std::mt19937>(seed)) {}
    explicit SystemRandom(std::shared_ptr<std::mt19937> randomInstance) : randomInstance_(std::move(randomInstance)) {}

    int NextInt(int min, int max) override;
    float NextFloat(float min, float max) override { return (max - min) * static_cast<float>(NextDouble()) + min; }
    double NextDouble() { return std::uniform_real_distribution()(*randomInstance_); }

private:
    std::shared_ptr<std::mt19937> randomInstance_;
};

} // namespace Qorv
