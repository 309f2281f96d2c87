#pragma once
// Shows the player's name, and copies it.

#include "game/online/account/ACopyableValueView.h"

namespace Entities {

class UserNameView : public ACopyableValueView {
public:
    static void Describe(TypeBuilder<UserNameView>& type);
};

} // namespace Entities
