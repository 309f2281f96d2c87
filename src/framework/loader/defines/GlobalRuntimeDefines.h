#pragma once
// The symbols that this build defines, for code and data to ask about at run time.

#include "framework/data/definitions/GlobalData.h"
#include "framework/loader/defines/RuntimeDefineUtils.h"

namespace Qorv {

class GlobalRuntimeDefines : public AGlobalDataObject<GlobalRuntimeDefines>, public virtual IRuntimeDefineRefreshable {
public:
    static void Describe(TypeBuilder<GlobalRuntimeDefines>& type);

    static const std::vector<std::string>& CurrentDefines() { return Instance()->Defines(); }
    const std::vector<std::string>& Defines() const { return CurrentDefines_; }

private:
    std::vector<std::string> CurrentDefines_;
};

} // namespace Qorv
