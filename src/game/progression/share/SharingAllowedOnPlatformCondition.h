#pragma once
// Whether the platform lets players share. All do, since one without a share sheet copies the message; a build for a
// platform that forbids it would say so here.

#include "framework/data/logic/ACondition.h"

namespace Entities {

class SharingAllowedOnPlatformCondition : public ABoolCondition {
protected:
    bool GetValue() const override { return true; }
};

} // namespace Entities
