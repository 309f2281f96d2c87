/*
 * Settles the list after a drag by comparing the index kept at its start with the one at its end,
 * which tells whether the drag alone has turned the page.
 */
#include "game/shop/view/SwipePaging.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/RecyclingList.h"

namespace Entities {
namespace {

// In screen pixels a second.
constexpr float SlowestFlick = 400;
constexpr float SettleSeconds = 0.3f;

} // namespace

REGISTER_TYPE(SwipePaging);

void SwipePaging::Describe(TypeBuilder<SwipePaging>& type) {
    type.Base<Component>();
    type.Requires<RecyclingList>();
}

void SwipePaging::OnBeginDrag(PointerEvent&) {
    indexAtStart_ = GetComponent<RecyclingList>()->CurrentIndex();
}

void SwipePaging::OnEndDrag(PointerEvent& event) {
    RecyclingList& list = *GetComponent<RecyclingList>();
    int index = list.CurrentIndex();
    // From cell 2, a release at -600 that is still on 2 goes on to 3, and one at -300 returns to
    // 2. A drag that has already reached 3 gets no extra step.
    if (index == indexAtStart_ && std::abs(event.velocity.x) > SlowestFlick) index += event.velocity.x < 0 ? 1 : -1;
    list.JumpToDataIndex(index, {.viewportOffset = 0.5f, .cellOffset = 0.5f, .seconds = SettleSeconds});
}

} // namespace Entities
