/*
 * Describes the network's keys as saved data, and looks up a placement's key by going through the
 * entries in order. A missing placement is an ordinary answer, not an error.
 */
#include "framework/ads/inscene/AdInMoAdsGlobalData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AdInMoAdsGlobalData);

void AdInMoPlacementsDictionary::Entry::Describe(TypeBuilder<Entry>& type) {
    type.Field("Placement", &Entry::Placement).Saved("Placement");
    type.Field("PlacementKey", &Entry::PlacementKey).Saved("PlacementKey");
}

void AdInMoPlacementsDictionary::Describe(TypeBuilder<AdInMoPlacementsDictionary>& type) {
    type.Field("Entries", &AdInMoPlacementsDictionary::Entries_).Was("PlacementKeys").Saved("Entries");
}

bool AdInMoPlacementsDictionary::TryGetPlacementKey(const Ref<AdInMoPlacementReference>& placement,
                                                    std::string& key) const {
    // Cleared first, so after a no the caller holds an empty key and not an old one.
    key.clear();
    const auto entry = std::ranges::find_if(Entries_, [&](const Entry& each) { return each.Placement == placement; });
    // The check for null is needed because an entry whose own placement is empty would match a
    // null reference.
    if (!placement || entry == Entries_.end()) return false;
    key = entry->PlacementKey;
    return true;
}

// Replaces the whole list and merges nothing. Null leaves it empty.
void AdInMoPlacementsDictionary::OverrideFrom(const AdInMoPlacementsDictionary* other) {
    Entries_ = other ? other->Entries_ : std::vector<Entry>();
}

void AdInMoAdsGlobalData::Describe(TypeBuilder<AdInMoAdsGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("GameKey", &AdInMoAdsGlobalData::GameKey_).Saved("GameKey");
    type.Field("PlacementKeys", &AdInMoAdsGlobalData::PlacementKeys_).Saved("PlacementKeys");
}

} // namespace Qorv
