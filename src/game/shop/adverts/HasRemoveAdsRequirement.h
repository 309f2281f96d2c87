#pragma once
// Met once adverts are removed. It tells of that at once, so whatever is shown or sold by it changes in that moment.

#include "framework/data/logic/ARequirement.h"

namespace Entities {

struct AdsRemovedEvent;

class HasRemoveAdsRequirement : public ABoolRequirement {
public:
    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void OnAdsRemoved(const AdsRemovedEvent&) { DispatchStateChanged(); }
};

} // namespace Entities
