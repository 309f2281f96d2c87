/*
 * Ties the rules of each advert placement to their saved keys, and looks a placement's rules up by
 * its ID.
 */
#include "game/shop/adverts/placements/AdPlacementsConfigData.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE_AS("adPlacementsConfigDataEntry", AdPlacementsConfigDataEntry);
REGISTER_TYPE_AS("adPlacementsConfigData", AdPlacementsConfigData);

// The second name of each field is its key in saved data. A member can be renamed freely, but
// after a change of key the existing data would no longer match.
void AdPlacementsConfigDataEntry::Describe(TypeBuilder<AdPlacementsConfigDataEntry>& type) {
    using Self = AdPlacementsConfigDataEntry;
    type.Field("PlacementID", &Self::PlacementID).Saved("placement_id");
    type.Field("UnlockCondition", &Self::UnlockCondition).Saved("unlock_condition");
    type.Field("ShowCondition", &Self::ShowCondition).Saved("show_condition");
    type.Field("ChanceToShow", &Self::ChanceToShow).Saved("chance_to_show");
    type.Field("MaxUseStreak", &Self::MaxUseStreak).Saved("max_use_streak");
    type.Field("UsageCooldownInSeconds", &Self::UsageCooldownInSeconds).Saved("usage_cooldown_in_seconds");
    type.Field("UsageCooldownInMatches", &Self::UsageCooldownInMatches).Saved("usage_cooldown_in_matches");
}

void AdPlacementsConfigData::Describe(TypeBuilder<AdPlacementsConfigData>& type) {
    type.Base<DataAsset>();
    type.Field("Entries", &AdPlacementsConfigData::Entries_).Saved("entries").Replace();
}

// Goes through the entries in order and compares the whole ID, so the first of two equal IDs wins.
// Null entries are passed over before their ID is read.
Ref<AdPlacementsConfigDataEntry> AdPlacementsConfigData::Find(std::string_view placementID) const {
    const auto found =
        std::ranges::find_if(Entries_, [&](const auto& entry) { return entry && entry->PlacementID == placementID; });
    return found == Entries_.end() ? nullptr : *found;
}

} // namespace Entities
