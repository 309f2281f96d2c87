#pragma once
// The requirement that the player has bought anything in the store. Without the purchase history it isn't met.

#include "framework/data/logic/ARequirement.h"

namespace Qorv {

class HasPlayerMadeIAPCondition : public ABoolRequirement {
public:
    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void OnProductPurchased(const std::string&) { DispatchStateChanged(); }
};

} // namespace Qorv
