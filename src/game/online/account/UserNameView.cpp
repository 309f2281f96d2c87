/*
 * Binds the "FullNameText" and "PlayerNameVariable" fields to the inherited text and variable, and
 * leaves all behaviour to ACopyableValueView.
 */
#include "game/online/account/UserNameView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Entities {

REGISTER_TYPE(UserNameView);

void UserNameView::Describe(TypeBuilder<UserNameView>& type) {
    type.Base<ACopyableValueView>();
    type.Field("FullNameText", &UserNameView::ValueText_);
    type.Field("PlayerNameVariable", &UserNameView::Variable_);
}

} // namespace Entities
