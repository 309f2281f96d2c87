#pragma once
// Presets say when a season occurs. Each proposes the occurrences that are running or begin soon; a date without a zone
// is taken to be UTC.

#include "framework/data/values/UDateTime.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/seasons/PassOverIfBroken.h"
#include "framework/liveops/seasons/SeasonPrototype.h"

namespace Qorv {

struct SeasonGeneratorContext {
    static constexpr TimeSpan MIN_AHEAD_GENERATION{4 * TimeSpan::TicksPerDay};

    // A season is made once this time has reached its start.
    DateTime GenerationTime() const { return CurrentTime + AheadGenerationPadding + MIN_AHEAD_GENERATION; }

    DateTime CurrentTime; // UTC.
    TimeSpan AheadGenerationPadding = TimeSpan::Zero;
};

class ISeasonPreset {
public:
    virtual ~ISeasonPreset() = default;
    virtual const std::string& ID() const = 0;
    virtual std::vector<SeasonPrototype> GeneratePrototypes(const SeasonGeneratorContext& context) const = 0;
};

class IIndexedSeasonPreset : public virtual ISeasonPreset {
public:
    // The prototype whose identifier has that index, however far off it is.
    virtual bool TryGeneratePrototype(int index, SeasonPrototype& prototype) const = 0;
};

// What all presets of a list propose, in their order.
template <class TPreset>
std::vector<SeasonPrototype> GenerateAllPrototypes(const std::vector<Ref<TPreset>>& presets,
                                                   const SeasonGeneratorContext& context) {
    std::vector<SeasonPrototype> prototypes;
    for (const Ref<TPreset>& preset : presets)
        if (preset)
            PassOverIfBroken(preset->ID(), [&] {
                std::ranges::move(preset->GeneratePrototypes(context), std::back_inserter(prototypes));
            });
    return prototypes;
}

class ASeasonPreset : public Object, public virtual ISeasonPreset {
public:
    static void Describe(TypeBuilder<ASeasonPreset>& type);

    const std::string& ID() const override { return ID_; }

protected:
    std::string ID_;
};

// A season in every cycle, each followed by a cooldown. It proposes the running one and, when that is near, the next.
class PeriodicSeasonPreset : public ASeasonPreset, public virtual IIndexedSeasonPreset {
public:
    static void Describe(TypeBuilder<PeriodicSeasonPreset>& type);

    // Nothing before the first cycle has begun. Throws if a cycle takes no time.
    std::vector<SeasonPrototype> GeneratePrototypes(const SeasonGeneratorContext& context) const override;
    bool TryGeneratePrototype(int index, SeasonPrototype& prototype) const override;

private:
    SeasonPrototype PrototypeOfCycle(std::int64_t cycle) const;
    DateTime CyclesStart() const { return DateTimeExtensions::ConvertToUtc(CyclesStart_); }
    DateTime CyclesEnd() const { return DateTimeExtensions::ConvertToUtc(CyclesEnd_); }
    TimeSpan CycleSpan() const { return Duration_.Value() + Cooldown_; }

    UDateTime CyclesStart_;
    UDateTime CyclesEnd_ = DateTime::MaxValue;
    UTimeSpan Duration_ = TimeSpan::FromDays(1);
    UTimeSpan Cooldown_;
    int IndexOffset_ = 0; // The index of the first cycle.
};

// A season that occurs once.
class UniqueSeasonPreset : public ASeasonPreset {
public:
    static void Describe(TypeBuilder<UniqueSeasonPreset>& type);

    DateTime StartDate() const { return DateTimeExtensions::ConvertToUtc(StartDate_); }
    DateTime EndDate() const { return StartDate() + Duration_; }
    std::vector<SeasonPrototype> GeneratePrototypes(const SeasonGeneratorContext& context) const override;

private:
    UDateTime StartDate_;
    UTimeSpan Duration_;
};

} // namespace Qorv
