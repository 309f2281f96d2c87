#pragma once
// What a claim has left to show. Each claimer adds a part while it grants its reward, and whoever holds the result
// plays all parts later, once.

#include "engine/Engine.h"
#include "engine/base/FunctionRef.h"

namespace Qorv {

class AClaimResultContextPart : public Object {
public:
    // True if this part has taken over what the other was to show.
    virtual bool TryMerge(const Ref<AClaimResultContextPart>& other) = 0;
    virtual void PerformVisualClaim(const Ref<Transform>& sourceRoot) = 0;
    virtual void PerformVisualClaim(Vector3 sourceScreenPosition) = 0;
};

class ClaimResultContext : public Object {
public:
    void AddContextPart(const Ref<AClaimResultContextPart>& newPart);
    // The other keeps its parts, so only one of the two may be played.
    void Merge(const ClaimResultContext& other);

    // Moves the parts of that class into a new result.
    template <class T> Ref<ClaimResultContext> ExtractContextParts() {
        const auto extracted = New<ClaimResultContext>();
        for (const auto& part : std::exchange(parts_, {}))
            part.template Is<T>() ? extracted->AddContextPart(part) : parts_.push_back(part);
        return extracted;
    }
    template <class T> bool TryGetContextPart(Ref<T>& result) const {
        for (const auto& part : parts_)
            if ((result = part.template As<T>())) return true;
        return result = nullptr, false;
    }

    void PerformVisualClaim(const Ref<Transform>& sourceRoot);
    void PerformVisualClaim(Vector3 sourceScreenPosition);

    bool AlreadyVisuallyClaimed = false;

private:
    void PlayOnce(FunctionRef<void(AClaimResultContextPart&)> play);

    std::vector<Ref<AClaimResultContextPart>> parts_;
};

} // namespace Qorv
