/*
 * Ties one row to the offer wall's service: a tap reports the offer's id and credits to the wall,
 * and the row then shows the state that the wall gives back.
 */
#include "standins/offerwall/OfferWallRow.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/ui/state/MultiStateBehaviours.h"
#include "standins/offerwall/OfferWallStandIn.h"

namespace StandIns {
namespace {

Ref<OfferWallStandIn> WallOfTheRow() {
    return AGame::Service<IOfferWallNetwork>().As<OfferWallStandIn>();
}

} // namespace

REGISTER_TYPE(OfferWallRow);

void OfferWallRow::Describe(TypeBuilder<OfferWallRow>& type) {
    type.Base<Component>();
    type.Field("OfferID", &OfferWallRow::OfferID_);
    type.Field("Credits", &OfferWallRow::Credits_);
    type.Field("Amount", &OfferWallRow::Amount_).Required();
    type.Field("Button", &OfferWallRow::Button_).Required();
}

void OfferWallRow::OnStart() {
    Amount_->Content(std::to_string(Credits_));
    Button_->OnClick().Add(Bind<&OfferWallRow::Complete>(this));
    Refresh();
}

void OfferWallRow::Complete() {
    WallOfTheRow()->Complete(OfferID_, Credits_);
    Refresh();
}

// The wall is asked each time and the row remembers nothing, so a row created later for a
// completed offer starts as "Done".
void OfferWallRow::Refresh() {
    GetComponent<MultiStatePresetBehaviour>()->ApplyState(WallOfTheRow()->IsCompleted(OfferID_) ? "Done" : "Normal");
}

} // namespace StandIns
