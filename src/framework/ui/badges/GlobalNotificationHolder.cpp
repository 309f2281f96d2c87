/*
 * Keeps the counts of one node and adds up those of the nodes below it. Totals are worked out anew
 * at each call, by recursion through the authored children and the dynamic ones, so no sum is
 * stored that could go stale. Signals go the other way: a change below arrives at OnChildUpdated,
 * which sends this node's own signal on to whoever listens above. Both directions need a tree
 * without cycles, which BreakCycles ensures after loading.
 */
#include "framework/ui/badges/GlobalNotificationHolder.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/IRequirement.h"
#include "framework/ui/badges/DynamicNotificationHolder.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(GlobalNotificationHolder);

void GlobalNotificationHolder::Describe(TypeBuilder<GlobalNotificationHolder>& type) {
    type.Base<DataAsset>();
    type.Implements<INotificationHolder>();
    type.Field("GlobalChildHolders", &GlobalNotificationHolder::GlobalChildHolders_);
    type.Field("Requirement", &GlobalNotificationHolder::Requirement_);
    type.AfterLoad<&GlobalNotificationHolder::BreakCycles>();
}

// Totals and signals would run round a cycle for ever, so the child that closes one is dropped.
void GlobalNotificationHolder::BreakCycles() {
    // The search starts at the child itself, so a holder that lists itself is caught too. A
    // dropped child leaves an empty slot, which is why the other loops test for null.
    for (Ref<GlobalNotificationHolder>& child : GlobalChildHolders_) {
        if (!child || !child->LeadsTo(*this)) continue;
        const std::string name = std::exchange(child, nullptr)->Name();
        Debug::LogError(Log::I(this) + Format("The badges form a cycle: '{0}' leads back to '{1}'.", name, Name()));
    }
}

bool GlobalNotificationHolder::LeadsTo(const GlobalNotificationHolder& holder) const {
    // The search may meet a cycle among other holders, which haven't been checked yet.
    std::vector<const GlobalNotificationHolder*> reached{this};
    // The list is both the queue and the record of what was visited, so each holder is searched
    // once and the loop ends even on a cycle. It grows while it is read, hence the index: an
    // iterator could be invalidated by push_back.
    for (std::size_t index = 0; index < reached.size(); ++index) {
        if (reached[index] == &holder) return true;
        for (const Ref<GlobalNotificationHolder>& child : reached[index]->GlobalChildHolders_)
            if (child && std::ranges::count(reached, &*child) == 0) reached.push_back(&*child);
    }
    return false;
}

void GlobalNotificationHolder::Initialize() {
    for (const Ref<GlobalNotificationHolder>& child : GlobalChildHolders_)
        if (child) child->StateUpdatedSignal().AddListener(Bind<&GlobalNotificationHolder::OnChildUpdated>(this));
    // A requirement that changes can switch the totals between 0 and their sum with no count
    // changing, so it has to send the signal as well.
    Watch(Requirement_, Bind<&GlobalNotificationHolder::OnChildUpdated>(this));
}

bool GlobalNotificationHolder::IsOpen() const {
    return ConditionExtensions::TryEvaluate(Requirement_);
}

// The parent listens from here on without needing Initialize for it, so a holder with only dynamic
// children works outside the manager's list.
void GlobalNotificationHolder::AddDynamicHolder(DynamicNotificationHolder& holder) {
    dynamicChildHolders_.emplace_back(&holder);
    holder.StateUpdatedSignal().AddListener(Bind<&GlobalNotificationHolder::OnChildUpdated>(this));
}

void GlobalNotificationHolder::RemoveDynamicHolder(DynamicNotificationHolder& holder) {
    std::erase(dynamicChildHolders_, &holder);
    holder.StateUpdatedSignal().RemoveListener(Bind<&GlobalNotificationHolder::OnChildUpdated>(this));
}

// A fall to 0 clears the unseen count directly, not through its setter, so that one signal goes
// out and not two. A rise leaves the signal to OwnUnseenCount for the same reason.
void GlobalNotificationHolder::OwnNotificationsCount(int count) {
    const int before = std::exchange(ownNotificationsCount_, count);
    if (count == 0) ownUnseenCount_ = 0;
    if (count <= before) return stateUpdated_.Dispatch();
    OwnUnseenCount(count);
    ownEnabledTimestamp_ = static_cast<float>(Time::RealNow());
}

void GlobalNotificationHolder::OwnUnseenCount(int count) {
    // A rise is refused under observation, but a fall is still taken. Neither a refused nor an
    // unchanged count sends a signal.
    if (count == ownUnseenCount_ || (count > ownUnseenCount_ && isObserved_)) return;
    ownUnseenCount_ = count;
    stateUpdated_.Dispatch();
}

int GlobalNotificationHolder::TotalNotificationsCount() const {
    // While the requirement isn't met, the whole branch counts as 0, children included, but the
    // own counts are kept and return once it opens.
    return IsOpen() ? ownNotificationsCount_ + SumOfChildren(&INotificationHolder::TotalNotificationsCount) : 0;
}

int GlobalNotificationHolder::TotalUnseenCount() const {
    return IsOpen() ? ownUnseenCount_ + SumOfChildren(&INotificationHolder::TotalUnseenCount) : 0;
}

// The caller picks the total, and each child answers with its own version of it, so a locked child
// adds 0. With 1 at the root, 0 at the branch and 4 at the leaf, the root's sum of children is 4
// and its total 5.
int GlobalNotificationHolder::SumOfChildren(int (INotificationHolder::*total)() const) const {
    int sum = 0;
    for (const Ref<GlobalNotificationHolder>& child : GlobalChildHolders_)
        if (child) sum += (*child.*total)();
    for (const Ref<DynamicNotificationHolder>& child : dynamicChildHolders_)
        if (child) sum += (*child.*total)();
    return sum;
}

} // namespace Qorv
