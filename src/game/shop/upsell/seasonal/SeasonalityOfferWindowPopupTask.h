#pragma once
// Opens the window of a season's offers once, a few battles after the task has first seen that season.

#include "framework/taskqueue/WindowPopupTask.h"

namespace Entities {

class SeasonalityOfferVariable;

class SeasonalityOfferWindowPopupTask : public AWindowPopupTask {
public:
    static void Describe(TypeBuilder<SeasonalityOfferWindowPopupTask>& type);

    Task<> Execute(CancellationToken token) override;

private:
    Ref<WindowDefinition> WindowDefinition_;
    int BattlesToComplete_ = 3;
    Ref<SeasonalityOfferVariable> SeasonalityOfferVariable_;
};

} // namespace Entities
