/*
 * Registers the three methods under the names by which the chest's clips call them, so a name
 * changed here must change in the clips too.
 */
#include "game/shop/claiming/ChestAnimationEvents.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ChestAnimationEvents);

void ChestAnimationEvents::Describe(TypeBuilder<ChestAnimationEvents>& type) {
    type.Base<Component>();
    type.Method<&ChestAnimationEvents::RewardPopup>("RewardPopup");
    type.Method<&ChestAnimationEvents::RewardVisible>("RewardVisible");
    type.Method<&ChestAnimationEvents::RewardOpened>("RewardOpened");
}

} // namespace Entities
