/*
 * Times the synthesis of three clips on the calling thread, with loading them and building their
 * recipes kept out of the measurement.
 */
#include "engine/audio/SoundClip.h"

#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "engine/assets/Assets.h"

namespace Engine {

BENCH(Sound) {
    for (const std::string name : {"club", "victory", "menu-song"}) {
        const SoundRecipe recipe = Assets::Load<SoundClip>("sounds/" + name)->Recipe();
        Bench::ReportTime("synthesis of " + name, [&] { Bench::Keep(Synthesize(recipe)); });
    }
    ShutDownEngine();
}

} // namespace Engine
