/*
 * Prepares the task queues at start-up and reports which services their triggers need. Both jobs
 * take their queues from the provider's list. If the provider is missing, that is logged and the
 * list is empty, so start-up goes on without queues.
 */
#include "framework/taskqueue/TaskQueueInitializer.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TaskQueueDefinitionProvider);
REGISTER_TYPE(TaskQueueInitializer);

void TaskQueueInitializer::Describe(TypeBuilder<TaskQueueInitializer>& type) {
    type.Implements<ILoadable, IDependencyOwner>();
}

Task<> TaskQueueInitializer::Load(Action<float> progress) {
    const std::vector<Ref<TaskQueueDefinition>> queues = Queues();
    // A pass of its own, as queues can share a category. In a single loop, the category could be
    // cleared again after its first queue had begun to listen.
    for (const Ref<TaskQueueDefinition>& queue : queues)
        queue->Category()->Initialize();
    for (const Ref<TaskQueueDefinition>& queue : queues)
        queue->Initialize();
    co_return;
}

TypeSet TaskQueueInitializer::GetDependencies() const {
    TypeSet dependencies;
    for (const Ref<TaskQueueDefinition>& queue : Queues())
        if (queue) queue->PopulateDependencies(dependencies);
    return dependencies;
}

std::vector<Ref<TaskQueueDefinition>> TaskQueueInitializer::Queues() const {
    if (const auto provider = TaskQueueDefinitionProvider::Instance()) return provider->Definitions();
    Debug::LogError(Log::I(this) + "TaskQueueDefinitionProvider not found!");
    return {};
}

} // namespace Qorv
