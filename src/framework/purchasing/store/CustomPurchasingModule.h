/*
 * A composite: CustomPurchasingModule is itself a purchasing module and passes its configuration
 * on to the sub-modules in its list.
 */
#pragma once
// The authored list of stores that a build has besides its platform's own.

#include "framework/purchasing/store/IStoreClient.h"

namespace Qorv {

class ACustomPurchasingSubModule : public Object, public virtual IPurchasingModule {
public:
    static void Describe(TypeBuilder<ACustomPurchasingSubModule>& type);

    // Final, so that no sub-module can miss storing the client; its own setup belongs in
    // OnConfigure.
    void Configure(const Ref<IStoreClient>& binder) final;

protected:
    virtual void OnConfigure() = 0;
    // Set from Configure onwards.
    const Ref<IStoreClient>& Binder() const { return binder_; }

private:
    Ref<IStoreClient> binder_;
};

class CustomPurchasingModule : public Object, public virtual IPurchasingModule {
public:
    static void Describe(TypeBuilder<CustomPurchasingModule>& type);

    void Configure(const Ref<IStoreClient>& binder) override;

private:
    std::vector<Ref<ACustomPurchasingSubModule>> PurchasingSubModules_;
};

} // namespace Qorv
