#pragma once
// Shows its window at most once in a period. A timer holds the period, so it outlasts a restart of the game.

#include "framework/data/values/UTimeSpan.h"
#include "framework/taskqueue/WindowPopupTask.h"

namespace Qorv {

class TimeGatedWindowPopupTask : public WindowPopupTask {
public:
    static void Describe(TypeBuilder<TimeGatedWindowPopupTask>& type);

    Task<> Execute(CancellationToken token) override;

protected:
    // A further gate, asked when the period is over. After a no, the next run asks again.
    virtual Task<bool> CheckConditions() { co_return true; }

private:
    UTimeSpan GateTimeSpan_;
    std::string TimerId_;
};

} // namespace Qorv
