#pragma once
// Changes the count of a holder when its view is shown or hidden. By default, showing the view clears the count.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class GlobalNotificationHolder;
class ICondition;

class NotificationModifierViewBehaviour : public AViewBehaviour {
public:
    enum class ModifierType { Increment, Decrement, Set, Enable, Clear };
    enum class ModifyOnType { OnShow, OnHide };

    static void Describe(TypeBuilder<NotificationModifierViewBehaviour>& type);

    void Modify();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<GlobalNotificationHolder> NotificationHolder_;
    ModifierType ModifierType_ = ModifierType::Clear;
    int NotificationCount_ = 1; // For Set.
    ModifyOnType ModifyOnType_ = ModifyOnType::OnShow;
    Ref<ICondition> Condition_;
};

} // namespace Qorv
