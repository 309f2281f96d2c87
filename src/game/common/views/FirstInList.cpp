/*
 * Each button that is enabled or disabled makes its whole list decide again which toggle is on.
 * The list is found on enabling and kept for OnDisable; outside a scroll view it is null and
 * nothing is updated.
 */
#include "game/common/views/FirstInList.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/ScrollView.h"

namespace Entities {

REGISTER_TYPE(FirstInList);

void FirstInList::Describe(TypeBuilder<FirstInList>& type) {
    type.Base<Component>();
    type.Field("Toggle", &FirstInList::Toggle_);
}

void FirstInList::OnEnable() {
    const Ref<ScrollView> scroll = GetComponentInParent<ScrollView>();
    list_ = scroll ? &scroll->GetObject() : nullptr;
    if (list_) UpdateList(*list_);
}

void FirstInList::OnDisable() {
    if (list_) UpdateList(*list_);
}

void FirstInList::UpdateList(const SceneObject& list) {
    // The exchange yields true once and false from then on, so the order in which the children are
    // returned decides who is first.
    bool isFirst = true;
    for (const Ref<FirstInList>& button : list.GetComponentsInChildren<FirstInList>())
        if (button->IsActiveAndEnabled()) button->Toggle_->State(std::exchange(isFirst, false));
}

} // namespace Entities
