/*
 * Fills a window with the listing of an order and records the player's answer in that same order.
 * Whoever opened the window reads the answer after it has closed; since an order starts out as not
 * accepted, the other ways out need no code here.
 */
#include "standins/store/StoreSheet.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

namespace StandIns {

REGISTER_TYPE(StoreSheet);

void StoreSheet::Describe(TypeBuilder<StoreSheet>& type) {
    type.Base<AWindowController>();
    type.Field("Picture", &StoreSheet::Picture_).Required();
    type.Field("Title", &StoreSheet::Title_).Required();
    type.Field("Description", &StoreSheet::Description_).Required();
    type.Field("Price", &StoreSheet::Price_).Required();
    type.Field("AcceptButton", &StoreSheet::AcceptButton_).Required();
}

void StoreSheet::OnCreate() {
    WindowController::OnCreate();
    AcceptButton_->OnClick().Add(Bind<&StoreSheet::OnAcceptClicked>(this));
}

void StoreSheet::PrepareToOpenWindow(const Ref<StoreOrder>& order) {
    const ProductMetadata metadata = order->Listing.Metadata();
    Title_->Content(metadata.LocalizedTitle);
    Description_->Content(metadata.LocalizedDescription);
    Price_->Content(metadata.LocalizedPriceText);
    if (order->Listing.Picture.HasID()) Picture_->SetSprite(order->Listing.Picture.Load<Sprite>());
}

void StoreSheet::OnAcceptClicked() {
    // A tap while the window opens or closes is ignored, so a quick second tap can't close it
    // twice.
    if (State() != WindowState::Opened) return;
    // Set before closing, since the waiting purchase reads it afterwards.
    CurrentContext()->IsAccepted = true;
    CloseWindow();
}

} // namespace StandIns
