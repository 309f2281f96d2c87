#pragma once
// An unseen sheet on the top layer that swallows every click but those on the allowed objects. Guided flows use it to
// have the player press one particular button.

#include "engine/events/PointerEvent.h"
#include "framework/viewtree/EventBehaviour.h"

namespace Qorv {

class ClickLimiter : public EventBehaviour, public virtual IPointerClickHandler {
public:
    // None without a window manager, and none for an empty list of components.
    static Ref<ClickLimiter> CreateNew(std::vector<Ref<SceneObject>> allowedObjects = {});
    static Ref<ClickLimiter> CreateNew(const std::vector<Ref<Component>>& allowedComponents);

    Event<ClickLimiter&>& OnClickLimitedEvent() { return onClickLimitedEvent_; }
    Event<ClickLimiter&, SceneObject&>& OnClickPassedEvent() { return onClickPassedEvent_; }

    void OnPointerClick(PointerEvent& event) override;
    void DestroySelf() { Destroy(Ref(&GetObject())); }

    std::vector<Ref<SceneObject>> AllowedObjects;
    bool BlockClickOnAllowedObject = false;
    bool DestroyOnClickPass = true;
    bool IncludeChildObjects = true;

private:
    Ref<SceneObject> FindAllowedObjectAt(Vector2 screenPoint) const;

    Event<ClickLimiter&> onClickLimitedEvent_;
    Event<ClickLimiter&, SceneObject&> onClickPassedEvent_;
};

} // namespace Qorv
