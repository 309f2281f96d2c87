/*
 * Draws an index by weight, but leaves out the random draw when no weight is above zero: {0, 0}
 * gives 0.
 */
#include "game/shop/upsell/definitions/UpsellDraw.h"

#include "framework/utils/random/RandomHelper.h"

namespace Entities {

int UpsellDraw::ByWeight(const std::vector<float>& weights) {
    const bool hasWeight = std::ranges::any_of(weights, [](float weight) { return weight > 0; });
    return hasWeight ? RandomHelper::RandomWeighted(weights) : 0;
}

} // namespace Entities
