#pragma once
// What the player is offered where a rewarded video could be paid for instead. Views name their states after it.

namespace Qorv {

enum class VideoWithSkipType { Video, Skip, Choice, Disabled };

} // namespace Qorv
