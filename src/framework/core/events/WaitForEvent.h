#pragma once
// Lets a routine or a task wait for the next record of one type on the global bus:
//   co_await Wait::For(New<WaitForEvent<EventBattleEnded>>());

#include "framework/core/game/AGame.h"

namespace Qorv {

template <class T> class WaitForEvent : public Object, public virtual ICustomWait {
public:
    WaitForEvent() {
        AGame::Service<IGlobalEventAggregator>()->RegisterOnce<T>(Bind<&WaitForEvent::OnEventTriggered>(this).Weak());
    }

    bool KeepWaiting() override { return !isCompleted_; }

private:
    void OnEventTriggered(const T&) { isCompleted_ = true; }

    bool isCompleted_ = false;
};

} // namespace Qorv
