#pragma once
// A badge. It is there while its holder has something unseen, and may say how much.

#include "framework/ui/badges/INotificationHolder.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class RectTransform;
class TextBlock;
} // namespace Engine

namespace Qorv {

class DynamicNotificationHolder;
class GlobalNotificationHolder;

class NotificationIconDisplay : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<NotificationIconDisplay>& type);

    Ref<INotificationHolder> Notification() const;
    // Seen ones count too.
    bool HasNotifications() const;
    void UpdateDisplay();

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    Ref<GlobalNotificationHolder> GlobalHolder_;
    Ref<DynamicNotificationHolder> DynamicHolder_;
    Ref<RectTransform> Content_;
    Ref<TextBlock> Number_;

    bool valid_ = false;
};

} // namespace Qorv
