#pragma once
// What is known about the cards of one type, and whether the player should be pointed to their slot.

#include "framework/inventory/rarities/IRarityDefinition.h"

#include <optional>

namespace Qorv {

struct EquippedCardTypeCachedInfo {
    // A card is recommended if the slot is known to be empty, or holds a less rare one.
    void RefreshRecommendationAvailability() {
        IsRecommendationAvailable = BestOwnedRarity && (IsEmpty.value_or(false) || BestOwnedRarity > EquippedRarity);
    }

    // The recommendation stays until it is refreshed.
    void Clear() {
        BestOwnedRarity = nullptr;
        EquippedRarity = nullptr;
        IsEmpty.reset();
    }

    Ref<IRarityDefinition> BestOwnedRarity;
    Ref<IRarityDefinition> EquippedRarity;
    std::optional<bool> IsEmpty;
    bool IsRecommendationAvailable = false;
};

} // namespace Qorv
