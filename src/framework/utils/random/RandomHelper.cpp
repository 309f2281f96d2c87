/*
 * Draws indices by weight, different numbers from a range, random splits of a value, and normally
 * distributed numbers and directions. Functions with an optional source fall back on one shared
 * slot, which is filled when first needed and can be replaced. The weighted draws meet in
 * DrawIndex; the arrays of different values either redraw repeats or take from a shrinking pool.
 * The two RandomRange functions use a separate generator, so replacing the global source doesn't
 * touch them.
 */
#include "framework/utils/random/RandomHelper.h"

#include "engine/base/Numbers.h"
#include "framework/utils/random/RandomSources.h"

namespace Qorv::RandomHelper {
namespace {

Ref<IRandom>& GlobalSource() {
    static Ref<IRandom> source;
    return source;
}

SystemRandom& SystemRng() {
    static const Ref<SystemRandom> source = New<SystemRandom>();
    return *source;
}

float Sum(const std::vector<float>& values) {
    return std::accumulate(values.begin(), values.end(), 0.0f);
}

// Stops at the first running sum above the target. For weights 1, 2, 3 and a draw of 0.5 the
// target is 3; the sums 1 and 3 are not above it, so index 2 comes out. The strict comparison also
// passes over leading entries of weight 0 when the draw is 0. An empty list gives -1.
int DrawIndex(IRandom& random, const std::vector<float>& weights) {
    const float target = random.NextFloat() * Sum(weights);
    float runningSum = 0;
    for (int index = 0; index < std::ssize(weights); ++index)
        if (target < (runningSum += weights[index])) return index;
    // A source may draw the very end of its range, which must not hand out an entry that has no chance.
    for (int index = static_cast<int>(weights.size()) - 1; index >= 0; --index)
        if (weights[index] > 0) return index;
    return static_cast<int>(weights.size()) - 1;
}

std::vector<int> EveryValue(int minValue, int maxValue) {
    if (maxValue < minValue) throw ArgumentOutOfRangeException("The range ends before it begins.");
    std::vector<int> values(maxValue - minValue);
    std::iota(values.begin(), values.end(), minValue);
    return values;
}

// The range must hold at least `count` values, or the loop never ends.
std::vector<int> DrawUntilDifferent(int count, int minValue, int maxValue, IRandom& random) {
    std::vector<int> values;
    while (std::ssize(values) < count) {
        const int value = random.NextInt(minValue, maxValue);
        if (CollectionUtils::IndexOf(values, value) < 0) values.push_back(value);
    }
    return values;
}

} // namespace

// Gives a reference to the slot itself: whoever must keep to one source across a SetGlobalRng
// needs a copy of the Ref.
const Ref<IRandom>& GlobalRng() {
    if (!GlobalSource()) GlobalSource() = New<OrmunRandom>();
    return GlobalSource();
}

void SetGlobalRng(Ref<IRandom> globalRng) {
    GlobalSource() = std::move(globalRng);
}

const Ref<IRandom>& GlobalRNGIfNull(const Ref<IRandom>& random) {
    return random ? random : GlobalRng();
}

int RandomWeighted(const std::vector<float>& weights, const Ref<IRandom>& customRng) {
    return DrawIndex(*GlobalRNGIfNull(customRng), weights);
}

void RandomWeighted(IRandom& random, const std::vector<float>& weights, int& index) {
    index = Sum(weights) == 0 ? -1 : DrawIndex(random, weights);
}

void SumWeightArray(const std::vector<float>& weights, float& sum) {
    sum = Sum(weights);
}

int RandomRange(int min, int max) {
    return SystemRng().NextInt(min, max);
}

std::int64_t RandomRange(std::int64_t min, std::int64_t max) {
    return min + Numbers::TruncateToLong(std::floor(SystemRng().NextDouble() * static_cast<double>(max - min)));
}

std::vector<int> RandomValueDistribution(int value, int bucketCount, const Ref<IRandom>& customRng) {
    if (bucketCount < 1) throw ArgumentOutOfRangeException("There is no bucket to take the value.");
    std::vector<float> weights(bucketCount);
    std::ranges::generate(weights, [&] { return GlobalRNGIfNull(customRng)->NextFloat(); });
    const float total = Sum(weights);

    std::vector<int> parts;
    int rest = value;
    for (int bucket = 0; bucket < bucketCount - 1; ++bucket) {
        // Weights that are all 0 can't be divided by their sum; the whole value then goes to the
        // last part.
        const float share = total == 0 ? 0 : weights[bucket] / total;
        rest -= parts.emplace_back(Numbers::RoundToInt(share * static_cast<float>(value)));
    }
    // Rounding up can spend too much: 3 over five equal weights makes four parts of 1, which
    // leaves -1, and the last part becomes 0.
    parts.push_back(std::max(rest, 0));
    return parts;
}

std::vector<int> RandomSortedUniqueRangedArray(int arrayLength, int minValue, int maxValue,
                                               const Ref<IRandom>& customRng) {
    const std::int64_t width = std::int64_t{maxValue} - minValue;
    if (arrayLength >= width) return EveryValue(minValue, maxValue);
    // Redrawing is kept for at most half the range, where a draw repeats less than half the time.
    // Three of 5 values come from the pool, since 5 / 2 is 2; two of 10 are redrawn.
    const bool wouldRepeatOften = width / 2 < arrayLength;
    auto values = wouldRepeatOften ? OptimizedUniqueRangedArray(arrayLength, minValue, maxValue, customRng)
                                   : DrawUntilDifferent(arrayLength, minValue, maxValue, *GlobalRNGIfNull(customRng));
    std::ranges::sort(values);
    return values;
}

std::vector<int> OptimizedUniqueRangedArray(int arrayLength, int minValue, int maxValue,
                                            const Ref<IRandom>& customRng) {
    auto pool = EveryValue(minValue, maxValue);
    // After this check the pool can't run dry, so the loop may ignore what TryPopRandomItem
    // returns.
    if (arrayLength < 0 || arrayLength > std::ssize(pool)) throw ArgumentOutOfRangeException("arrayLength");
    std::vector<int> values(arrayLength);
    for (int& value : values)
        TryPopRandomItem(pool, value, customRng);
    return values;
}

float NextGaussian(float mu, float sigma) {
    return NextGaussian(*GlobalRng(), mu, sigma);
}

float NextGaussian(IRandom& random, float mu, float sigma) {
    constexpr float SmallestDraw = 0x1p-24f; // Zero has no logarithm.
    // Box-Muller: one draw gives the radius, a second the angle. The lower limit also keeps
    // results within about 5.8 sigma of `mu`.
    const float radius = std::sqrt(-2 * std::log(std::max(random.NextFloat(), SmallestDraw)));
    return radius * std::sin(2 * Math::Pi * random.NextFloat()) * sigma + mu;
}

void NextSphericalRandom(Vector3& normalizedPoint) {
    Vector3 point;
    // Three independent normal numbers favour no direction, so scaling them to length 1 spreads
    // points evenly over the sphere. A zero vector has no direction and is drawn again.
    while (point == Vector3::Zero())
        point = {NextGaussian(), NextGaussian(), NextGaussian()};
    normalizedPoint = point * (1 / point.Magnitude());
}

} // namespace Qorv::RandomHelper
