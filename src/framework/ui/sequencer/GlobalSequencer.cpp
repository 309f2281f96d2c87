/*
 * Registers the game-wide sequencer as a service during loading, and lets a wait look it up there.
 */
#include "framework/ui/sequencer/GlobalSequencer.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(SequencerInitializer);
void SequencerInitializer::Describe(TypeBuilder<SequencerInitializer>& type) {
    type.Implements<ILoadable, IDependencyRepresentative>();
}

Task<> SequencerInitializer::Load(Action<float>) {
    // An existing service is kept, so a repeated load doesn't replace a sequencer that may hold
    // queued actions.
    if (!AGame::IsServiceRegistered<IGlobalSequencer>())
        AGame::RegisterService<IGlobalSequencer>(New<GlobalSequencer>());
    co_return;
}

// The service is looked up on construction, so it must be registered by then.
WaitForGlobalSequenceEnd::WaitForGlobalSequenceEnd(std::string track)
    : WaitForSequenceEnd(AGame::Service<IGlobalSequencer>(), std::move(track)) {}

} // namespace Qorv
