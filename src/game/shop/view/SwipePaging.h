#pragma once
// Makes the sideways list on its object turn like pages: a swipe ends with a cell in the middle, and a flick reaches
// the next one however short it is.

#include "engine/Engine.h"
#include "engine/events/PointerEvent.h"

namespace Entities {

class SwipePaging : public Component, public virtual IDragHandler {
public:
    static void Describe(TypeBuilder<SwipePaging>& type);

    bool WantsDrag(Vector2 direction) const override { return std::abs(direction.x) > std::abs(direction.y); }
    void OnBeginDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

private:
    int indexAtStart_ = 0;
};

} // namespace Entities
