#pragma once
// A photo booth far from the scene: it takes an object over, renders it into a sprite and destroys it.

#include "engine/Engine.h"

namespace Engine {
class Camera;
class Sprite;
} // namespace Engine

namespace Entities {

class PreviewItemRenderer : public Component {
public:
    static void Describe(TypeBuilder<PreviewItemRenderer>& type);

    // The picture comes at the end of the frame, when the object has started and taken its pose.
    Ref<IPromise<Ref<Sprite>>> CreateSprite(SceneObject& instance);
    // Of what stands in the booth now.
    Ref<Sprite> CreateSprite();

private:
    Routine Deliver(Ref<IPromise<Ref<Sprite>>> promise);
    void FrameContent();

    Ref<Transform> ParentTransform_;
    Ref<Camera> Camera_;
    Vector2Int TextureSize_{256, 256};
};

} // namespace Entities
