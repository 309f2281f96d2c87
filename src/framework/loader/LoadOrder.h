#pragma once
// Who waits for whom in a load setup. It takes the authored dependencies one by one, and reports and leaves out each
// that could never be met: one on something that isn't loaded, or one that would close a circle.

#include "engine/assets/Location.h"
#include "framework/core/services/ILoadable.h"
#include "framework/loader/LoadGroupDefinition.h"

#include <map>
#include <set>

namespace Qorv {

class LoadOrder {
public:
    LoadOrder(const LoadGroupDefinition::List& availableGroups, Location setupFile);

    // Tells the initialised groups and items what to wait for.
    void Impose() const;
    // Reports each service that an item says it needs, and that is not sure to be there when the item starts.
    void ReportUnmetNeeds() const;

private:
    using Step = ALoadStepDefinition;
    using Chain = std::vector<const Step*>;

    void AddGroup(LoadGroupDefinition& group);
    void AddDependenciesOf(LoadGroupDefinition& group);
    void AddDependenciesOf(ALoadItemDefinition& item);
    bool TryAddDependency(Step& step, const Step& dependency);
    void ReportUnmetNeed(const ALoadItemDefinition& item, const std::type_info& service) const;

    // The steps through which the first waits for the second, both included; empty if it doesn't.
    Chain FindChain(const Step& from, const Step& to) const;
    bool ExtendChain(Chain& chain, const Step& to, std::set<const Step*>& visited) const;

    Location file_;
    std::vector<ALoadItemDefinition*> items_;
    std::vector<std::pair<Step*, const Step*>> dependencies_;
    // Besides the dependencies: a group ends after its items, and they start after what the group depends on.
    std::map<const Step*, Chain> waitsFor_;
};

} // namespace Qorv
