/*
 * Holds the timers as saved data: one record per timer, and three lists that sort the records by
 * state. Readers get a record through the read-only ITimerInfo, while LocalTimerManager writes its
 * fields as a friend. The lists own their records through Refs, so a listener that keeps a Ref may
 * still read a record that has left them.
 */
#pragma once
// What the timers' file holds. Only LocalTimerManager changes it.

#include "framework/persistence/storage/ASaveObject.h"
#include "framework/persistence/timers/ITimerManager.h"

namespace Qorv {

class TimerInfoSO : public Object, public virtual ITimerInfo {
public:
    static void Describe(TypeBuilder<TimerInfoSO>& type);

    const std::string& ID() const override { return id_; }
    const TimerParameter& Param() const override { return param_; }
    float Duration() const override { return duration_; }
    std::int64_t ExpireTicks() const override { return expireTicks_; }
    std::int64_t PauseTicks() const override { return pauseTicks_; }
    bool IsExpired() const override { return isExpired_; }
    bool IsConsumed() const override { return isConsumed_; }

private:
    friend class LocalTimerManager;

    std::string id_;
    TimerParameter param_;
    // A float is exact for whole numbers up to 16,777,216, which in seconds is about 194 days.
    float duration_ = 0;
    std::int64_t expireTicks_ = 0;
    std::int64_t pauseTicks_ = 0;
    bool isExpired_ = false;
    bool isConsumed_ = false;
};

// A timer is in exactly one list.
class TimeManagerSO : public AJsonNetSaveObjectDirty {
public:
    using List = std::vector<Ref<TimerInfoSO>>;

    static void Describe(TypeBuilder<TimeManagerSO>& type);

    void WriteDefaults() override;

    List expiredTimers;
    List runningTimers; // The next to expire comes first.
    List pausedTimers;
};

} // namespace Qorv
