#pragma once
// The draw by weight, among pop-ups and among the offers of one.

#include <algorithm>
#include <functional>
#include <vector>

namespace Entities::UpsellDraw {

// A negative weight counts as none.
template <class Item, class Getter> std::vector<float> WeightsOf(const std::vector<Item>& items, Getter weightOf) {
    std::vector<float> weights;
    for (const Item& item : items)
        weights.push_back(std::max(0.0f, std::invoke(weightOf, item)));
    return weights;
}

// Gives an index of the list, which must not be empty. If nothing has any weight, the first one wins.
int ByWeight(const std::vector<float>& weights);

} // namespace Entities::UpsellDraw
