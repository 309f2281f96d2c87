/*
 * Loads remote data in a fixed order and answers look-ups from the holder that the imports fill.
 * LoadRoutine finds the holder, completes the provider list, then awaits each provider and imports
 * its bundle before the next one starts. Later imports overwrite earlier ones, which is why the
 * local overrides come last. Look-ups depend on the holder alone and find nothing until a load has
 * set it.
 */
#include "framework/persistence/remote/RemoteDataManager.h"

#include "engine/reflection/Describe.h"
#include "framework/data/definitions/GlobalDataRuntimeLoader.h"
#include "framework/persistence/remote/ARemoteDataProvider.h"
#include "framework/persistence/remote/RemoteDataHolder.h"

namespace Qorv {
namespace {

Ref<RemoteDataHolder> FindHolder() {
    // The first holder among the parsers is taken, and a further one would not be asked. Without
    // one the result is null, which the look-ups below treat as nothing cached.
    for (const Ref<ADataParser>& parser : DataParserDefinitionsProvider::GetParsers())
        if (const auto holder = parser.As<RemoteDataHolder>()) return holder;
    return nullptr;
}

} // namespace

REGISTER_TYPE(RemoteDataManager);

void RemoteDataManager::Describe(TypeBuilder<RemoteDataManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("LocalOverrides", &RemoteDataManager::LocalOverrides_);
    type.Field("Providers", &RemoteDataManager::Providers_);
}

void RemoteDataManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<GlobalDataRuntimeLoader>();
    // This doesn't rely on RefreshProviders having dropped the null entries, hence the check.
    for (const Ref<ARemoteDataProvider>& provider : Providers_)
        if (provider) provider->PopulateDependencies(dependencies);
}

Task<> RemoteDataManager::LoadRoutine(Action<float> progress) {
    remoteDataHolder_ = FindHolder();
    // Has to come before the loop below, which uses each provider without a null check.
    RefreshProviders();
    JsonSerializer serializer = RemoteDataUtils::CreateTempJsonSerializer();
    for (const Ref<ARemoteDataProvider>& provider : Providers_) {
        co_await provider->LoadRoutine();
        // A provider that didn't load or has no bundle is passed over, and the values imported so
        // far stay as they are.
        if (provider->IsLoaded() && provider->RemoteDataBundle())
            DataParserDefinitionsProvider::ImportDataBundle(serializer, *provider->RemoteDataBundle());
    }
    if (LocalOverrides_) DataParserDefinitionsProvider::ImportDataBundle(serializer, LocalOverrides_->GetDataBundle());
}

void RemoteDataManager::RefreshProviders() {
    std::erase_if(Providers_, [](const Ref<ARemoteDataProvider>& provider) { return !provider; });
    // A provider that is already listed keeps its place and isn't added twice. The place matters,
    // because a later provider's bundle is imported over an earlier one's.
    for (const Ref<ARemoteDataProvider>& provider : GetComponentsInChildren<ARemoteDataProvider>())
        if (std::ranges::count(Providers_, provider) == 0) Providers_.push_back(provider);
}

bool RemoteDataManager::TryGetCachedValue(const std::string& id, JsonValue& value) const {
    value = nullptr;
    return remoteDataHolder_ && remoteDataHolder_->TryGetValue(id, value);
}

RemoteDataValue RemoteDataManager::GetValue(const std::string& id) const {
    JsonValue json;
    return TryGetCachedValue(id, json) ? RemoteDataValue::FromJson(std::move(json)) : RemoteDataValue();
}

OrderedMap<std::string, JsonValue> RemoteDataManager::GetAllCachedValues() const {
    if (!remoteDataHolder_) return {};
    return remoteDataHolder_->GetAllCachedValues();
}

} // namespace Qorv
