/*
 * Measures a frame with many empty hooks, the allocations of an idle frame, the making and
 * destroying of a template's copy, and a signal call. The benches that create engine objects shut
 * the engine down when they end; the signal bench needs only local ones.
 */
#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/app/Frame.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/LifeCycle.h"

namespace Engine {
namespace {

constexpr double FrameTime = 1.0 / 60;

struct Idler : Component {
    void OnFrame() override {}
    void Hear(int value) { Bench::Keep(value); }
};

struct Follower : Component {
    static void Describe(TypeBuilder<Follower>& type) {
        type.Base<Component>();
        type.Field("leader", &Follower::leader);
        type.Field("speed", &Follower::speed);
    }

    Ref<Transform> leader;
    float speed = 1;
};
// Lets the template's "$type" find the class by name. Idler does without, as it is added by its
// C++ class.
REGISTER_TYPE(Follower);

BENCH(Frame) {
    for (int index = 0; index < 10'000; ++index)
        SceneObject::Create("Idler")->AddComponent<Idler>();
    Bench::ReportTime("frame with 10,000 empty frame hooks", [] { RunFrame(FrameTime); });
    // Measured after the timing, so the work of the first frames is already over.
    Bench::ReportAllocations("idle frame", [] { RunFrame(FrameTime); });
    ShutDownEngine();
}

// Each of its ten objects has a component with values and a reference into the template.
BENCH(Template) {
    const std::string parts = R"("components": [{"$type": "Follower", "leader": "#", "speed": 2}])";
    const std::string limb = Format(R"({{{0}, "children": [{{{0}}}, {{{0}}}]}})", parts);
    // Doubled braces stand for single ones in the result. The root has three limbs with two
    // children each: 1 + 3 * (1 + 2) = 10 objects.
    Assets::Define("bench/tree", Format(R"({{{0}, "children": [{1}, {1}, {1}]}})", parts, limb));
    const Ref<SceneObject> original = Assets::Load<SceneObject>("bench/tree");
    Bench::ReportTime("instantiating and destroying a template of 10 objects", [&] {
        DestroyNow(Instantiate(original));
        LifeCycle::RunStartHooks();
        Graveyard::FreeUnpinned();
    });
    ShutDownEngine();
}

BENCH(Signal) {
    // Declared before the signal and so destroyed after it, since the signal's listener is bound
    // to its address.
    Idler listener;
    Signal<int> signal;
    signal.AddListener(Bind<&Idler::Hear>(&listener));
    Bench::ReportTime("signal call to one listener", [&] { signal.Dispatch(1); });
}

} // namespace
} // namespace Engine
