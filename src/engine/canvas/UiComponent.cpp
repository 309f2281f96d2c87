/*
 * Leads a component to its rect transform, its canvas and the layout, and carries change notices
 * to the components of an object through Tell.
 */
#include "engine/canvas/UiComponent.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"
#include "engine/canvas/Canvas.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(UiComponent);

void UiComponent::Describe(TypeBuilder<UiComponent>& type) {
    type.Base<Component>();
    type.Requires<RectTransform>();
}

RectTransform& UiComponent::GetRectTransform() const {
    if (RectTransform* rect = RectTransform::Of(GetTransform())) return *rect;
    throw InvalidOperationException(TypeName() + " needs a rect transform on " + GetObject().Path() + ".");
}

Ref<Canvas> UiComponent::GetCanvas() const {
    return GetComponentInParent<Canvas>(Search::IncludeInactive);
}

void UiComponent::SetLayoutDirty() {
    // An inactive object is passed over before its rect transform is asked for, so a plain
    // transform throws only on an active one.
    if (GetObject().ActiveInHierarchy()) Layout::MarkForRebuild(GetRectTransform());
}

void UiComponent::Tell(SceneObject& object, void (UiComponent::*hook)()) {
    if (!object.ActiveInHierarchy()) return;
    // A hook may change the list of components, so the loop holds no iterator and asks for the
    // size on each turn.
    for (std::size_t index = 0; index < object.Components().size(); ++index) {
        auto* component = dynamic_cast<UiComponent*>(object.Components()[index]);
        if (component && component->Enabled()) Logger::Guard([&] { (component->*hook)(); }, component);
    }
}

} // namespace Engine
