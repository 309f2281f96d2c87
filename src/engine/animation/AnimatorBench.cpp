/*
 * Reports the time and the allocations of one animation step for 400 copies of a figure with
 * "Moving" set, after a first frame has let them enter their states.
 */
#include "bench/Bench.h"
#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/app/Frame.h"

namespace Engine {

BENCH(Animator) {
    const Ref<Animator> figure = Assets::Load<Animator>("figures/bronze-1");
    for (int count = 0; count < 400; ++count)
        Instantiate(figure)->SetBool("Moving", true);
    RunFrame(1.0 / 60);
    Bench::ReportTime("animating 400 walking figures", &ClipDriver::AdvanceAll);
    Bench::ReportAllocations("animating 400 walking figures", &ClipDriver::AdvanceAll);
    ShutDownEngine();
}

} // namespace Engine
