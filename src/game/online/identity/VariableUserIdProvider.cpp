/*
 * Answers each request for the user ID with the value that the variable has at that moment, so a
 * change of the variable shows at the next call. Without a variable the ID is empty.
 */
#include "game/online/identity/VariableUserIdProvider.h"

#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

REGISTER_TYPE(VariableUserIdProvider);

void VariableUserIdProvider::Describe(TypeBuilder<VariableUserIdProvider>& type) {
    type.Base<ABaseService>();
    type.Implements<IQorvUserIDProvider>();
    type.Field("UserIdVariable", &VariableUserIdProvider::UserIdVariable_);
}

std::string VariableUserIdProvider::GetQorvUserID() const {
    if (UserIdVariable_) return UserIdVariable_->GetValue();
    Debug::LogError("User id variable missing");
    return {};
}

} // namespace Entities
