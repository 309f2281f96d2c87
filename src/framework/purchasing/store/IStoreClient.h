#pragma once
// The platform's in-app purchase client, as the purchasing manager needs it. It reports on the main thread, and never
// inside the call that asked.

#include "engine/app/Application.h"
#include "framework/core/services/IService.h"
#include "framework/purchasing/store/IStoreListener.h"
#include "framework/purchasing/store/StoreConfiguration.h"

namespace Qorv {

class IStoreClient : public virtual IService {
public:
    // The platform that it was built for, and the store that it talks to there: one of PurchasingUtils::StoreIDs.
    virtual PlatformKind Platform() const = 0;
    virtual std::string_view SelectedStore() const = 0;

    virtual ProductCatalog LoadDefaultCatalog() const = 0;
    virtual void Initialize(const Ref<IStoreListener>& listener, StoreConfiguration configuration) = 0;
};

} // namespace Qorv
