#pragma once
// Jobs that run one after another when a trigger fires, typically the pop-ups that greet the player on a screen. Of the
// queues that share a category, only one runs at a time. See docs/framework/task-queues.md.

#include "framework/data/definitions/AUniqueDefinition.h"
#include "framework/taskqueue/AQueueableTask.h"
#include "framework/taskqueue/QueueTriggers.h"

namespace Qorv {

class TaskQueueDefinition;

class TaskQueueCategoryDefinition : public AUniqueDefinition {
public:
    Ref<TaskQueueDefinition> CurrentExecutingTaskQueue() const { return currentExecutingTaskQueue_.Lock(); }
    bool IsExecuting() const { return bool(currentExecutingTaskQueue_); }
    void Initialize() { currentExecutingTaskQueue_ = nullptr; }

private:
    friend class TaskQueueDefinition;

    WeakRef<TaskQueueDefinition> currentExecutingTaskQueue_;
};

class TaskQueueDefinition : public AUniqueDefinition {
public:
    static void Describe(TypeBuilder<TaskQueueDefinition>& type);

    const Ref<TaskQueueCategoryDefinition>& Category() const { return Category_; }
    bool IsExecuting() const { return bool(currentRun_); }

    // Forgets the run and the added tasks of an earlier boot, and listens to the triggers.
    void Initialize();
    void PopulateDependencies(TypeSet& dependencies) const;

    // Both count from the next run on. A task that is added once leaves when it starts, not when it is skipped.
    void AddTask(const Ref<AQueueableTask>& task, bool once);
    void RemoveTask(const Ref<AQueueableTask>& task);

    void TryStartExecution() { Start(nullptr); }
    // The run ends with its current task, which may or may not cut itself short.
    void CancelExecution();

private:
    struct Run : Object {
        std::vector<Ref<AQueueableTask>> tasks;
        Ref<AQueueTrigger> trigger;
    };

    void OnTriggered(AQueueTrigger& trigger);
    void Start(const Ref<AQueueTrigger>& trigger);
    std::vector<Ref<AQueueableTask>> TasksInOrder() const;
    Task<> Execute(Ref<Run> run, CancellationToken token);
    // False if the task ends the run.
    Task<bool> ExecuteTask(Ref<AQueueableTask> task, CancellationToken token);
    void End(const Ref<Run>& run);

    Ref<TaskQueueCategoryDefinition> Category_;
    std::vector<Ref<AQueueTrigger>> Triggers_;
    std::vector<Ref<AQueueableTask>> Tasks_;

    std::vector<Ref<AQueueableTask>> dynamicTasks_;
    Ref<Run> currentRun_;
    CancellationSource cancellationSource_;
};

} // namespace Qorv
