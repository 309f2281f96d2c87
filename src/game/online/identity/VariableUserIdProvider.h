#pragma once
// Hands out a variable's value as the user ID, such as the ID of the account. It takes the place of the
// OfflineQorvUserIDProvider: a game has one of the two.

#include "framework/core/services/AService.h"
#include "framework/core/services/IQorvUserIDProvider.h"

namespace Qorv {
template <class T> class AVariable;
}

namespace Entities {

class VariableUserIdProvider : public AService<IQorvUserIDProvider>, public virtual IQorvUserIDProvider {
public:
    static void Describe(TypeBuilder<VariableUserIdProvider>& type);

    std::string GetQorvUserID() const override;

private:
    Ref<AVariable<std::string>> UserIdVariable_;
};

} // namespace Entities
