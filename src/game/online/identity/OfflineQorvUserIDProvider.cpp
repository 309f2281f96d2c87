/*
 * Supplies a user ID from a variable, without asking a server. OnCreate fills the variable if need
 * be, so GetQorvUserID has only to read it afterwards.
 */
#include "game/online/identity/OfflineQorvUserIDProvider.h"

#include "engine/base/Strings.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"

namespace Entities {

REGISTER_TYPE(OfflineQorvUserIDProvider);

void OfflineQorvUserIDProvider::Describe(TypeBuilder<OfflineQorvUserIDProvider>& type) {
    type.Base<ABaseService>();
    type.Implements<IQorvUserIDProvider>();
    type.Field("UserIDVariable", &OfflineQorvUserIDProvider::UserIDVariable_).Required();
}

void OfflineQorvUserIDProvider::OnCreate() {
    AService::OnCreate();
    // An ID that is already there is kept; only a blank one gets a new UUID.
    if (Strings::IsBlank(GetQorvUserID())) UserIDVariable_->SetValue(Random::NewUuid());
}

std::string OfflineQorvUserIDProvider::GetQorvUserID() const {
    return UserIDVariable_->GetValue();
}

} // namespace Entities
