/*
 * Measures what a crowded battle costs to draw: the first frame, repeated frames, sorting and
 * batching alone, and a blur. BuildBattle fills the scene once, and the frame measurements share
 * it with one camera. The first frame has to be timed before the others, because its figure
 * includes the painting of the pictures.
 */
#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "engine/app/Window.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Blit.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/rendering/Camera.h"
#include "engine/rendering/DrawQueue.h"
#include "engine/rendering/Rendering.h"
#include "engine/rendering/SortingGroup.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

Transform& AddSprite(const std::string& id, Vector3 position) {
    const Ref<SpriteRenderer> renderer = SceneObject::Create(id)->AddComponent<SpriteRenderer>();
    renderer->SetSprite(Assets::Load<Sprite>(id));
    renderer->GetTransform().Position(position);
    return renderer->GetTransform();
}

// Three layers of background, two bases and a hundred figures of ten pieces.
void BuildBattle() {
    for (const char* layer : {"1-sky", "2-hills", "3-ground"})
        AddSprite(std::string("units/backgrounds/stone-") + layer, {0, -1, 50});
    for (const float x : {-2.2f, 2.2f})
        AddSprite("units/bases/stone", {x, 0, 20});
    for (int index = 0; index < 100; ++index) {
        Transform& figure = SceneObject::Create("Figure")->AddComponent<SortingGroup>()->GetTransform();
        for (const char* piece : {"shadow", "leg-bare", "leg-boot", "torso-pelt", "arm", "head", "face-bold",
                                  "hat-mane", "club", "shield-round"})
            AddSprite(std::string("units/pieces/") + piece, {}).SetParent(&figure);
        // Five rows, of which the lower are nearer to the camera at z -10: figure 7 stands at x
        // -2.15, y -0.2, z -2.
        figure.Position({index * 0.05f - 2.5f, index % 5 * -0.1f, float(-(index % 5))});
    }
}

} // namespace

BENCH(Rendering) {
    const Window window(Window::Kind::Offscreen, Vector2Int(720, 1280), Notch::Without);
    GraphicsDevice device;
    const Ref<Camera> camera = SceneObject::Create("Camera")->AddComponent<Camera>();
    camera->GetTransform().Position({0, 0, -10});
    BuildBattle();

    // Reading a pixel waits until the device has finished.
    const RenderTexture probe(1, 1), small(180, 320);
    // Without this the times would cover little more than handing the work over. A single pixel
    // keeps the reading itself cheap.
    const auto finish = [&](const Texture& picture) { Blit(picture, probe), probe.GetPixel(0, 0); };
    const auto drawFrame = [&] { camera->Render(), finish(Rendering::ScreenTexture()); };
    Bench::ReportSeconds("first battle frame, with its pictures painted", Bench::SecondsOf(drawFrame));
    // 3 layers, 2 bases and 100 * 10 pieces make 1,005 sprites.
    Bench::ReportTime("battle frame of 1,000 sprites, drawn", drawFrame);

    DrawList list;
    // Only fills the list and doesn't hand it to the device.
    const auto buildList = [&] { list.Begin({.viewport = {0, 0, 720, 1280}}), DrawQueue::DrawSeenBy(*camera, list); };
    Bench::ReportTime("battle frame of 1,000 sprites, sorted and batched", buildList);
    // Reads what the timed runs left in the list, so it must follow them.
    Bench::Report("batches in a battle frame", double(list.Batches().size()), "batches");
    Bench::ReportAllocations("sorting and batching a frame", buildList);

    Material blur(*Shader::Find("Blur"));
    // 180 by 320 is a quarter of 720 by 1280 along each side.
    Bench::ReportTime("blur at a quarter of the screen's size", [&] { Blur(small, blur), finish(small); });
    // The window and the device, being locals, still exist here.
    ShutDownEngine();
}

} // namespace Engine
