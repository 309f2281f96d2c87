#pragma once
// Finalizers that hold alternatives: they try them in order, and the first that succeeds ends the walk.

#include "framework/data/logic/ICondition.h"
#include "framework/loader/finalizers/ILoadFinalizer.h"

namespace Qorv {

class SequentialLoadFinalizer : public Object, public virtual ILoadFinalizer {
public:
    static void Describe(TypeBuilder<SequentialLoadFinalizer>& type);

    Task<bool> TryFinalizeLoad() override;

private:
    std::vector<Ref<ILoadFinalizer>> Finalizers_;
};

// Asks each condition only when the walk reaches it.
class ConditionalMultiLoadFinalizer : public Object, public virtual ILoadFinalizer {
public:
    struct Record {
        static void Describe(TypeBuilder<Record>& type);

        Ref<ICondition> Condition;
        Ref<ILoadFinalizer> Finalizer;
    };

    static void Describe(TypeBuilder<ConditionalMultiLoadFinalizer>& type);

    Task<bool> TryFinalizeLoad() override;

private:
    std::vector<Record> ConditionalRecords_;
};

} // namespace Qorv
