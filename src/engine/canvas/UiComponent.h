#pragma once
// The base of components that live on a rect transform and want to hear when it changes.

#include "engine/canvas/RectTransform.h"

#include <type_traits>

namespace Engine {

class Canvas;

class UiComponent : public Component {
public:
    static void Describe(TypeBuilder<UiComponent>& type);

    // Throws if the object has a plain transform.
    RectTransform& GetRectTransform() const;
    // The nearest on the object or above it.
    Ref<Canvas> GetCanvas() const;

    // Has whatever layout depends on this object run again before the next drawing.
    void SetLayoutDirty();

protected:
    // These come only while the component is active and enabled. First: the size or the pivot is another.
    virtual void OnRectChange() {}
    virtual void OnParentRectChange() {}
    // The answer of CanvasGroup::AllowsInteraction may be another.
    virtual void OnCanvasGroupChange() {}

    template <class T> void ChangeLayout(T& field, const std::type_identity_t<T>& value) {
        if (field == value) return;
        field = value;
        SetLayoutDirty();
    }

private:
    friend class CanvasGroup;
    friend class RectTransform;

    static void Tell(SceneObject& object, void (UiComponent::*hook)());
};

} // namespace Engine
