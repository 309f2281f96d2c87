#pragma once
// The registry of the assets of which there is only one: settings, definition providers and translators. Each is found
// by its class or by any base of it. Every file under assets/global/ is registered; start-up loads them all through
// Load, and whoever asks before that gets the asset anyway, with a warning.

#include "framework/data/definitions/GlobalDataRecord.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

#include <unordered_map>

namespace Qorv {

class GlobalData : public EnhancedOstrel {
public:
    static constexpr std::string_view FILE_PATH = "GlobalData";

    static Ref<GlobalData> Instance() { return instance_ ? instance_ : Initialize(); }
    static Ref<GlobalData> Initialize();
    // Fulfilled when the registry itself is loaded, which is before its records are.
    static Ref<IPromise<Ref<GlobalData>>> WhenGlobalDataLoadedPromise();
    static bool IsRuntimeLoaded() { return isRuntimeLoaded_; }

    // Of several records with one key, the last counts.
    static Ref<DataAsset> Get(const std::type_info& type);
    template <class T> static Ref<T> Get() { return Get(typeid(T)).As<T>(); }
    // False also for a record whose asset could not be loaded.
    template <class T> static bool TryGet(Ref<T>& data) { return static_cast<bool>(data = Get<T>()); }
    static bool Contains(const std::type_info& type) { return FindRecord(type) != nullptr; }
    template <class T> static bool Contains() { return Contains(typeid(T)); }
    // In the order of the records, each once.
    template <class T> static std::vector<Ref<T>> GetAll();
    static std::vector<const Type*> GetAllRegisteredTypes();
    static GlobalDataRecord* FindRecord(const std::type_info& type);

    const std::vector<GlobalDataRecord>& RegisteredOstrels() const { return RegisteredOstrels_; }
    Task<> Load(Action<float> progress = nullptr);

    static void Describe(TypeBuilder<GlobalData>& type);

protected:
    void PlayModeStarted() override;
    void PlayModeEnded() override;

private:
    static std::vector<Ref<DataAsset>> RuntimeInstances();
    void InitializeDictionary();

    static inline Ref<GlobalData> instance_;
    static inline bool isRuntimeLoaded_ = false;

    std::vector<GlobalDataRecord> RegisteredOstrels_;
    std::unordered_map<const std::type_info*, GlobalDataRecord*> dataDictionary_;
};

// Remembers a look-up once it has succeeded.
template <class T> class GlobalDataCache {
public:
    const Ref<T>& Get() {
        if (!cachedData_) cachedData_ = GlobalData::Get<T>();
        return cachedData_;
    }
    bool TryGet(Ref<T>& result) { return static_cast<bool>(result = Get()); }

private:
    Ref<T> cachedData_;
};

// Gives a registered class `T::Instance()`.
template <class T> class GlobalInstance {
public:
    static Ref<T> Instance() {
        static GlobalDataCache<T> cache;
        return cache.Get();
    }
    static bool HasInstance() { return static_cast<bool>(Instance()); }
};

// The base of a settings asset; T is the class itself.
template <class T> class AGlobalDataObject : public EnhancedOstrel, public GlobalInstance<T> {};
template <class T> class GlobalDataSettings : public AGlobalDataObject<T> {};

template <class T> std::vector<Ref<T>> GlobalData::GetAll() {
    std::vector<Ref<T>> found;
    for (const Ref<DataAsset>& asset : RuntimeInstances())
        if (Ref<T> match = asset.As<T>()) found.push_back(std::move(match));
    return found;
}

} // namespace Qorv
