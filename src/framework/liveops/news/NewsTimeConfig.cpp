/*
 * Maps the two periods of a news item to their saved keys, and makes copies with one period
 * replaced while the original stays as it is.
 */
#include "framework/liveops/news/NewsTimeConfig.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void NewsTimeConfig::Describe(TypeBuilder<NewsTimeConfig>& type) {
    using Self = NewsTimeConfig;
    type.Field("HasLimitedDuration", &Self::HasLimitedDuration_).Saved("hasLimitedDuration");
    type.Field("StartTime", &Self::StartTime_).Saved("startTime");
    type.Field("EndTime", &Self::EndTime_).Saved("endTime");
    type.Field("HasDisplayInterval", &Self::HasDisplayInterval_).Saved("hasDisplayInterval");
    type.Field("DisplayIntervalStart", &Self::DisplayIntervalStart_).Saved("displayIntervalStart");
    type.Field("DisplayIntervalEnd", &Self::DisplayIntervalEnd_).Saved("displayIntervalEnd");
}

// Also sets the flag, since a NewsInstance ignores the times while it is false. The times are kept
// as given and converted to UTC when read.
NewsTimeConfig NewsTimeConfig::WithLimitedDuration(DateTime start, DateTime end) const {
    NewsTimeConfig copy = *this;
    copy.HasLimitedDuration_ = true;
    copy.StartTime_ = start;
    copy.EndTime_ = end;
    return copy;
}

// A limited duration set before is kept, so the two calls can be chained.
NewsTimeConfig NewsTimeConfig::WithDisplayInverval(DateTime start, DateTime end) const {
    NewsTimeConfig copy = *this;
    copy.HasDisplayInterval_ = true;
    copy.DisplayIntervalStart_ = start;
    copy.DisplayIntervalEnd_ = end;
    return copy;
}

} // namespace Qorv
