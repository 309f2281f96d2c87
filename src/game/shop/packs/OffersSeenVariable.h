#pragma once
// The saved list of the packs that the player has seen.

#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Entities {

class OffersSeenData : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<OffersSeenData>& type);

    bool Contains(std::string_view offerID) const { return std::ranges::count(seen_, offerID) > 0; }
    // An ID that is there already changes nothing.
    void Add(const std::string& offerID);

private:
    std::vector<std::string> seen_;
};

class OffersSeenVariable : public APersistentVariableDirty<OffersSeenData> {};

} // namespace Entities
