#pragma once
// Hands the player's answer on personalised adverts to the adapter beside it, and then starts that adapter.

#include "framework/core/services/ILoadable.h"

namespace Qorv {

class ApplovinMaxInitializeWithConsent : public Component, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<ApplovinMaxInitializeWithConsent>& type);

    TypeSet GetDependencies() const override;

protected:
    void OnCreate() override;
    void OnStart() override;
};

} // namespace Qorv
