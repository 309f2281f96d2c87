/*
 * Registers the base cell type with reflection, under ScrollCellView and with no fields of its
 * own.
 */
#include "framework/liveops/pass/view/BattlePassScrollerItem.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BattlePassScrollerItem);

void BattlePassScrollerItem::Describe(TypeBuilder<BattlePassScrollerItem>& type) {
    type.Base<ScrollCellView>();
}

} // namespace Qorv
