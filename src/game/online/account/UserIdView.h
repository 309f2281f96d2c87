#pragma once
// Shows the player's ID, and copies it.

#include "game/online/account/ACopyableValueView.h"

namespace Entities {

class UserIdView : public ACopyableValueView {
public:
    static void Describe(TypeBuilder<UserIdView>& type);
};

} // namespace Entities
