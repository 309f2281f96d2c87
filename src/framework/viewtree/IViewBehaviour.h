#pragma once
// The roles that a view can have in the view tree.

#include "engine/Engine.h"

namespace Qorv {

class ABaseViewBehaviour;

using ViewBehaviours = std::vector<Ref<ABaseViewBehaviour>>;

// How a view comes to its parent.
enum class ViewBehaviourLinkType {
    Dynamic,  // It finds the nearest one when it is created, and again when it is moved.
    Manual,   // The parent's list of manual children names it.
    External, // Other code links it.
};

class IViewBehaviour {
public:
    virtual ~IViewBehaviour() = default;
};

class IParentViewBehaviour : public virtual IViewBehaviour {
public:
    // Those to link when the parent initialises; missing from then on.
    virtual const std::optional<ViewBehaviours>& ManualChildViewBehaviours() const = 0;
    virtual void ManualChildViewBehaviours(std::optional<ViewBehaviours> children) = 0;

    // All three answer whether the view was linked before the call.
    virtual bool LinkViewBehavior(const Ref<ABaseViewBehaviour>& viewBehaviour) = 0;
    virtual bool UnlinkViewBehavior(const Ref<ABaseViewBehaviour>& viewBehaviour) = 0;
    virtual bool IsViewBehaviorLinked(const Ref<ABaseViewBehaviour>& viewBehaviour) const = 0;
};

class IChildViewBehaviour : public virtual IViewBehaviour {
public:
    virtual ViewBehaviourLinkType LinkType() const = 0;
    virtual void LinkType(ViewBehaviourLinkType linkType) = 0;
};

class IChildParentViewBehaviour : public virtual IChildViewBehaviour, public virtual IParentViewBehaviour {};

// The root of a window's or a screen's tree.
class IMasterViewBehaviour : public virtual IParentViewBehaviour {};

// On a root object of one of a screen's scenes.
class IScreenRootViewBehaviour : public virtual IParentViewBehaviour {};

class IChildScreenRootViewBehaviour : public virtual IScreenRootViewBehaviour,
                                      public virtual IChildParentViewBehaviour {
public:
    virtual void FindAndLinkToScreenController() = 0;
};

} // namespace Qorv
