/*
 * Runs a queue's authored and added tasks one at a time. Start takes a sorted copy of them, claims
 * the category and launches Execute, which asks the trigger before each task and lets ExecuteTask
 * decide whether the run goes on. End then frees the queue and its category. The current run is
 * both the busy mark and the identity by which End tells a late, older run from the present one.
 */
#include "framework/taskqueue/TaskQueueDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TaskQueueCategoryDefinition);
REGISTER_TYPE(TaskQueueDefinition);
// Before the services go that the tasks need.
EXECUTE_ON_REBOOT(-1100, [] {
    for (const Ref<TaskQueueDefinition>& queue : Assets::AllLoaded<TaskQueueDefinition>())
        queue->CancelExecution();
});

void TaskQueueDefinition::Describe(TypeBuilder<TaskQueueDefinition>& type) {
    type.Base<AUniqueDefinition>();
    type.Field("Category", &TaskQueueDefinition::Category_);
    type.Field("Triggers", &TaskQueueDefinition::Triggers_);
    type.Field("Tasks", &TaskQueueDefinition::Tasks_);
}

void TaskQueueDefinition::Initialize() {
    // Forgotten before the cancellation, so that an old run which ends inside it is no longer the
    // current one and leaves the category alone.
    currentRun_ = nullptr;
    CancelExecution();
    dynamicTasks_.clear();
    for (const Ref<AQueueTrigger>& trigger : Triggers_) {
        trigger->RegisterListeners();
        trigger->TriggeredSignal().AddListener(Bind<&TaskQueueDefinition::OnTriggered>(this).Weak());
    }
}

void TaskQueueDefinition::PopulateDependencies(TypeSet& dependencies) const {
    for (const Ref<AQueueTrigger>& trigger : Triggers_)
        if (trigger) trigger->PopulateDependencies(dependencies);
}

void TaskQueueDefinition::AddTask(const Ref<AQueueableTask>& task, bool once) {
    task->onceFlag_ = once;
    dynamicTasks_.push_back(task);
}

void TaskQueueDefinition::RemoveTask(const Ref<AQueueableTask>& task) {
    // Only added tasks are searched, so an authored one stays. Of a task added twice, one entry
    // goes; an unknown task changes nothing.
    const auto found = std::ranges::find(dynamicTasks_, task);
    if (found != dynamicTasks_.end()) dynamicTasks_.erase(found);
}

void TaskQueueDefinition::CancelExecution() {
    // The new source first: the run may end, and the next begin, inside the cancellation.
    std::exchange(cancellationSource_, {}).Cancel();
}

void TaskQueueDefinition::OnTriggered(AQueueTrigger& trigger) {
    // A trigger that fires while the queue or its category is busy is dropped silently and not
    // made up for later. Start would log a warning instead.
    if (!IsExecuting() && !Category_->IsExecuting()) Start(&trigger);
}

void TaskQueueDefinition::Start(const Ref<AQueueTrigger>& trigger) {
    if (IsExecuting()) return Debug::LogWarning("Attempt to start already running Task Queue: " + Name() + "!");
    if (Category_->IsExecuting())
        return Debug::LogWarning("Attempt to start Task Queue from already running category: " + Name() + " from " +
                                 Category_->Name() + "!");
    currentRun_ = New<Run>();
    // A copy, so tasks may be added or removed during the run without disturbing its loop.
    currentRun_->tasks = TasksInOrder();
    currentRun_->trigger = trigger;
    // Claimed before Execute, which can run to its end within the call. Claimed afterwards, the
    // category would stay busy after End had already freed it.
    Category_->currentExecutingTaskQueue_ = this;
    Execute(currentRun_, cancellationSource_.Token()).Forget();
}

std::vector<Ref<AQueueableTask>> TaskQueueDefinition::TasksInOrder() const {
    std::vector<Ref<AQueueableTask>> tasks = Tasks_;
    tasks.insert(tasks.end(), dynamicTasks_.begin(), dynamicTasks_.end());
    std::erase(tasks, nullptr);
    // Stable, so equal priorities keep their order, authored tasks before added ones. Priorities
    // 5, 1, 5 for a, b, c give b, a, c. Nulls are gone by now, as the sort reads each task.
    std::ranges::stable_sort(tasks, {}, [](const auto& task) { return task->Priority(); });
    return tasks;
}

Task<> TaskQueueDefinition::Execute(Ref<Run> run, CancellationToken token) {
    // Also when a trigger throws, or a task is dropped because what it waits for is gone.
    const Finally end([queue = Ref(this), run] {
        if (queue) queue->End(run);
    });
    for (const Ref<AQueueableTask>& task : run->tasks) {
        // A run from TryStartExecution has no trigger and isn't asked.
        if (run->trigger && !run->trigger->CheckContinuation()) break;
        // The token is checked as well, because a task may ignore the cancellation and finish
        // normally.
        if (!co_await ExecuteTask(task, token) || token.IsCancellationRequested()) break;
    }
}

Task<bool> TaskQueueDefinition::ExecuteTask(Ref<AQueueableTask> task, CancellationToken token) {
    try {
        if (!ConditionExtensions::TryEvaluate(task->Condition())) co_return true;
        // Removed before it runs, so that a task which fails or is cancelled isn't repeated. One
        // whose condition fails has left above and stays for the next run.
        if (task->onceFlag_) RemoveTask(task);
        co_await task->Execute(token);
    } catch (const InterruptQueueException&) {
        co_return false;
    } catch (const OperationCanceledException&) {
        co_return false;
    } catch (...) {
        // Any other failure costs only this task; the run goes on with the next.
        Debug::LogException(std::current_exception(), this);
    }
    co_return true;
}

void TaskQueueDefinition::End(const Ref<Run>& run) {
    // A run from before a reboot may end after the next has begun.
    if (run != currentRun_) return;
    currentRun_ = nullptr;
    if (Category_) Category_->currentExecutingTaskQueue_ = nullptr;
}

} // namespace Qorv
