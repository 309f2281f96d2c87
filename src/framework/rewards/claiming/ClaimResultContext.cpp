/*
 * Collects the visual parts of a claim, letting parts that are already there absorb new ones, and
 * plays what is left. Both PerformVisualClaim overloads go through PlayOnce, which sets the flag
 * that bars another play or a merge into another context.
 */
#include "framework/rewards/claiming/ClaimResultContext.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

void ClaimResultContext::AddContextPart(const Ref<AClaimResultContextPart>& newPart) {
    for (const auto& part : parts_)
        if (part->TryMerge(newPart)) return;
    parts_.push_back(newPart);
}

void ClaimResultContext::Merge(const ClaimResultContext& other) {
    if (other.AlreadyVisuallyClaimed) return Debug::LogError("Attempt to merge already visualised contexts!");
    // Walks a copy, because a context merged into itself would otherwise grow its own list during
    // the loop.
    for (const auto& part : std::vector(other.parts_))
        AddContextPart(part);
}

void ClaimResultContext::PerformVisualClaim(const Ref<Transform>& sourceRoot) {
    PlayOnce([&](AClaimResultContextPart& part) { part.PerformVisualClaim(sourceRoot); });
}

void ClaimResultContext::PerformVisualClaim(Vector3 sourceScreenPosition) {
    PlayOnce([&](AClaimResultContextPart& part) { part.PerformVisualClaim(sourceScreenPosition); });
}

void ClaimResultContext::PlayOnce(FunctionRef<void(AClaimResultContextPart&)> play) {
    if (AlreadyVisuallyClaimed)
        return Debug::LogError("Attempt to perform visual claim on already visually claimed context!");
    // Also a copy, so a part may add others while it plays.
    for (const auto& part : std::vector(parts_))
        play(*part);
    AlreadyVisuallyClaimed = true;
}

} // namespace Qorv
