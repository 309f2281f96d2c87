#pragma once
// For an animation in which one child shrinks away and the other takes its place: the parent fits the one that stays.

#include "engine/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Entities {

class TwoChildrenSizeChanger : public Component {
public:
    static void Describe(TypeBuilder<TwoChildrenSizeChanger>& type);

protected:
    void OnCreate() override;

private:
    void OnChildChanged(Transform&);
    void FitTo(const RectTransform& child);
    void NoteScales();

    Ref<RectTransform> Parent_, Child1_, Child2_;
    Vector2 Padding_;

    float lastScale1_ = 1, lastScale2_ = 1; // Along x.
    float initialHeight_ = 0;
};

} // namespace Entities
