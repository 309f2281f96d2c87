#pragma once
// The conditions by which data asks whether adverts are removed. Both see "no" while there is no ads service.

#include "framework/data/logic/ACondition.h"

namespace Qorv {

class HasRemoveAdsCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

class ForceRemoveAdsCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

} // namespace Qorv
