#pragma once
// A sequence of tweens, pauses and callbacks, each at its time, which is a tween itself:
//
//     Storyboard flight = Storyboard::Create();
//     flight.Append(Tweens::Move(*coin, purse, 0.5f)).Join(Tweens::Scale(*coin, 0.5f, 0.5f)).AppendCallback(pay);
//
// What goes in belongs to the storyboard from then on: its delay becomes a gap before it, and the storyboard's clock is
// the only one that counts. Missing and killed tweens are ignored.

#include "engine/tween/Tween.h"

namespace Engine {

class Storyboard : public Tween {
public:
    Storyboard() = default; // A handle to none.
    static Storyboard Create();

    Storyboard Append(const Tween& tween) const;  // After all that is there.
    Storyboard Prepend(const Tween& tween) const; // Before all that is there, which moves later.
    Storyboard Join(const Tween& tween) const;    // Together with what was added last.
    Storyboard Insert(float seconds, const Tween& tween) const;

    Storyboard AppendInterval(float seconds) const;
    Storyboard PrependInterval(float seconds) const;

    Storyboard AppendCallback(Action<> callback) const;
    Storyboard PrependCallback(Action<> callback) const;
    Storyboard InsertCallback(float seconds, Action<> callback) const;

private:
    class Steps;

    explicit Storyboard(std::shared_ptr<Steps> steps);

    Steps* Open() const;
    std::shared_ptr<Timeline> Adopt(const Tween& tween) const;
};

} // namespace Engine
