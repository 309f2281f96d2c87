/*
 * Makes a task's priority and condition available to authored data, and compares tasks by
 * priority, where the lower value comes first and null before any task.
 */
#include "framework/taskqueue/AQueueableTask.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AQueueableTask);

void AQueueableTask::Describe(TypeBuilder<AQueueableTask>& type) {
    type.Field("Priority", &AQueueableTask::Priority_);
    type.Field("Condition", &AQueueableTask::Condition_);
}

int AQueueableTask::CompareTo(const Ref<AQueueableTask>& other) const {
    if (!other) return 1;
    return Numbers::Compare(Priority_, other->Priority_);
}

} // namespace Qorv
