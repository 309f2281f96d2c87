#pragma once
// The one sequencer that the whole game queues on: `AGame::Service<IGlobalSequencer>()->Append(action);`

#include "framework/core/services/ILoadable.h"
#include "framework/ui/sequencer/Sequencer.h"

namespace Qorv {

class IGlobalSequencer : public virtual ISequencer, public virtual IService {};

class GlobalSequencer : public Sequencer, public virtual IGlobalSequencer {};

// The load item that registers it.
class SequencerInitializer : public Object, public virtual ILoadable, public virtual IDependencyRepresentative {
public:
    static void Describe(TypeBuilder<SequencerInitializer>& type);

    Task<> Load(Action<float> progress) override;
    TypeSet GetRepresentedTypes() const override { return TypeSet::Of<IGlobalSequencer>(); }
};

class WaitForGlobalSequenceEnd : public WaitForSequenceEnd {
public:
    explicit WaitForGlobalSequenceEnd(std::string track = {});
};

} // namespace Qorv
