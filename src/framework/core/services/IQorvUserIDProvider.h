#pragma once
// The service that knows who the player is.

#include "framework/core/services/IService.h"

namespace Qorv {

class IQorvUserIDProvider : public virtual IService {
public:
    virtual std::string GetQorvUserID() const = 0;
};

} // namespace Qorv
