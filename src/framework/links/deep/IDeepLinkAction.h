#pragma once
// What a deep link sets off. Anybody can send a link, so an action trusts none of its values and grants nothing.

#include "framework/utils/files/UriUtils.h"

namespace Qorv {

// The named values of a link, unescaped.
using DeepLinkData = UriUtils::Parameters;

class IDeepLinkAction {
public:
    virtual ~IDeepLinkAction() = default;
    virtual Task<> Execute(DeepLinkData data) = 0;
};

// An action that code registers while the game runs.
class IDynamicDeepLinkAction : public virtual IDeepLinkAction {
public:
    virtual bool RemoveAfterExecution() const = 0;
};

} // namespace Qorv
