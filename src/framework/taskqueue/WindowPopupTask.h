#pragma once
// Queue tasks that show a window and last until the player closes it. Cancelling the queue leaves the window alone.

#include "framework/taskqueue/AQueueableTask.h"

namespace Qorv {

class WindowDefinition;
class WindowDetail;
class WindowReturnData;

// The base for a feature that chooses its window itself.
class AWindowPopupTask : public AQueueableTask {
public:
    static void Describe(TypeBuilder<AWindowPopupTask>& type);

protected:
    AWindowPopupTask() = default;
    AWindowPopupTask(int priority, bool waitForCloseAnimation)
        : AQueueableTask(priority), WaitForCloseAnimation_(waitForCloseAnimation) {}

    // None if no window opens, or if it starts closing without a result and the animation isn't waited for.
    Task<Ref<WindowReturnData>> OpenAndWaitForWindowResult(Ref<WindowDefinition> definition, Any context);
    Task<Ref<WindowReturnData>> OpenAndWaitForWindowResult(Ref<WindowDefinition> definition, bool waitForCloseAnimation,
                                                           Any context);
    virtual Ref<WindowDetail> OpenWindow(const Ref<WindowDefinition>& definition, const Any& context);

private:
    bool WaitForCloseAnimation_ = false;
};

class WindowPopupTask : public AWindowPopupTask {
public:
    static void Describe(TypeBuilder<WindowPopupTask>& type);

    WindowPopupTask() = default;
    WindowPopupTask(int priority, Ref<WindowDefinition> definition, bool waitForCloseAnimation, Any context = {})
        : AWindowPopupTask(priority, waitForCloseAnimation), WindowDefinition_(std::move(definition)),
          Context_(std::move(context)) {}

    Task<> Execute(CancellationToken token) override;

private:
    Ref<WindowDefinition> WindowDefinition_;
    Any Context_;
};

} // namespace Qorv
