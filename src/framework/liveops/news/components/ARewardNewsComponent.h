#pragma once
// The base of components that give the player something. A subclass says what it is, grants it, and remembers that.

#include "framework/liveops/news/components/ANewsComponent.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class ARewardNewsComponent : public ANewsComponent, public virtual INewsComponentWithDirectAction {
public:
    static void Describe(TypeBuilder<ARewardNewsComponent>& type);

    Signal<>& OnActionInvoked() override { return onActionInvoked_; }
    bool InvokeAction(const NewsInstance& ownerNewsInstance) override;

    virtual Ref<IRewardInstance> Reward() const = 0;
    virtual bool IsAlreadyClaimed(const NewsInstance& ownerNewsInstance) const = 0;
    virtual bool ClaimReward(const NewsInstance& ownerNewsInstance) = 0;

private:
    Signal<> onActionInvoked_;
};

} // namespace Qorv
