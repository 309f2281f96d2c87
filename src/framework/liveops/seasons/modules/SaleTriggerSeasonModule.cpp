/*
 * Switches the sale triggers of its records on and off as the window of the timed base module
 * opens and closes. The base decides when that happens and calls OnStateChanged.
 */
#include "framework/liveops/seasons/modules/SaleTriggerSeasonModule.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"

namespace Qorv {

REGISTER_TYPE_AS("SaleTriggerSeasonModule", SaleTriggerSeasonModule);

void SaleTriggerSeasonModule::SaleRecord::Describe(TypeBuilder<SaleRecord>& type) {
    type.Field("OfferProvider", &SaleRecord::OfferProvider).Saved("offerProvider");
    type.Field("SaleTrigger", &SaleRecord::SaleTrigger).Saved("saleTrigger");
}

void SaleTriggerSeasonModule::Describe(TypeBuilder<SaleTriggerSeasonModule>& type) {
    type.Base<TimedSeasonModule>();
    type.Implements<ISaleTriggerOwner>();
    type.Field("Records", &SaleTriggerSeasonModule::Records_).Saved("records").Replace();
}

void SaleTriggerSeasonModule::Terminate() {
    // The base drops its timer without a call to OnStateChanged, so the sales have to be switched
    // off separately.
    TimedSeasonModule::Terminate();
    // Nobody else could end them, since a trigger knows each sale by its owner.
    SwitchSales(false);
}

void SaleTriggerSeasonModule::OnStateChanged(bool isActive) {
    // The sales switch before the base dispatches the change, so listeners find them in the new
    // state.
    SwitchSales(isActive);
    TimedSeasonModule::OnStateChanged(isActive);
}

void SaleTriggerSeasonModule::SwitchSales(bool areOn) {
    for (const SaleRecord& record : Records_)
        if (record.SaleTrigger) record.SaleTrigger->Set(record.OfferProvider, {this}, areOn);
}

} // namespace Qorv
