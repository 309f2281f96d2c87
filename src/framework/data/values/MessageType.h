#pragma once

namespace Qorv {

// How bad it is, what a check of authored data has found.
enum class MessageType { None, Info, Warning, Error };

} // namespace Qorv
