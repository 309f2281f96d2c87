#pragma once
// What a component can add to a news item.

#include "engine/Engine.h"

namespace Qorv {

class NewsInstance;
class WindowDefinition;

class INewsComponent {
public:
    virtual ~INewsComponent() = default;
};

class INewsComponentWithAction : public virtual INewsComponent {
public:
    // Only when the action has succeeded.
    virtual Signal<>& OnActionInvoked() = 0;
    virtual bool InvokeAction(const NewsInstance& ownerNewsInstance) = 0;
};

// The action may also run straight from the list of news.
class INewsComponentWithDirectAction : public virtual INewsComponentWithAction {};

class ICustomWindowNewsComponent : public virtual INewsComponent {
public:
    virtual bool TryGetCustomWindowDefinition(Ref<WindowDefinition>& windowDefinition) const = 0;
};

} // namespace Qorv
