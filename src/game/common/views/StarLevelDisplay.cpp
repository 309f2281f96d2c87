/*
 * Shows a level as text and as a row of stars. SetLevel works out a state for each star from its
 * index, and StarDisplay passes that state on to the behaviour that gives the star its look.
 */
#include "game/common/views/StarLevelDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Entities {

REGISTER_ENUM(StarState, Full, Next, Empty);
REGISTER_TYPE(StarDisplay);
REGISTER_TYPE(StarLevelDisplay);

void StarDisplay::Describe(TypeBuilder<StarDisplay>& type) {
    type.Base<Component>();
    type.Field("MultiStateBehaviour", &StarDisplay::MultiStateBehaviour_);
}

StarState StarDisplay::State() const {
    // Stays Empty if the star has no state behaviour to ask.
    StarState state = StarState::Empty;
    if (MultiStateBehaviour_) TryParse(MultiStateBehaviour_->CurrentState(), state);
    return state;
}

void StarDisplay::SetState(StarState state) {
    if (MultiStateBehaviour_) MultiStateBehaviour_->ApplyState(state);
}

void StarLevelDisplay::Describe(TypeBuilder<StarLevelDisplay>& type) {
    type.Base<Component>();
    type.Field("LevelText", &StarLevelDisplay::LevelText_);
    type.Field("AllowNextState", &StarLevelDisplay::AllowNextState_);
    type.Field("Stars", &StarLevelDisplay::Stars_);
}

void StarLevelDisplay::SetLevel(int level) {
    // The text shows the level as it is, even when it exceeds the number of stars.
    if (LevelText_) LevelText_->Content(ToText(level));
    for (int index = 0; index < std::ssize(Stars_); ++index)
        Stars_[index]->SetState(StateOfStar(index, level));
}

StarState StarLevelDisplay::StateOfStar(int index, int level) const {
    // Indices start at 0, so with level 2 and four stars the row reads Full, Full, Next, Empty.
    // Without AllowNextState_ the third is Empty too, and a level of four or more leaves no star
    // to mark as Next.
    if (index < level) return StarState::Full;
    return AllowNextState_ && index == level ? StarState::Next : StarState::Empty;
}

} // namespace Entities
