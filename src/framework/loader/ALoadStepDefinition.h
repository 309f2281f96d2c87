#pragma once
// What load items and load groups have in common: each waits for others of its kind, and can be waited for. Unless its
// file gives it an ID, it goes by the file's name.

#include "framework/data/definitions/AUniqueDefinition.h"

namespace Qorv {

class ALoadStepDefinition : public AUniqueDefinition {
public:
    static void Describe(TypeBuilder<ALoadStepDefinition>& type);

    // A load begins and ends with these two. In between, the step has a completion source.
    virtual void Initialize();
    virtual void Terminate();
    const std::optional<TaskSource<>>& CompletionSource() const { return completionSource_; }
    bool IsLoaded() const { return completionSource_ && completionSource_->IsDone(); }

    // For this load. The setup decides what is waited for, since only it can see which waits would never end.
    void WaitFor(const ALoadStepDefinition& dependency);

protected:
    Task<> WaitForDependencies();
    void Complete();

    void PlayModeEnded() override { Terminate(); }

private:
    void NameAfterFile();

    std::optional<TaskSource<>> completionSource_;
    std::vector<Task<>> awaited_;
};

} // namespace Qorv
