#pragma once
// What the gates of one age look like. Both teams use the same template; the enemy's is mirrored.

#include "engine/Engine.h"

namespace Entities {

class BaseDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<BaseDefinition>& type);

    const Ref<SceneObject>& GraphicTembrel() const { return GraphicTembrel_; }

private:
    Ref<SceneObject> GraphicTembrel_;
};

} // namespace Entities
