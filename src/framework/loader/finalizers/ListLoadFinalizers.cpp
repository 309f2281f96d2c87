/*
 * Walks lists of finalizers one at a time, awaiting each before it turns to the next. The first
 * true result ends the walk and becomes the list's own result, so lists can be nested. If the list
 * is empty or every entry declines, the list declines too.
 */
#include "framework/loader/finalizers/ListLoadFinalizers.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SequentialLoadFinalizer);
REGISTER_TYPE(ConditionalMultiLoadFinalizer);

void SequentialLoadFinalizer::Describe(TypeBuilder<SequentialLoadFinalizer>& type) {
    type.Implements<ILoadFinalizer>();
    type.Field("Finalizers", &SequentialLoadFinalizer::Finalizers_);
}

Task<bool> SequentialLoadFinalizer::TryFinalizeLoad() {
    // Null entries are passed over.
    for (const Ref<ILoadFinalizer>& finalizer : Finalizers_)
        if (finalizer && co_await finalizer->TryFinalizeLoad()) co_return true;
    co_return false;
}

void ConditionalMultiLoadFinalizer::Record::Describe(TypeBuilder<Record>& type) {
    type.Field("Condition", &Record::Condition);
    type.Field("Finalizer", &Record::Finalizer);
}

void ConditionalMultiLoadFinalizer::Describe(TypeBuilder<ConditionalMultiLoadFinalizer>& type) {
    type.Implements<ILoadFinalizer>();
    type.Field("ConditionalRecords", &ConditionalMultiLoadFinalizer::ConditionalRecords_);
}

Task<bool> ConditionalMultiLoadFinalizer::TryFinalizeLoad() {
    for (const Record& record : ConditionalRecords_) {
        // The condition is evaluated after the earlier finalizers have declined, so it sees what
        // they changed, and it is asked even if the record has no finalizer.
        if (!ConditionExtensions::TryEvaluate(record.Condition) || !record.Finalizer) continue;
        if (co_await record.Finalizer->TryFinalizeLoad()) co_return true;
    }
    co_return false;
}

} // namespace Qorv
