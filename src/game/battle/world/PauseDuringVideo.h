#pragma once
// Holds the battle while a rewarded video covers it. Frames go on during our own trailer, and so would the enemy.

#include "engine/Engine.h"

namespace Qorv {
class IAds;
class IAdInfo;
} // namespace Qorv

namespace Entities {

class PauseDuringVideo : public Component {
protected:
    void OnCreate() override;

private:
    void ListenTo(const Ref<IAds>& ads);
    void OnVideoVisibleChange(const std::string&, const Ref<IAdInfo>&, bool isVisible);
};

} // namespace Entities
