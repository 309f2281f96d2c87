/*
 * Measures the merger with a container that is nearly full: merging 1,000 ribbons at once, adding
 * single ones, and replacing the first. It also reports how many batches the merged ribbons take
 * to draw. The steps build on each other, since they share one merger and its list of ids.
 */
#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/DrawQueue.h"
#include "framework/render/merging/MeshMerger.h"

namespace Qorv {
namespace {

// A strip of 31 quads, so that 1,000 of them nearly fill a container.
Ref<Mesh> MakeRibbon() {
    // 32 steps with 2 vertices each give 64 vertices, so 1,000 ribbons take 64,000 of the 65,535 a
    // container holds.
    const Ref<Mesh> ribbon = New<Mesh>();
    for (int step = 0; step < 32; ++step) {
        const int first = int(ribbon->vertices.size());
        for (const float y : {-0.1f, 0.1f})
            ribbon->vertices.push_back({.position = {step * 0.1f, y}});
        // Joins the last two vertices to the two new ones. At step 1, first is 2, which gives the
        // triangles 0, 1, 2 and 1, 2, 3.
        if (step > 0)
            ribbon->AddTriangle(first - 2, first - 1, first), ribbon->AddTriangle(first - 1, first, first + 1);
    }
    return ribbon;
}

} // namespace

BENCH(MeshMerger) {
    const Ref<Camera> camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->GetTransform().Position({0, 0, -10});
    const Ref<MeshMerger> merger = SceneObject::Create("Merger")->AddComponent<MeshMerger>();
    const Ref<Material> material = New<Material>();
    const Ref<Mesh> ribbon = MakeRibbon();
    std::vector<MergedMeshID> merged;
    const auto add = [&] {
        merged.push_back(merger->EnqueueMesh(material, ribbon, Matrix4::Translate({0, merged.size() * 0.01f})));
        merger->Apply();
    };
    // One Apply for all of them, unlike add, which applies after each mesh.
    const auto enqueueThousand = [&] {
        for (int index = 0; index < 1000; ++index)
            merged.push_back(merger->EnqueueMesh(material, ribbon, Matrix4::Identity()));
        merger->Apply();
    };
    Bench::ReportSeconds("merging 1,000 meshes", Bench::SecondsOf(enqueueThousand));

    DrawList list;
    list.Begin({.viewport = {0, 0, 720, 1280}});
    DrawQueue::DrawSeenBy(*camera, list);
    Bench::Report("batches of 1,000 merged meshes", double(list.Batches().size()), "batches");

    // The 1,535 vertices left have room for 23 more ribbons, so 20 additions stay in the same
    // container.
    constexpr int FreePlaces = 20;
    Bench::ReportSeconds("adding one to 1,000 merged meshes", Bench::SecondsOf(add, FreePlaces) / FreePlaces);
    // Taking out the first is the costliest place, as all that follow it must move down. The count
    // stays the same, so this can be repeated.
    const auto replaceFirst = [&] {
        merger->EnqueueMeshRemoval(merged.front());
        merged.erase(merged.begin());
        add();
    };
    Bench::ReportTime("replacing the first of 1,000 merged meshes", replaceFirst);
    ShutDownEngine();
}

} // namespace Qorv
