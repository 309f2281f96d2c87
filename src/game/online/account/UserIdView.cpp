/*
 * Binds the "IdText" and "PlayerIdVariable" fields to members inherited from ACopyableValueView,
 * which does the showing and copying.
 */
#include "game/online/account/UserIdView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Entities {

REGISTER_TYPE(UserIdView);

void UserIdView::Describe(TypeBuilder<UserIdView>& type) {
    type.Base<ACopyableValueView>();
    type.Field("IdText", &UserIdView::ValueText_);
    type.Field("PlayerIdVariable", &UserIdView::Variable_);
}

} // namespace Entities
