#pragma once
// The base of the errors that windows and screens raise.

#include "engine/Engine.h"

namespace Qorv {

struct ViewSystemException : Exception {
    using Exception::Exception;
};

} // namespace Qorv
