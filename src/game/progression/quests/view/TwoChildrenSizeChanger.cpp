/*
 * Resizes a parent when one of two children starts to shrink along x, so that it takes the width
 * of the other. Each signal from a child compares both scales with those noted at the signal
 * before; growth alone changes nothing.
 */
#include "game/progression/quests/view/TwoChildrenSizeChanger.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/TransformExtensions.h"

namespace Entities {

REGISTER_TYPE(TwoChildrenSizeChanger);

void TwoChildrenSizeChanger::Describe(TypeBuilder<TwoChildrenSizeChanger>& type) {
    type.Base<Component>();
    type.Field("Parent", &TwoChildrenSizeChanger::Parent_);
    type.Field("Child1", &TwoChildrenSizeChanger::Child1_);
    type.Field("Child2", &TwoChildrenSizeChanger::Child2_);
    type.Field("Padding", &TwoChildrenSizeChanger::Padding_);
}

void TwoChildrenSizeChanger::OnCreate() {
    NoteScales();
    // Noted once, so that the padding doesn't pile up from one fit to the next.
    initialHeight_ = Parent_->Size().y;
    for (const Ref<RectTransform>& child : {Child1_, Child2_})
        TransformExtensions::RegisterChangeSignalListener(*child, Bind<&TwoChildrenSizeChanger::OnChildChanged>(this));
}

void TwoChildrenSizeChanger::OnChildChanged(Transform&) {
    if (Child1_->LocalScale().x < lastScale1_)
        FitTo(*Child2_);
    else if (Child2_->LocalScale().x < lastScale2_)
        FitTo(*Child1_);
    // Has to come after the comparison, which needs the old scales.
    NoteScales();
}

void TwoChildrenSizeChanger::FitTo(const RectTransform& child) {
    // A child 300 wide, an initial height of 80 and a padding of (20, 10) give a parent of 320 by
    // 90.
    Parent_->Size(Vector2(child.Size().x, initialHeight_) + Padding_);
}

void TwoChildrenSizeChanger::NoteScales() {
    lastScale1_ = Child1_->LocalScale().x;
    lastScale2_ = Child2_->LocalScale().x;
}

} // namespace Entities
