#pragma once
// A level as a row of stars. How a star looks in each state is up to its author.

#include "engine/Engine.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {
class AMultiStateBehaviour;
}

namespace Entities {

enum class StarState { Full, Next, Empty };

class StarDisplay : public Component {
public:
    static void Describe(TypeBuilder<StarDisplay>& type);

    StarState State() const;
    void State(StarState state) { SetState(state); }
    void SetState(StarState state);

private:
    Ref<AMultiStateBehaviour> MultiStateBehaviour_;
};

class StarLevelDisplay : public Component {
public:
    static void Describe(TypeBuilder<StarLevelDisplay>& type);

    void SetLevel(int level);

private:
    StarState StateOfStar(int index, int level) const;

    Ref<TextBlock> LevelText_;
    bool AllowNextState_ = true; // Marks the star that the next level would fill.
    std::vector<Ref<StarDisplay>> Stars_;
};

} // namespace Entities
