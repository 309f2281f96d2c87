#pragma once
// The saved record of the products that the store has reported as bought.

#include "framework/core/services/IService.h"

namespace Qorv {

class IPurchasingHistoryTracker : public virtual IService {
public:
    virtual bool HasProductBeenClaimed(const std::string& productID) const = 0;
    virtual bool HasAnyProductBeenClaimed() const = 0;
    virtual void RegisterProductPurchased(const std::string& productID) = 0;
    // Dispatched with the product's ID after each registration.
    virtual Signal<const std::string&>& ProductPurchased() = 0;
};

} // namespace Qorv
