#pragma once
// Connects the offer wall's adapter on the same object, once the player has been asked for consent.

#include "framework/core/services/ILoadable.h"

namespace Qorv {

class TapjoyInitializeWithConsent : public Component, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<TapjoyInitializeWithConsent>& type);

    TypeSet GetDependencies() const override;

protected:
    void OnCreate() override;
    void OnStart() override;
};

} // namespace Qorv
