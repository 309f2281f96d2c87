#pragma once
// The list of all task queues, and the start-up step that makes them listen to their triggers.

#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/taskqueue/TaskQueueDefinition.h"

namespace Qorv {

class TaskQueueDefinitionProvider : public ADefinitionsProvider<TaskQueueDefinition, TaskQueueDefinitionProvider> {};

class TaskQueueInitializer : public Object, public virtual ILoadable, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<TaskQueueInitializer>& type);

    Task<> Load(Action<float> progress) override;
    TypeSet GetDependencies() const override;

private:
    std::vector<Ref<TaskQueueDefinition>> Queues() const;
};

} // namespace Qorv
