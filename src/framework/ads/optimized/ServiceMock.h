#pragma once
// A placeholder for where a scene needs a component that is a service.

#include "framework/core/services/IService.h"

namespace Qorv {

class ServiceMock : public Component, public virtual IService {
public:
    std::string ServiceName() const { return "MockService"; }
};

} // namespace Qorv
