#pragma once
// The save of how many battles had been played when each pop-up was last chosen, by the ID of its definition.

#include "framework/persistence/variables/APersistentVariableDirty.h"
#include "framework/utils/collections/SerializableDictionary.h"

namespace Entities {

class UpsellOfferDisplayData : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<UpsellOfferDisplayData>& type);

    bool TryGetLastMatchDisplayForUpsellOfferData(const std::string& id, int& battles) const;
    void SetLastMatchDisplayForUpsellOffer(const std::string& id, int battles);
    void RemoveLastMatchDisplayForUpsellOffer(const std::string& id);
    void ClearLastMatchDisplayForUpsellOffer();

private:
    SerializableDictionary<std::string, int> battleCounts_;
};

class UpsellOfferDisplayVariable : public APersistentVariableDirty<UpsellOfferDisplayData> {};

} // namespace Entities
