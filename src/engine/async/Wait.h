#pragma once
// What routines and tasks wait for: `co_await Wait::Seconds(0.5f);`

#include "engine/async/Cancellation.h"

#include <optional>

namespace Engine {

// The points of a frame at which waits end, in their order. Tasks go on at Update, routines at Routines.
enum class FramePoint { FrameStart, PhysicsStep, Update, Routines, BeforeLateUpdate, AfterLateUpdate, EndOfFrame };

class ICustomWait {
public:
    virtual ~ICustomWait() = default;
    virtual bool KeepWaiting() = 0;
};

class [[nodiscard]] Wait {
public:
    // These never pass in the frame in which they began, except for Frames(0).
    static Wait NextFrame() { return Frames(1); }
    static Wait Frames(int count);
    static Wait Seconds(double seconds);
    static Wait RealSeconds(double seconds);
    static Wait Until(Callback<bool()> isDone);

    // These ask at once and then once a frame, so they don't wait at all for what is already done.
    static Wait While(Callback<bool()> keepWaiting);
    static Wait For(Ref<ICustomWait> custom);

    // These pass when the frame next comes to the point, which may be in this very frame.
    static Wait For(FramePoint point);
    static Wait EndOfFrame() { return For(FramePoint::EndOfFrame); }

    // The same wait, ending at another point of the frame.
    Wait At(FramePoint point) &&;
    // The same wait, which throws an OperationCanceledException inside the call that cancels the token.
    Wait Unless(CancellationToken token) &&;

private:
    friend class Sleeper;
    enum class Kind { Frames, Seconds, RealSeconds, Until, While, Point };

    Wait(Kind kind, double amount, Callback<bool()> condition = {});

    Kind kind_;
    double amount_;
    Callback<bool()> condition_;
    std::optional<FramePoint> point_;
    CancellationToken token_;
};

// A routine or a task, as the frame loop sees it: something that sleeps until its wait is over.
class Sleeper : public Object {
public:
    // Wakes all whose wait ends at this point, in the order in which they fell asleep.
    static void WakeAll(FramePoint point);
    // Lets go of all sleepers without waking them.
    static void DismissAll();

    // False if there is nothing to wait for; throws if the wait is already cancelled.
    static bool MustSleep(const Wait& wait);
    void Sleep(Wait wait, FramePoint usualPoint);

protected:
    // The error is the cancellation, or what the wait's condition threw.
    virtual void OnWake(std::exception_ptr error) = 0;
    virtual void OnDismiss() = 0;
    void StopSleeping();

private:
    void WakeIfDue();
    bool IsDue() const;
    void Wake(std::exception_ptr error);
    void OnCancelled();

    std::optional<Wait> wait_;
    int firstFrame_ = 0;
    double deadline_ = 0;
    unsigned sleepCount_ = 0; // Tells the queue's entry for this sleep from those of sleeps that were cut short.
};

} // namespace Engine
