#pragma once
// Plays the real game without any sense, as a child does that has found a phone: taps what it can reach and what it
// can't, drags, types, keeps leaving and coming back, restarts the game and sets the clock. Every few minutes it looks
// for the way back to the menu. What it does goes into a diary, and depends on the seed alone.
//
//   std::ostringstream diary;
//   RestlessPlayer player({.seed = 7, .isVeteran = true}, diary);
//   EXPECT_EQ(player.Play(4), "");

#include "engine/base/TimeSpan.h"
#include "testing/BootedGame.h"

#include <iosfwd>
#include <random>

namespace Entities {

class RestlessPlayer {
public:
    struct Habits {
        unsigned seed = 1;
        // Begins in the second timeline, with everything open.
        bool isVeteran = false;
    };

    RestlessPlayer(const Habits& habits, std::ostream& diary);
    ~RestlessPlayer();

    // Returns the first fault, or an empty text: something that was logged as an error, a negative balance, a place
    // from which no way leads to the menu, or memory that isn't given back.
    std::string Play(double minutes);

private:
    struct Deed;
    static const Deed Deeds[];

    void BeginSession();
    void EndSession();
    void CheckMemory();
    void BecomeAVeteran();
    void DoSomething();
    void CheckState();
    void FindTheMenu();
    void StepTowardsTheMenu();
    bool IsAtTheMenu();

    void TapControl();
    void TapWithTwoFingers();
    void TapAnywhere();
    void Drag();
    void PressBack();
    void Type();
    void Wait();
    void Leave();
    void SetClock();
    void Restart();
    void GetLucky();

    void Note(const std::string& what);
    void Complain(const std::string& fault);
    void RunFrame();
    void RunFrame(double seconds);
    void RunSeconds(double seconds);
    void Touch(const std::vector<Vector2>& points);
    Ref<SceneObject> FindControl();
    Vector2 AnyPoint();
    TimeSpan AnySpan();
    int Below(std::size_t limit) { return static_cast<int>(random_() % limit); }

    const Habits habits_;
    std::ostream& diary_;
    std::minstd_rand random_; // Not the game's generator, which the input must leave alone.
    std::optional<BootedGame> game_;
    double frameSeconds_ = 0;
    double seconds_ = 0; // Of game time, over all sessions.
    std::optional<std::size_t> bytesAfterFirstSession_;
    std::mutex faultLock_;
    std::string fault_;
    LogSubscription subscription_;
};

} // namespace Entities
