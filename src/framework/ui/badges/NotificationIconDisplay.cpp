/*
 * Shows or hides a badge's content by the total unseen count of its holder and writes that number.
 * OnCreate picks the holder, draws once and then listens, so each later signal leads back to
 * UpdateDisplay. Showing the view draws again as well. The flag valid_ tells whether OnCreate
 * found both a content and a holder, and until then UpdateDisplay does nothing.
 */
#include "framework/ui/badges/NotificationIconDisplay.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/badges/DynamicNotificationHolder.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"

namespace Qorv {

REGISTER_TYPE(NotificationIconDisplay);

void NotificationIconDisplay::Describe(TypeBuilder<NotificationIconDisplay>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("GlobalHolder", &NotificationIconDisplay::GlobalHolder_);
    type.Field("DynamicHolder", &NotificationIconDisplay::DynamicHolder_);
    type.Field("Content", &NotificationIconDisplay::Content_);
    type.Field("Number", &NotificationIconDisplay::Number_);
}

void NotificationIconDisplay::OnCreate() {
    ParentViewBehaviour::OnCreate();
    if (!Content_) return;
    const Ref<INotificationHolder> holder = Notification();
    if (!holder) return Content_->GetObject().SetActive(false);
    // This must come before the first UpdateDisplay, which would otherwise return at once.
    valid_ = true;
    UpdateDisplay();
    holder->StateUpdatedSignal().AddListener(Bind<&NotificationIconDisplay::UpdateDisplay>(this));
}

void NotificationIconDisplay::OnShow() {
    ParentViewBehaviour::OnShow();
    // A dynamic holder's unseen count can change without a signal, so the badge reads it again
    // whenever it is shown.
    UpdateDisplay();
}

void NotificationIconDisplay::UpdateDisplay() {
    if (!valid_ || !Content_) return;
    const Ref<INotificationHolder> holder = Notification();
    const int unseen = holder ? holder->TotalUnseenCount() : 0;
    Content_->GetObject().SetActive(unseen > 0);
    // The number is optional, and it is written at 0 too, when the content is hidden.
    if (Number_) Number_->Content(std::to_string(unseen));
}

Ref<INotificationHolder> NotificationIconDisplay::Notification() const {
    return EitherHolder(GlobalHolder_, DynamicHolder_);
}

// With 5 notifications of which none is unseen, the badge is hidden but this is still true.
bool NotificationIconDisplay::HasNotifications() const {
    const Ref<INotificationHolder> holder = Notification();
    return holder && holder->TotalNotificationsCount() > 0;
}

} // namespace Qorv
