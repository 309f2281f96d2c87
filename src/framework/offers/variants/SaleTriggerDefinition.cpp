/*
 * Keeps, for each offer provider, the list of owners that hold the trigger on, and signals each
 * change to it. Set routes to Add or Remove, and the Remove that takes metadata ends in the one
 * that takes a predicate. A provider has a record only while its list has an entry, so TryGet can
 * tell on from off by the presence of the record alone.
 */
#include "framework/offers/variants/SaleTriggerDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(SaleTriggerDefinition);
REGISTER_TYPE(SaleTriggerDefinitionsTranslator);

bool SaleTriggerDefinition::Set(const OfferProviderRef& provider, const SaleTriggerMetadata& metadata, bool state) {
    return state ? Add(provider, metadata) : Remove(provider, metadata);
}

bool SaleTriggerDefinition::Add(const OfferProviderRef& provider, const SaleTriggerMetadata& metadata) {
    MetadataSet& entries = currentRecords_[provider].Metadata;
    // A second Add by the same owner changes nothing, so one Remove is enough to let go. A record
    // made just above has an empty list and passes this check, so it isn't left behind empty.
    if (std::ranges::count(entries, metadata) > 0) return false;
    entries.push_back(metadata);
    stateChanged_.Dispatch();
    return true;
}

bool SaleTriggerDefinition::Remove(const OfferProviderRef& provider, const SaleTriggerMetadata& metadata) {
    // A copy, since the caller may have taken the entry from the list itself.
    return Remove(provider, [metadata](const SaleTriggerMetadata& entry) { return entry == metadata; });
}

bool SaleTriggerDefinition::Remove(const OfferProviderRef& provider,
                                   FunctionRef<bool(const SaleTriggerMetadata&)> matches) {
    const auto record = currentRecords_.find(provider);
    if (record == currentRecords_.end() || std::erase_if(record->second.Metadata, matches) == 0) return false;
    // Must come before the signal, since listeners call TryGet from it and would still find the
    // provider switched on.
    if (record->second.Metadata.empty()) currentRecords_.erase(record);
    stateChanged_.Dispatch();
    return true;
}

void SaleTriggerDefinition::Clear() {
    currentRecords_.clear();
    stateChanged_.Dispatch();
}

bool SaleTriggerDefinition::TryGet(const OfferProviderRef& provider, const MetadataSet*& metadataSet) const {
    const auto record = currentRecords_.find(provider);
    metadataSet = record == currentRecords_.end() ? nullptr : &record->second.Metadata;
    return metadataSet != nullptr;
}

} // namespace Qorv
