/*
 * Holds what one load needs of a step: a source that tells when the step is done, and the tasks
 * that it waits for. Initialize clears those tasks, so WaitFor has to come after it.
 */
#include "framework/loader/ALoadStepDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ALoadStepDefinition);

void ALoadStepDefinition::Describe(TypeBuilder<ALoadStepDefinition>& type) {
    type.Base<AUniqueDefinition>();
    type.AfterLoad<&ALoadStepDefinition::NameAfterFile>();
}

void ALoadStepDefinition::NameAfterFile() {
    if (UniqueID_.empty()) UniqueID_ = Name();
}

void ALoadStepDefinition::Initialize() {
    awaited_.clear();
    completionSource_.emplace();
}

void ALoadStepDefinition::Terminate() {
    awaited_.clear();
    completionSource_.reset();
}

void ALoadStepDefinition::WaitFor(const ALoadStepDefinition& dependency) {
    // The other step must be initialized already: value() throws for one without a source.
    awaited_.push_back(dependency.completionSource_.value().GetTask());
}

Task<> ALoadStepDefinition::WaitForDependencies() {
    return WhenAll(awaited_);
}

void ALoadStepDefinition::Complete() {
    // A copy, because the whole load may end inside this call and drop the source.
    if (const auto source = completionSource_) source->TrySetResult();
}

} // namespace Qorv
