#pragma once
// Fades everything on and below its object together, and keeps it from being used or hit.

#include "engine/scene/Component.h"

namespace Engine {

class CanvasGroup final : public Component {
public:
    static void Describe(TypeBuilder<CanvasGroup>& type);

    // False if a group on the object or above it is not interactable.
    static bool AllowsInteraction(const SceneObject& object);

    float Alpha() const { return alpha_; }
    void Alpha(float alpha);
    bool Interactable() const { return interactable_; }
    void Interactable(bool interactable);
    // When false, a pointer reaches what lies behind.
    bool BlocksRaycasts() const { return blocksRaycasts_; }
    void BlocksRaycasts(bool blocks) { blocksRaycasts_ = blocks; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    static void TellTree(Transform& transform);

    float alpha_ = 1;
    bool interactable_ = true;
    bool blocksRaycasts_ = true;
};

} // namespace Engine
