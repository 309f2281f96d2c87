#pragma once
// The base of a component that exists once and survives scene changes: `class Mixer : public Singleton<Mixer>`.
// A newer one replaces an older one. Once one is destroyed, other than by DestroyTemporarily, the application counts as
// quitting, and none is made again.

#include "engine/Engine.h"

namespace Qorv {

class ABaseSingleton : public Component {
public:
    void DestroyTemporarily();

protected:
    // What there is to know about one class of singleton.
    struct Record {
        const std::type_info& type;
        Ref<ABaseSingleton> instance;
        bool applicationIsQuitting = false;
    };

    explicit ABaseSingleton(Record& record) : record_(record) {}

    void OnCreate() override;
    void OnDestroy() override;
    virtual void Initialize() {}

    // Warns if it is too late.
    static bool MayProvideInstance(const Record& record);
    static Ref<SceneObject> CreateHome(const Record& record);
    void BecomeTheFoundInstance(std::size_t foundCount);

private:
    void BecomeTheInstance();

    Record& record_;
    bool temporaryDestroy_ = false;
};

template <class T> class Singleton : public ABaseSingleton {
public:
    // None until one has been created.
    static Ref<T> Instance() { return recordOfT_.instance.template As<T>(); }

    // Finds one, or makes one.
    static Ref<T> GetInstance() {
        if (!MayProvideInstance(recordOfT_)) return nullptr;
        if (Instance()) return Instance();
        const std::vector<Ref<T>> found = Scene::FindAllComponents<T>();
        if (found.empty()) return CreateHome(recordOfT_)->template AddComponent<T>();
        found.front()->BecomeTheFoundInstance(found.size());
        return found.front();
    }

protected:
    Singleton() : ABaseSingleton(recordOfT_) {}

private:
    static inline Record recordOfT_{typeid(T)};
};

} // namespace Qorv
