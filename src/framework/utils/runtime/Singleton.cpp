#include "framework/utils/runtime/Singleton.h"

#include "engine/base/Strings.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

constexpr std::string_view NameMark = "(singleton)";

} // namespace

bool ABaseSingleton::MayProvideInstance(const Record& record) {
    if (!record.applicationIsQuitting) return true;
    Debug::LogWarningFormat(
        "[Singleton] Instance '{0}' already destroyed on application quit. Won't create again - returning null.",
        Engine::TypeName(record.type));
    return false;
}

Ref<SceneObject> ABaseSingleton::CreateHome(const Record& record) {
    return SceneObject::Create(Engine::TypeName(record.type));
}

void ABaseSingleton::BecomeTheFoundInstance(std::size_t foundCount) {
    if (foundCount == 1) return BecomeTheInstance();
    record_.instance = this;
    Debug::LogError("[Singleton] Something went really wrong - there should never be more than 1 singleton! Reopening "
                    "the scene might fix it.");
}

void ABaseSingleton::OnCreate() {
    if (record_.instance && record_.instance != this) {
        Debug::LogErrorFormat("[Singleton] An instance of \"{0}\" was already created", Engine::TypeName(record_.type));
        record_.instance->DestroyTemporarily();
    }
    BecomeTheInstance();
    Initialize();
}

void ABaseSingleton::BecomeTheInstance() {
    if (!Strings::Contains(Name(), NameMark)) GetObject().Name(Format("{0} {1}", NameMark, Name()));
    if (!GetTransform().Parent()) Scene::KeepAcrossLoads(GetObject());
    record_.instance = this;
}

void ABaseSingleton::DestroyTemporarily() {
    temporaryDestroy_ = true;
    Destroy(Ref<Component>(this));
}

void ABaseSingleton::OnDestroy() {
    if (!temporaryDestroy_) record_.applicationIsQuitting = true;
}

} // namespace Qorv
