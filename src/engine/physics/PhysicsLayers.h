#pragma once
// Says which layers notice and which push each other. It is in force for as long as it is loaded; without one, all
// layers notice each other and each pushes itself.

#include "engine/assets/DataAsset.h"
#include "engine/scene/LayerMask.h"

#include <vector>

namespace Engine {

class PhysicsLayers : public DataAsset {
public:
    // Each layer of one set meets each of the other.
    struct Meeting {
        static void Describe(TypeBuilder<Meeting>& type);

        LayerMask first, second;
    };

    static void Describe(TypeBuilder<PhysicsLayers>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Meeting> notices_;
    std::vector<Meeting> pushes_;
};

} // namespace Engine
