/*
 * Expands the asset's pairs of layer sets into two matrices and hands them to Physics as a whole,
 * so that nothing of the earlier rules remains.
 */
#include "engine/physics/PhysicsLayers.h"

#include "engine/physics/Physics.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

LayerMatrix MatrixOf(const std::vector<PhysicsLayers::Meeting>& meetings) {
    LayerMatrix matrix;
    for (const auto& [first, second] : meetings)
        for (int a = 0; a < LayerMatrix::LayerCount; ++a)
            for (int b = 0; b < LayerMatrix::LayerCount; ++b)
                if (first.Contains(a) && second.Contains(b)) matrix.Join(a, b);
    return matrix;
}

} // namespace

void PhysicsLayers::Meeting::Describe(TypeBuilder<Meeting>& type) {
    type.Field("between", &Meeting::first);
    type.Field("and", &Meeting::second);
}

REGISTER_TYPE(PhysicsLayers);

void PhysicsLayers::Describe(TypeBuilder<PhysicsLayers>& type) {
    type.Base<DataAsset>();
    type.Field("notices", &PhysicsLayers::notices_);
    type.Field("pushes", &PhysicsLayers::pushes_);
}

void PhysicsLayers::OnEnable() {
    Physics::Rules({MatrixOf(notices_), MatrixOf(pushes_)});
}

void PhysicsLayers::OnDisable() {
    // Empty braces bring back the defaults of LayerRules, not empty matrices.
    Physics::Rules({});
}

} // namespace Engine
