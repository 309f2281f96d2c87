#pragma once
// The service that knows what the player's attributes come to: what is worn, with all modifiers on top.

#include "framework/core/services/IService.h"
#include "framework/inventory/stats/BaseAttributeDefinition.h"

namespace Qorv {

class IAttributesManager : public virtual IService {
public:
    // Dispatched when what is worn has changed.
    virtual Signal<>& OnVariablesRefreshed() = 0;

    // The total is summed anew at every call. False, with the value 0, for none and for an attribute that isn't kept.
    virtual bool TryGetModifiedAttributeValue(const Ref<BaseAttributeDefinition<float>>& attribute, float& value) = 0;
    virtual bool TryGetModifiedAttributeValue(const Ref<BaseAttributeDefinition<int>>& attribute, int& value) = 0;
};

} // namespace Qorv
