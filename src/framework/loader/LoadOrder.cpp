/*
 * Builds a graph of groups and items in three passes: the groups with their items, then what the
 * groups depend on, then what the items depend on. TryAddDependency searches the graph so far
 * before it takes an authored dependency, and Impose hands the accepted ones to the steps.
 * ReportUnmetNeeds searches the same graph for the providers of services. The graph holds plain
 * pointers, so the groups and items must outlive it.
 */
#include "framework/loader/LoadOrder.h"

#include "engine/reflection/Type.h"
#include "framework/core/services/AService.h"
#include "framework/core/services/IGameLoader.h"

namespace Qorv {
namespace {

std::string NameOf(const ALoadStepDefinition& step) {
    return Format("'{0}'", step.AssetID().empty() ? step.UniqueID() : step.AssetID());
}

TypeSet NeedsOf(const ALoadItemDefinition& item) {
    TypeSet needs;
    for (const Ref<Object>& object : item.GetContent())
        if (const auto owner = object.As<IDependencyOwner>())
            for (const std::type_info* service : owner->GetDependencies())
                needs.Add(*service);
    return needs;
}

// One match is enough: the service key, the object's own type or a type that it represents.
bool Provides(const ALoadItemDefinition& item, const std::type_info& service) {
    return std::ranges::any_of(item.GetContent(), [&](const Ref<Object>& object) {
        const auto keyed = object.As<ABaseService>();
        const auto representative = object.As<IDependencyRepresentative>();
        return (keyed && keyed->ServiceKey() == service) || Type::Of(*object).IsA(service) ||
               (representative && representative->GetRepresentedTypes().Contains(service));
    });
}

} // namespace

LoadOrder::LoadOrder(const LoadGroupDefinition::List& availableGroups, Location setupFile)
    : file_(std::move(setupFile)) {
    for (const Ref<LoadGroupDefinition>& group : availableGroups)
        if (group) AddGroup(*group);
    // Needs all groups and items registered first, since a step missing from the map is taken for
    // one that is not loaded. The order also decides which link of a circle is dropped: the one
    // that is tried last.
    for (const Ref<LoadGroupDefinition>& group : availableGroups)
        if (group) AddDependenciesOf(*group);
    for (ALoadItemDefinition* item : items_)
        AddDependenciesOf(*item);
}

void LoadOrder::AddGroup(LoadGroupDefinition& group) {
    // Makes an entry for a group without items too, so that others can depend on it. The reference
    // stays good while items are added, because a std::map doesn't move its entries.
    Chain& members = waitsFor_[&group];
    for (const Ref<ALoadItemDefinition>& item : group.LoadItems()) {
        if (!item || !item->IsValid()) continue;
        members.push_back(item.Get());
        if (waitsFor_.try_emplace(item.Get()).second)
            items_.push_back(item.Get());
        else
            file_.Report(Format("{0} is listed twice.", NameOf(*item)));
    }
}

void LoadOrder::AddDependenciesOf(LoadGroupDefinition& group) {
    for (const Ref<LoadGroupDefinition>& dependency : group.Dependencies()) {
        if (!dependency || !TryAddDependency(group, *dependency)) continue;
        // In the graph a group points to its items, so they need this link themselves for a search
        // to get from an item to what its group waits for. It isn't put in dependencies_, because
        // the group's own wait already delays its items.
        for (const Ref<ALoadItemDefinition>& item : group.LoadItems())
            if (item && item->IsValid()) waitsFor_[item.Get()].push_back(dependency.Get());
    }
}

void LoadOrder::AddDependenciesOf(ALoadItemDefinition& item) {
    for (const Ref<ALoadItemDefinition>& dependency : item.Dependencies())
        if (dependency && dependency->IsValid()) TryAddDependency(item, *dependency);
}

bool LoadOrder::TryAddDependency(Step& step, const Step& dependency) {
    if (!waitsFor_.contains(&dependency)) {
        file_.Report(Format("{0} depends on {1}, which is not loaded.", NameOf(step), NameOf(dependency)));
        return false;
    }
    // Searches backwards: if the dependency already waits for this step, the new link would close
    // a circle. A step that depends on itself is caught too, as the chain from it to itself is
    // that one step.
    if (const Chain circle = FindChain(dependency, step); !circle.empty()) {
        std::string names = NameOf(step);
        for (const Step* link : circle)
            names += " -> " + NameOf(*link);
        file_.Report("These wait for each other: " + names);
        return false;
    }
    waitsFor_[&step].push_back(&dependency);
    dependencies_.emplace_back(&step, &dependency);
    return true;
}

void LoadOrder::Impose() const {
    for (const auto& [step, dependency] : dependencies_)
        step->WaitFor(*dependency);
}

void LoadOrder::ReportUnmetNeeds() const {
    const TypeSet thereFromTheStart = TypeSet::Of<IGlobalEventAggregator, IGameLoader>();
    for (const ALoadItemDefinition* item : items_)
        for (const std::type_info* service : NeedsOf(*item))
            if (!thereFromTheStart.Contains(*service)) ReportUnmetNeed(*item, *service);
}

void LoadOrder::ReportUnmetNeed(const ALoadItemDefinition& item, const std::type_info& service) const {
    std::string advice = "no item provides it";
    // One provider that the item waits for settles it, and an item that provides the service
    // itself counts. If none is waited for, the advice names the last provider found.
    for (const ALoadItemDefinition* provider : items_) {
        if (!Provides(*provider, service)) continue;
        if (!FindChain(item, *provider).empty()) return;
        advice = "doesn't wait for " + NameOf(*provider);
    }
    file_.Report(Format("{0} needs {1}, but {2}.", NameOf(item), TypeName(service), advice));
}

LoadOrder::Chain LoadOrder::FindChain(const Step& from, const Step& to) const {
    Chain chain{&from};
    std::set<const Step*> visited;
    return ExtendChain(chain, to, visited) ? chain : Chain();
}

// Searches depth first, with the chain as the path so far; a dead end is popped again. The visited
// set is not undone, since a step that led nowhere once needn't be tried by another path. It also
// ends the search if links run in a circle.
bool LoadOrder::ExtendChain(Chain& chain, const Step& to, std::set<const Step*>& visited) const {
    if (chain.back() == &to) return true;
    if (!visited.insert(chain.back()).second) return false;
    for (const Step* next : waitsFor_.at(chain.back())) {
        chain.push_back(next);
        if (ExtendChain(chain, to, visited)) return true;
        chain.pop_back();
    }
    return false;
}

} // namespace Qorv
