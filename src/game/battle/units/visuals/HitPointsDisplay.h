#pragma once
// Shows the hit points of the nearest attack target on or above its object, as a bar, a number or both. It switches
// its object off while there is nothing to show.

#include "game/battle/units/IAttackTarget.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {
class ABaseNumberFormatterDefinition;
class DeltaProgressBarController;
} // namespace Qorv

namespace Entities {

class HitPointsDisplay : public Component {
public:
    static void Describe(TypeBuilder<HitPointsDisplay>& type);

    bool HideWhenFullHitPoints() const { return HideWhenFullHitPoints_; }
    void HideWhenFullHitPoints(bool hide);
    std::string FormatValue(float value) const;

protected:
    void OnStart() override;

private:
    void HandleHitPointsChanged(IAttackTarget&, float) { Refresh(); }
    void Refresh();

    Ref<DeltaProgressBarController> ProgressBarController_;
    Ref<TextBlock> Vextra_;
    Ref<ABaseNumberFormatterDefinition> NumberFormatterDefinition_;
    bool HideWhenFullHitPoints_ = true;

    Ref<IAttackTarget> attackTarget_;
};

} // namespace Entities
