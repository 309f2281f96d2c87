/*
 * Reduces the convenient overloads to the virtual ones: a callback becomes an action, an action a
 * list of one, and each lookup a predicate for FindAction.
 */
#include "framework/ui/sequencer/ISequenceContainer.h"

#include "framework/ui/sequencer/DelayedActions.h"

namespace Qorv {

void ISequenceContainer::Append(const Ref<ASequenceAction>& action, std::string_view track) {
    // The list is only a view of the caller's reference, so an implementation must copy what it
    // keeps.
    Append(ActionList(&action, 1), track);
}

void ISequenceContainer::Append(Action<> callback, float delay, std::string_view track) {
    Append(New<CallbackSequenceAction>(std::move(callback), delay), track);
}

void ISequenceContainer::Prepend(const Ref<ASequenceAction>& action, std::string_view track, PrependPlace place) {
    Prepend(ActionList(&action, 1), track, place);
}

// Place comes before track here, the reverse of the other overloads.
void ISequenceContainer::Prepend(Action<> callback, float delay, PrependPlace place, std::string_view track) {
    Prepend(New<CallbackSequenceAction>(std::move(callback), delay), track, place);
}

Ref<ASequenceAction> ISequenceContainer::GetSequenceAction(int id, SequenceSearch search) const {
    // An ID that was never set is 0, so a search for 0 finds the first such action.
    return FindAction([&](const ASequenceAction& action) { return action.ID() == id; }, search);
}

Ref<ASequenceAction> ISequenceContainer::GetSequenceAction(const std::optional<std::string>& stringID,
                                                           SequenceSearch search) const {
    // An empty optional matches the first action that has no string ID.
    return FindAction([&](const ASequenceAction& action) { return action.StringID() == stringID; }, search);
}

Ref<ASequenceAction> ISequenceContainer::GetSequenceAction(const Ref<Object>& objectID, SequenceSearch search) const {
    return FindAction([&](const ASequenceAction& action) { return action.ObjectID() == objectID; }, search);
}

} // namespace Qorv
