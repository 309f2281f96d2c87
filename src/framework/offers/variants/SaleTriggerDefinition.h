#pragma once
// A switch by which another feature, such as a season, starts and ends the triggered sales of single providers. It is
// on for a provider while at least one owner holds it. Nothing of that is saved: owners switch it on at every start.
//
//     trigger->Set(provider, {this}, isActive);

#include "engine/base/FunctionRef.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/offers/OfferTypes.h"

#include <unordered_map>

namespace Qorv {

class ISaleTriggerOwner {
public:
    virtual ~ISaleTriggerOwner() = default;
};

// Entries with the same owner are equal, so an owner need not keep the one with which it has switched on.
struct SaleTriggerMetadata {
    bool operator==(const SaleTriggerMetadata&) const = default;

    Ref<ISaleTriggerOwner> Owner;
};

class SaleTriggerDefinition : public SavedDefinition {
public:
    using MetadataSet = std::vector<SaleTriggerMetadata>;

    Signal<>& StateChanged() { return stateChanged_; }

    // These give true, and dispatch the signal, if they have changed anything.
    bool Set(const OfferProviderRef& provider, const SaleTriggerMetadata& metadata, bool state);
    bool Add(const OfferProviderRef& provider, const SaleTriggerMetadata& metadata);
    bool Remove(const OfferProviderRef& provider, const SaleTriggerMetadata& metadata);
    bool Remove(const OfferProviderRef& provider, FunctionRef<bool(const SaleTriggerMetadata&)> matches);
    // Always dispatches.
    void Clear();

    // The list is never empty, and it lasts until the trigger is off for the provider.
    bool TryGet(const OfferProviderRef& provider, const MetadataSet*& metadataSet) const;

private:
    struct SaleTriggerRecord {
        MetadataSet Metadata;
    };

    std::unordered_map<OfferProviderRef, SaleTriggerRecord> currentRecords_;
    Signal<> stateChanged_;
};

// The list in assets/global/sale-triggers.json.
class SaleTriggerDefinitionsTranslator
    : public ADefinitionsTranslator<SaleTriggerDefinition, SaleTriggerDefinitionsTranslator> {};

} // namespace Qorv
