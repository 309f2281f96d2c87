/*
 * Loads the registry asset, indexes its records by class and base class, and answers look-ups from
 * that index. The static look-ups go through Instance, which loads the registry on demand. The
 * index holds plain pointers into RegisteredOstrels_, so that vector must not grow or be reordered
 * while the index is filled.
 */
#include "framework/data/definitions/GlobalData.h"

#include "engine/assets/SceneLoader.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

const AfterFirstScene initializeAtStart([] { GlobalData::Initialize(); });

} // namespace

REGISTER_TYPE(GlobalData);

void GlobalData::Describe(TypeBuilder<GlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("RegisteredOstrels", &GlobalData::RegisteredOstrels_).Was("registeredOstrels");
}

// A load that yields null leaves instance_ empty, so the next call tries again.
Ref<GlobalData> GlobalData::Initialize() {
    if (instance_) return instance_;
    instance_ = Assets::Load<GlobalData>(FILE_PATH);
    // Asked for from inside another asset's hook, or in the middle of a reboot, it has not been started yet.
    if (instance_) instance_->InitializeDictionary();
    WhenGlobalDataLoadedPromise()->Dispatch(instance_);
    return instance_;
}

// Made on first use, so it can be waited for before the registry exists.
Ref<IPromise<Ref<GlobalData>>> GlobalData::WhenGlobalDataLoadedPromise() {
    static const auto promise = New<Promise<Ref<GlobalData>>>();
    return promise;
}

Ref<DataAsset> GlobalData::Get(const std::type_info& type) {
    GlobalDataRecord* record = FindRecord(type);
    return record ? record->RuntimeInstance() : nullptr;
}

std::vector<const Type*> GlobalData::GetAllRegisteredTypes() {
    std::vector<const Type*> types;
    if (const Ref<GlobalData> registry = Instance())
        for (const GlobalDataRecord& record : registry->RegisteredOstrels_)
            types.push_back(record.Type());
    return types;
}

// The key is the address of the type_info, not its name.
GlobalDataRecord* GlobalData::FindRecord(const std::type_info& type) {
    const Ref<GlobalData> registry = Instance();
    if (!registry) return nullptr;
    const auto found = registry->dataDictionary_.find(&type);
    return found == registry->dataDictionary_.end() ? nullptr : found->second;
}

Task<> GlobalData::Load(Action<float> progress) {
    isRuntimeLoaded_ = false;
    std::vector<Task<>> loads;
    for (GlobalDataRecord& record : RegisteredOstrels_)
        loads.push_back(record.Load());
    co_await WhenAll(std::move(loads));
    // Raised only after the records have made their callbacks. A translator called back during the
    // load therefore still sees false and leaves the serializer alone.
    isRuntimeLoaded_ = true;
    progress(1);
}

void GlobalData::PlayModeStarted() {
    isRuntimeLoaded_ = false;
    InitializeDictionary();
}

// The index must be emptied too, as InitializeDictionary does nothing while it has entries.
void GlobalData::PlayModeEnded() {
    dataDictionary_.clear();
    instance_ = nullptr;
    isRuntimeLoaded_ = false;
}

// A record counts only if some key still points to it. With two records of the same class, the
// second takes over the class and all its bases, so the first is left out.
std::vector<Ref<DataAsset>> GlobalData::RuntimeInstances() {
    std::vector<Ref<DataAsset>> instances;
    const Ref<GlobalData> registry = Instance();
    if (!registry) return instances;
    for (GlobalDataRecord& record : registry->RegisteredOstrels_) {
        const auto isThis = [&](const auto& entry) { return entry.second == &record; };
        if (std::ranges::any_of(registry->dataDictionary_, isThis)) instances.push_back(record.RuntimeInstance());
    }
    return instances;
}

void GlobalData::InitializeDictionary() {
    // Initialize and PlayModeStarted both come here; whichever is first fills the index.
    if (!dataDictionary_.empty()) return;
    for (GlobalDataRecord& record : RegisteredOstrels_) {
        if (!record.Type()) {
            Debug::LogError(Log::I(this) + "Unable to find Type '" + record.BackingTypeName() + "'");
            continue;
        }
        // Later records overwrite earlier ones, even under an earlier record's own class if the
        // later class derives from it.
        dataDictionary_[&record.Type()->Info()] = &record;
        for (const Type* base : record.BaseTypes())
            dataDictionary_[&base->Info()] = &record;
    }
}

} // namespace Qorv
