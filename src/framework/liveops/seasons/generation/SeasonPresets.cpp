/*
 * Turns preset data into season prototypes. The periodic preset finds the cycle that the current
 * time falls in and builds prototypes from cycle numbers, while the unique preset checks a single
 * span of time. Both propose a season ahead of its start, by the margin in the context's
 * GenerationTime.
 */
#include "framework/liveops/seasons/generation/SeasonPresets.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE(ASeasonPreset);
REGISTER_TYPE_AS("PeriodicSeasonPreset", PeriodicSeasonPreset);
REGISTER_TYPE_AS("UniqueSeasonPreset", UniqueSeasonPreset);

void ASeasonPreset::Describe(TypeBuilder<ASeasonPreset>& type) {
    type.Implements<ISeasonPreset>();
    type.Field("ID", &ASeasonPreset::ID_).Saved("id");
}

void PeriodicSeasonPreset::Describe(TypeBuilder<PeriodicSeasonPreset>& type) {
    type.Base<ASeasonPreset>();
    type.Implements<IIndexedSeasonPreset>();
    type.Field("CyclesStart", &PeriodicSeasonPreset::CyclesStart_).Saved("Start");
    type.Field("CyclesEnd", &PeriodicSeasonPreset::CyclesEnd_).Saved("End");
    type.Field("Duration", &PeriodicSeasonPreset::Duration_).Saved();
    type.Field("Cooldown", &PeriodicSeasonPreset::Cooldown_).Saved();
    type.Field("IndexOffset", &PeriodicSeasonPreset::IndexOffset_).Saved("IdxOffset");
}

std::vector<SeasonPrototype> PeriodicSeasonPreset::GeneratePrototypes(const SeasonGeneratorContext& context) const {
    if (context.GenerationTime() < CyclesStart()) return {};
    const std::int64_t cycle = TimerUtils::GetPassedCycles(context.CurrentTime, CycleSpan(), CyclesStart());
    if (cycle < 0) return {};
    const SeasonPrototype current = PrototypeOfCycle(cycle);
    if (current.StartDate >= CyclesEnd()) return {};

    std::vector<SeasonPrototype> prototypes;
    // During the cooldown the current season is already over, so it is no longer proposed.
    if (context.CurrentTime < current.StartDate + current.Duration) prototypes.push_back(current);
    // With a duration of 7 days, a cooldown of 3 and no padding, a cycle that starts on day 0 is
    // joined by the next one from day 6, which is 4 days before day 10. On day 8 only the next one
    // is left.
    if (context.GenerationTime() >= current.StartDate + CycleSpan()) prototypes.push_back(PrototypeOfCycle(cycle + 1));
    return prototypes;
}

// Maps the index back to a cycle: with an offset of 5, index 7 is cycle 2, and index 4 gives -1
// and is refused. A cycle exists if it starts before the end of the cycles, so a span of 10 days
// in a range of 30 gives cycles 0 to 2. On failure the prototype is reset to an empty one.
bool PeriodicSeasonPreset::TryGeneratePrototype(int index, SeasonPrototype& prototype) const {
    const std::int64_t cycle = std::int64_t{index} - IndexOffset_;
    // Compared as spans, since the start of a far cycle may lie beyond the largest date.
    const bool exists = cycle >= 0 && CycleSpan().TotalSeconds() * static_cast<double>(cycle) <
                                          (CyclesEnd() - CyclesStart()).TotalSeconds();
    prototype = exists ? PrototypeOfCycle(cycle) : SeasonPrototype();
    return exists;
}

// Adds the offset that TryGeneratePrototype takes off, so both ways to a cycle give the same index
// and start.
SeasonPrototype PeriodicSeasonPreset::PrototypeOfCycle(std::int64_t cycle) const {
    return {New<IndexedSeasonIdentifier>(ID_, cycle + IndexOffset_),
            CyclesStart().AddTicks(CycleSpan().Ticks() * cycle), Duration_};
}

void UniqueSeasonPreset::Describe(TypeBuilder<UniqueSeasonPreset>& type) {
    type.Base<ASeasonPreset>();
    type.Field("StartDate", &UniqueSeasonPreset::StartDate_).Saved("Start");
    type.Field("Duration", &UniqueSeasonPreset::Duration_).Saved();
}

std::vector<SeasonPrototype> UniqueSeasonPreset::GeneratePrototypes(const SeasonGeneratorContext& context) const {
    // The end is exclusive: at EndDate the season is no longer proposed.
    if (context.CurrentTime >= EndDate() || context.GenerationTime() < StartDate()) return {};
    return {{New<SeasonIdentifier>(ID_), StartDate(), Duration_}};
}

} // namespace Qorv
