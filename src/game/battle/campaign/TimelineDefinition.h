#pragma once
// A run of ages. The player evolves through them one by one, and after the last travels on to the next timeline.

#include "game/battle/campaign/AgeDefinition.h"

namespace Entities {

class TimelineDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<TimelineDefinition>& type);

    const Ref<Sprite>& Icon() const { return Icon_; }
    const OrmunLocalizedString& LocalizedTitle() const { return LocalizedTitle_; }
    const std::vector<Ref<AgeDefinition>>& AgeDefinitions() const { return AgeDefinitions_; }
    int AgeCount() const { return static_cast<int>(AgeDefinitions_.size()); }
    // The nearest to that index; none if there are no ages.
    Ref<AgeDefinition> GetAge(int index) const;

private:
    Ref<Sprite> Icon_;
    OrmunLocalizedString LocalizedTitle_;
    std::vector<Ref<AgeDefinition>> AgeDefinitions_;
};

} // namespace Entities
