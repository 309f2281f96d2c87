#pragma once
// A tween made of other tweens, pauses and callbacks, each at its time:
//
//     Sequence flight = Sequence::Create();
//     flight.Append(Tweens::Move(coin, purse, 0.5f)).Join(Tweens::Scale(coin, 0.5f, 0.5f)).AppendCallback(pay);
//
// What goes in belongs to the sequence from then on: its delay becomes a gap before it, and the sequence's clock is
// the only one that counts. Missing and killed tweens are ignored.

#include "engine/tween/Tween.h"

namespace Engine {

class Sequence : public Tween {
public:
    Sequence() = default; // A handle to none.
    static Sequence Create();

    Sequence Append(const Tween& tween) const;  // After all that is there.
    Sequence Prepend(const Tween& tween) const; // Before all that is there, which moves later.
    Sequence Join(const Tween& tween) const;    // Together with what was added last.
    Sequence Insert(float seconds, const Tween& tween) const;

    Sequence AppendInterval(float seconds) const;
    Sequence PrependInterval(float seconds) const;

    Sequence AppendCallback(Action<> callback) const;
    Sequence PrependCallback(Action<> callback) const;
    Sequence InsertCallback(float seconds, Action<> callback) const;

private:
    class Steps;

    explicit Sequence(std::shared_ptr<Steps> steps);

    Steps* Open() const;
    std::shared_ptr<Timeline> Adopt(const Tween& tween) const;
};

} // namespace Engine
