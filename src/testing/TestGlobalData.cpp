/*
 * Starts the load of GlobalData and runs the world's frames until it is done.
 */
#include "testing/TestGlobalData.h"

#include "engine/json/JsonValue.h"
#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

void LoadGlobalData(TestWorld& world) {
    const Task<> load = GlobalData::Instance()->Load();
    world.RunUntil([&] { return load.IsDone(); });
    load.Result();
}

void LoadGlobalData(TestWorld& world, const std::vector<std::string>& assetIDs) {
    const JsonValue records = JsonValue::Array({assetIDs.begin(), assetIDs.end()});
    // The IDs "a" and "b" give {"$type": "GlobalData", "RegisteredOstrels": ["a", "b"]}. This must
    // be defined before the load begins.
    Assets::Define("GlobalData",
                   JsonValue::Object({{"$type", "GlobalData"}, {"RegisteredOstrels", records}}).ToString());
    LoadGlobalData(world);
}

} // namespace Qorv
