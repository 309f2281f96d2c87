#pragma once
// A view that shows and hides its linked children along with itself. Its state changes first, then the children follow
// in the order in which they were linked, and its own hook runs last.

#include "framework/viewtree/ABaseViewBehaviour.h"

namespace Qorv {

class ABaseParentViewBehaviour : public ABaseViewBehaviour, public virtual IParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ABaseParentViewBehaviour>& type);

    const std::optional<ViewBehaviours>& ManualChildViewBehaviours() const override {
        return ManualChildViewBehaviours_;
    }
    void ManualChildViewBehaviours(std::optional<ViewBehaviours> children) override;

    bool LinkViewBehavior(const Ref<ABaseViewBehaviour>& viewBehaviour) override;
    bool UnlinkViewBehavior(const Ref<ABaseViewBehaviour>& viewBehaviour) override;
    bool IsViewBehaviorLinked(const Ref<ABaseViewBehaviour>& viewBehaviour) const override;
    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;
    // Links the manual children, the first time that it is called.
    void TryInit();

    using ABaseViewBehaviour::OnHideView;
    using ABaseViewBehaviour::OnShowView;
    // These walk the children only: the parent's own state stays, and its hooks don't run.
    void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                    bool& completed) override;
    void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                    bool& completed) override;
    bool IsExecutionDelayed() const override { return true; }

protected:
    void OnCreate() override { TryInit(); }
    void OnDestroy() override;
    void SendGameEvent_Internal(std::string_view eventID, const Any& param) override;
    void OnShowInternal() override;
    void OnHideInternal() override;

private:
    bool Link(const Ref<ABaseViewBehaviour>& child);
    void WarnOfLink(std::string_view problem) const;
    void OnLinkedBehaviorDestroyed(ABaseViewBehaviour& child);

    void WalkChildren(ShowState state);
    bool WalkChildrenWithin(const Ref<DelayToken>& token, ShowState state);
    bool PassOnWithin(const Ref<DelayToken>& token, ABaseViewBehaviour& child, ShowState state);
    void PassOn(ABaseViewBehaviour& child, ShowState state);

    std::optional<ViewBehaviours> ManualChildViewBehaviours_ = ViewBehaviours();
    ViewBehaviours linkedViewBehaviors_;
    Ref<DelayToken> currentToken_;
    std::size_t currentIndex_ = 0;
    bool initialized_ = false;
    bool stateChangeInProgress_ = false;
};

} // namespace Qorv
