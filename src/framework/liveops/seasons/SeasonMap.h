#pragma once
// The seasons under their identifiers, in the order of their addition. At start-up it is filled from the save and
// handed to every definition and generator, which add to it what is due.

#include "engine/base/OrderedMap.h"
#include "framework/liveops/seasons/SeasonPrototype.h"

namespace Qorv {

class SeasonDefinition;
class SeasonInstance;

class SeasonMap {
public:
    SeasonMap() = default;
    // Seasons without an identifier are left out.
    explicit SeasonMap(const std::vector<Ref<SeasonInstance>>& seasons);

    // A season that is there already takes the prototype's times, and keeps its definition and its state.
    SeasonInstance& AddOrRefresh(const SeasonPrototype& prototype, const Ref<SeasonDefinition>& definition);
    std::vector<Ref<SeasonInstance>> Seasons() const { return seasons_.Values(); }

private:
    struct Key {
        bool operator==(const Key& other) const { return id->Equals(other.id); }

        Ref<SeasonIdentifier> id;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const { return key.id->Hash(); }
    };

    OrderedMap<Key, Ref<SeasonInstance>, KeyHash> seasons_;
};

class ISeasonUpdater {
public:
    virtual ~ISeasonUpdater() = default;
    // The time is UTC.
    virtual void UpdateInstances(SeasonMap& instances, DateTime currentTime) = 0;
};

} // namespace Qorv
