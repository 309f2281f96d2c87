#pragma once
// The scene object that shows a merged mesh, with a mesh filter and a mesh renderer.

#include "engine/rendering/MeshRenderer.h"

#include <functional>

namespace Qorv {

using namespace Engine;

// Makes the container for meshes of one material under a parent.
using MeshContainerFactory = std::function<Ref<MeshFilter>(Transform& parent, const Ref<Material>& material)>;

// A plain one, which starts with an empty mesh.
Ref<MeshFilter> CreateMeshContainer(Transform& parent, const Ref<Material>& material);

} // namespace Qorv
