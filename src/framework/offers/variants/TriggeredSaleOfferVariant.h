/*
 * Turns the state of a shared trigger into the live state of one sale. Enable remembers the
 * provider and listens to the trigger. Each signal leads to RefreshState, which looks up this
 * sale's provider, stores the answer and then signals the sale's own listeners. They can therefore
 * rely on IsAvailable being up to date when they are called.
 */
#pragma once
// A sale that is live while somebody holds its trigger on for its provider. It takes its ID from the trigger.

#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "framework/offers/variants/ABaseOfferVariant.h"
#include "framework/offers/variants/IBaseSaleVariant.h"
#include "framework/offers/variants/SaleTriggerDefinition.h"

namespace Qorv {

template <class TDefinition>
class TriggeredSaleOfferVariant : public ABaseOfferVariant<TDefinition>, public virtual IBaseSaleVariant<TDefinition> {
public:
    static void Describe(TypeBuilder<TriggeredSaleOfferVariant>& type) {
        type.template Base<ABaseOfferVariant<TDefinition>>();
        type.template Implements<IBaseSaleVariant<TDefinition>>();
        type.Field("Trigger", &TriggeredSaleOfferVariant::Trigger_).Saved();
        type.Field("PricingData", &TriggeredSaleOfferVariant::PricingData_).Saved("Pricing");
    }

    // Remote data can leave the trigger out. Such a sale is never live.
    std::string VariantID() const override { return Trigger_ ? Trigger_->UniqueID() : std::string(); }
    bool IsAvailable() const override { return isAvailable_; }
    Ref<Qorv::PricingData> PricingData() const override { return PricingData_; }
    std::optional<std::string> DurationTimerID() const override { return std::nullopt; }
    Signal<>& StateChanged() override { return stateChanged_; }
    std::string GetSummary() const override { return VariantID() + " - Triggered"; }

    void Enable(const std::string& baseOfferID, const Ref<TDefinition>& offerTemplate,
                const OfferProviderRef& provider) override {
        ABaseOfferVariant<TDefinition>::Enable(baseOfferID, offerTemplate, provider);
        provider_ = provider;
        if (Trigger_) Trigger_->StateChanged().AddListener(TriggerListener());
        // The trigger may have been switched on before this sale began to listen, and no signal
        // would tell of that. The provider has to be stored by now, since the lookup needs it.
        RefreshState();
    }

    void Disable() override {
        if (Trigger_) Trigger_->StateChanged().RemoveListener(TriggerListener());
        ABaseOfferVariant<TDefinition>::Disable();
    }

private:
    // Adding and removing both take the listener from here, so that the one removed matches the
    // one added.
    Action<> TriggerListener() { return Bind<&TriggeredSaleOfferVariant::RefreshState>(this).Weak(); }

    void RefreshState() {
        const SaleTriggerDefinition::MetadataSet* owners = nullptr;
        isAvailable_ = Trigger_ && Trigger_->TryGet(provider_.Lock(), owners);
        // Dispatched even if the flag stays the same, for instance when the trigger was switched
        // for another provider. Listeners have to bear a signal without a change.
        stateChanged_.Dispatch();
    }

    Ref<SaleTriggerDefinition> Trigger_;
    Ref<Qorv::PricingData> PricingData_;

    // Weak, since the provider holds its sales, and a strong reference back would keep both alive.
    WeakRef<ABaseOfferDefinitionProvider<>> provider_;
    Signal<> stateChanged_;
    bool isAvailable_ = false;
};

} // namespace Qorv
