#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/app/Frame.h"

namespace Engine {
namespace {

constexpr double FrameTime = 1.0 / 60;

struct Idler : Component {
    void OnFrame() override {}
    void Hear(int value) { Bench::Keep(value); }
};

BENCH(Frame) {
    for (int index = 0; index < 10'000; ++index)
        SceneObject::Create("Idler")->AddComponent<Idler>();
    Bench::ReportTime("frame with 10,000 empty frame hooks", [] { RunFrame(FrameTime); });
    Bench::ReportAllocations("idle frame", [] { RunFrame(FrameTime); });
    ShutDownEngine();
}

BENCH(Template) {
    Assets::Define("bench/tree", R"({"children": [
        {"children": [{}, {}]}, {"children": [{}, {}]}, {"children": [{}, {}]}]})");
    const Ref<SceneObject> original = Assets::Load<SceneObject>("bench/tree");
    Bench::ReportTime("instantiating and destroying a template of 10 objects", [&] {
        DestroyNow(Instantiate(original));
        Graveyard::FreeUnpinned();
    });
    ShutDownEngine();
}

BENCH(Signal) {
    Idler listener;
    Signal<int> signal;
    signal.AddListener(Bind<&Idler::Hear>(&listener));
    Bench::ReportTime("signal call to one listener", [&] { signal.Dispatch(1); });
}

} // namespace
} // namespace Engine
