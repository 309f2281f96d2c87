#pragma once
// Stands on a button that any row of a scrolling list may show. It switches a toggle on in the topmost row that shows
// it and off in all others, so that only one of them looks like the thing to do next.

#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

class FirstInList : public Component {
public:
    static void Describe(TypeBuilder<FirstInList>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    static void UpdateList(const SceneObject& list);

    Ref<AToggleableBehaviour> Toggle_;
    Ref<SceneObject> list_;
};

} // namespace Entities
