#pragma once
// Whatever actions can be queued in: a sequence, or a sequencer, which passes everything on to its main sequence. A
// track is a child sequence that runs beside the list; "ui.toasts" names the track "toasts" inside the track "ui", and
// both are made when first used.

#include "engine/base/FunctionRef.h"
#include "framework/ui/sequencer/ASequenceAction.h"

#include <span>
#include <string_view>

namespace Qorv {

enum class PrependPlace { AfterPlayingAction, First };

// Tracks are always searched; this says whether sequences in the list are too.
enum class SequenceSearch { Recursive, Flat };

class ISequenceContainer {
public:
    using ActionList = std::span<const Ref<ASequenceAction>>;

    virtual ~ISequenceContainer() = default;

    virtual void Append(ActionList actions, std::string_view track = {}) = 0;
    void Append(const Ref<ASequenceAction>& action, std::string_view track = {});
    void Append(Action<> callback, float delay = 0, std::string_view track = {});

    virtual void Prepend(ActionList actions, std::string_view track = {},
                         PrependPlace place = PrependPlace::AfterPlayingAction) = 0;
    void Prepend(const Ref<ASequenceAction>& action, std::string_view track = {},
                 PrependPlace place = PrependPlace::AfterPlayingAction);
    void Prepend(Action<> callback, float delay = 0, PrependPlace place = PrependPlace::AfterPlayingAction,
                 std::string_view track = {});

    // By the name of one of its own tracks, not by a path.
    virtual Ref<SequenceActions::Sequence> GetTrackSequence(std::string_view track) const = 0;
    bool ContainsTrackSequence(std::string_view track) const { return static_cast<bool>(GetTrackSequence(track)); }

    Ref<ASequenceAction> GetSequenceAction(int id, SequenceSearch search = SequenceSearch::Recursive) const;
    Ref<ASequenceAction> GetSequenceAction(const std::optional<std::string>& stringID,
                                           SequenceSearch search = SequenceSearch::Recursive) const;
    Ref<ASequenceAction> GetSequenceAction(const Ref<Object>& objectID,
                                           SequenceSearch search = SequenceSearch::Recursive) const;

    // Depth first, the list before the tracks. The tracks themselves are no candidates.
    virtual Ref<ASequenceAction> FindAction(FunctionRef<bool(const ASequenceAction&)> matches,
                                            SequenceSearch search) const = 0;
};

} // namespace Qorv
