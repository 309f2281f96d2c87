#pragma once
// The two periods of a news item, either of which may be missing: the one that it announces, such as a sale, and the
// one in which it is listed at all. A time without a zone is UTC.

#include "framework/data/values/UDateTime.h"

namespace Qorv {

class NewsTimeConfig {
public:
    static void Describe(TypeBuilder<NewsTimeConfig>& type);

    bool HasLimitedDuration() const { return HasLimitedDuration_; }
    DateTime StartTime() const { return DateTimeExtensions::ConvertToUtc(StartTime_); }
    DateTime EndTime() const { return DateTimeExtensions::ConvertToUtc(EndTime_); }

    bool HasDisplayInterval() const { return HasDisplayInterval_; }
    DateTime DisplayIntervalStart() const { return DateTimeExtensions::ConvertToUtc(DisplayIntervalStart_); }
    DateTime DisplayIntervalEnd() const { return DateTimeExtensions::ConvertToUtc(DisplayIntervalEnd_); }

    // Copies with one period changed.
    NewsTimeConfig WithLimitedDuration(DateTime start, DateTime end) const;
    NewsTimeConfig WithDisplayInverval(DateTime start, DateTime end) const;

private:
    bool HasLimitedDuration_ = false;
    UDateTime StartTime_;
    UDateTime EndTime_;
    bool HasDisplayInterval_ = false;
    UDateTime DisplayIntervalStart_;
    UDateTime DisplayIntervalEnd_;
};

} // namespace Qorv
