#pragma once
// Gives each installation a random ID that never changes, without any network.

#include "framework/core/services/AService.h"
#include "framework/core/services/IQorvUserIDProvider.h"

namespace Qorv {
template <class T> class AVariable;
}

namespace Entities {

class OfflineQorvUserIDProvider : public AService<IQorvUserIDProvider>, public virtual IQorvUserIDProvider {
public:
    static void Describe(TypeBuilder<OfflineQorvUserIDProvider>& type);

    std::string GetQorvUserID() const override;

protected:
    void OnCreate() override;

private:
    Ref<AVariable<std::string>> UserIDVariable_;
};

} // namespace Entities
