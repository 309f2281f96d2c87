#pragma once
// The bases of components that are services. They differ in when the service enters the game manager's table under the
// key T; all leave it when they are destroyed.
//
//   AService<T>                  when its object is created
//   AServiceManager<T>           the same, with settings for whether to register and how to survive scene changes
//   ALoadableServiceManager<T>   when the start-up loader has run its LoadRoutine
//
// T is the service's own class, or an interface that it inherits besides:
//   class RateAppManager : public AServiceManager<IRateAppManager>, public virtual IRateAppManager
// A subclass that overrides OnCreate or OnDestroy calls the base.

#include "framework/core/game/AGame.h"
#include "framework/core/services/ILoadable.h"

namespace Qorv {

class ABaseService : public Component, public virtual IService {
public:
    static void Describe(TypeBuilder<ABaseService>& type);

    // The first, if it has several.
    virtual const std::type_info& ServiceKey() const { return typeid(*this); }

protected:
    void OnDestroy() override { UnregisterService(); }

    // A service with several keys overrides these two and calls the two below once for each key.
    virtual void RegisterService() = 0;
    virtual void UnregisterService() = 0;

    template <class T> void RegisterServiceAs() {
        if (const Ref<T> self = Ref(this).As<T>()) return AGame::RegisterService<T>(self);
        LogWrongKey("registered", typeid(T));
    }
    template <class T> void UnregisterServiceAs() {
        if (const Ref<T> self = Ref(this).As<T>())
            AGame::UnregisterService<T>(self);
        else
            LogWrongKey("unregistered", typeid(T));
    }

private:
    void LogWrongKey(std::string_view action, const std::type_info& key) const;
};

class ABaseServiceManager : public ABaseService {
public:
    enum class DestroyProtectionType { None, MoveUnderGlobalManager, DontDestroyOnLoad };

    static void Describe(TypeBuilder<ABaseServiceManager>& type);

protected:
    virtual void OnLoaded();
    void ApplyDestroyProtectionType();

    bool RegInGlobalManager_ = true;
    DestroyProtectionType DestroyProtectionType_ = DestroyProtectionType::None;
};

class ABaseLoadableServiceManager : public ABaseServiceManager,
                                    public virtual ILoadable,
                                    public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<ABaseLoadableServiceManager>& type);

    Task<> Load(Action<float> progress) final;
    TypeSet GetDependencies() const final;

protected:
    virtual Task<> LoadRoutine(Action<float> progress) = 0;
    // The keys of the services that the load needs: `dependencies.Add<ITimerManager, IAds>();`
    virtual void PopulateDependencies(TypeSet& dependencies) const {}
    // True for a manager that calls OnLoaded itself, when it is ready.
    virtual bool OnLoadedCalledManually() const { return false; }
};

template <class T, class Base> class WithServiceKey : public Base {
public:
    const std::type_info& ServiceKey() const override { return typeid(T); }

protected:
    void RegisterService() override { this->template RegisterServiceAs<T>(); }
    void UnregisterService() override { this->template UnregisterServiceAs<T>(); }
};

template <class T> class AService : public WithServiceKey<T, ABaseService> {
protected:
    void OnCreate() override { this->RegisterService(); }
};

template <class T> class AServiceManager : public WithServiceKey<T, ABaseServiceManager> {
protected:
    void OnCreate() override {
        this->ApplyDestroyProtectionType();
        this->OnLoaded();
    }
};

template <class T> class ALoadableServiceManager : public WithServiceKey<T, ABaseLoadableServiceManager> {};

} // namespace Qorv
