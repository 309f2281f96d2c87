/*
 * Joins displays to components of unknown type: the abstract class lets a view handle them alike,
 * and the template does the cast to the one type that a subclass shows. The order is
 * CanDisplayComponent, then ToggleEnabled, then DisplayComponent, since toggling clears the active
 * component.
 */
#pragma once
// Shows one kind of component of a news item. A NewsInstanceView gives each of its displays the first component that
// fits, and switches off those for which there is none.

#include "framework/liveops/news/NewsInstance.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class ANewsComponentDisplay : public AViewBehaviour {
public:
    virtual bool CanDisplayComponent(const Ref<ANewsComponent>& component) const = 0;
    virtual void DisplayComponent(const Ref<ANewsComponent>& component, const Ref<NewsInstance>& newsInstance) = 0;
    // Also forgets the component.
    virtual void ToggleEnabled(bool state) = 0;
};

template <class TComponent> class ATypedNewsComponentDisplay : public ANewsComponentDisplay {
public:
    static void Describe(TypeBuilder<ATypedNewsComponentDisplay>& type) {
        type.template Base<ANewsComponentDisplay>();
        type.Field("EnabledToggle", &ATypedNewsComponentDisplay::EnabledToggle_);
    }

    // Asks by cast, so subclasses of TComponent fit too, and a null result means no.
    bool CanDisplayComponent(const Ref<ANewsComponent>& component) const final {
        return bool(component.As<TComponent>());
    }
    void DisplayComponent(const Ref<ANewsComponent>& component, const Ref<NewsInstance>& newsInstance) final {
        const Ref<TComponent> fitting = component.As<TComponent>();
        if (!fitting) {
            return Debug::LogErrorFormat("Cannot display news component of type {0} in component display {1}",
                                         component ? component->TypeName() : "", Engine::TypeName<TComponent>());
        }
        // Both are set before the subclass is called, because its DisplayComponentInternal may
        // read ShownNews and ActiveComponent.
        newsInstance_ = newsInstance;
        activeComponent_ = fitting;
        DisplayComponentInternal(*fitting);
    }
    // Clears the component when switching on as well, so a call after DisplayComponent would leave
    // a visible display whose clicks find nothing. The news item itself is kept.
    void ToggleEnabled(bool state) final {
        if (EnabledToggle_) EnabledToggle_->State(state);
        activeComponent_ = nullptr;
    }

protected:
    virtual void DisplayComponentInternal(TComponent& component) = 0;

    // Null until the first successful DisplayComponent.
    const Ref<NewsInstance>& ShownNews() const { return newsInstance_; }
    const Ref<TComponent>& ActiveComponent() const { return activeComponent_; }

private:
    Ref<AToggleableBehaviour> EnabledToggle_;
    Ref<NewsInstance> newsInstance_;
    Ref<TComponent> activeComponent_;
};

} // namespace Qorv
