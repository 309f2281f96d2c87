#pragma once
// The keys under which the in-scene network knows the game, and each of its advertising surfaces.

#include "engine/base/Strings.h"
#include "framework/ads/inscene/AdInMoPlacementReference.h"
#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

class AdInMoPlacementsDictionary {
public:
    struct Entry {
        static void Describe(TypeBuilder<Entry>& type);

        Ref<AdInMoPlacementReference> Placement;
        std::string PlacementKey;
    };

    static void Describe(TypeBuilder<AdInMoPlacementsDictionary>& type);

    // The first entry for that placement counts.
    bool TryGetPlacementKey(const Ref<AdInMoPlacementReference>& placement, std::string& key) const;
    void OverrideFrom(const AdInMoPlacementsDictionary* other);

private:
    std::vector<Entry> Entries_;
};

class AdInMoAdsGlobalData : public AGlobalDataObject<AdInMoAdsGlobalData> {
public:
    static void Describe(TypeBuilder<AdInMoAdsGlobalData>& type);

    const std::string& GameKey() const { return GameKey_; }
    bool HasGameKey() const { return !Strings::IsBlank(GameKey_); }
    AdInMoPlacementsDictionary& PlacementKeys() { return PlacementKeys_; }

private:
    std::string GameKey_;
    AdInMoPlacementsDictionary PlacementKeys_;
};

} // namespace Qorv
