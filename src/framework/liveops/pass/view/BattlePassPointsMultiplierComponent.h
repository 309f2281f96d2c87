#pragma once
// Writes the factor of a season's points multiplier, whether that is active or not.

#include "framework/liveops/pass/points/BattlePassPointsMultiplierSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class NumberFormatterDefinition;

class BattlePassPointsMultiplierComponent
    : public AUniqueSeasonModuleComponent<BattlePassPointsMultiplierSeasonModule> {
public:
    static void Describe(TypeBuilder<BattlePassPointsMultiplierComponent>& type);

protected:
    void Refresh() override;

private:
    Ref<TextBlock> MultiplierText_;
    Ref<NumberFormatterDefinition> NumberFormatter_;
};

} // namespace Qorv
