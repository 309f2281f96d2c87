#pragma once
// The kinds of load item: a template that is instantiated, which is how services come into being, and a single
// loadable that is stored in the item itself.

#include "engine/assets/AssetReference.h"
#include "framework/core/services/ILoadable.h"
#include "framework/loader/ALoadItemDefinition.h"

namespace Qorv {

// Creates its object in the active scene and loads all its loadable components at once. The object stays.
class ATembrelLoadItemDefinition : public ALoadItemDefinition {
public:
    std::vector<Ref<Object>> GetContent() const override;

protected:
    Task<> LoadContent(Action<float> progress) override;
    virtual Task<Ref<SceneObject>> CreateInstance() = 0;
    virtual Ref<SceneObject> LoadTembrel() const = 0;
};

// Its template is read together with the load setup, before the first frame.
class TembrelLoadItemDefinition : public ATembrelLoadItemDefinition {
public:
    static void Describe(TypeBuilder<TembrelLoadItemDefinition>& type);

    const Ref<SceneObject>& Tembrel() const { return Tembrel_; }
    bool IsValid() const override { return bool(Tembrel_); }

protected:
    Task<Ref<SceneObject>> CreateInstance() override;
    Ref<SceneObject> LoadTembrel() const override { return Tembrel_; }

private:
    Ref<SceneObject> Tembrel_;
};

// Its template is read when its turn comes, behind the loading screen, which takes a frame.
class TembrelReferenceLoadItemDefinition : public ATembrelLoadItemDefinition {
public:
    static void Describe(TypeBuilder<TembrelReferenceLoadItemDefinition>& type);

    const AssetReference& TembrelReference() const { return TembrelReference_; }
    bool IsReferenceValid() const { return TembrelReference_.HasID(); }
    bool IsValid() const override { return IsReferenceValid(); }

protected:
    Task<Ref<SceneObject>> CreateInstance() override { return TembrelReference_.InstantiateAsync(); }
    Ref<SceneObject> LoadTembrel() const override { return TembrelReference_.Load<SceneObject>(); }

private:
    AssetReference TembrelReference_;
};

class SerializedLoadItemDefinition : public ALoadItemDefinition {
public:
    static void Describe(TypeBuilder<SerializedLoadItemDefinition>& type);

    bool IsValid() const override { return bool(Target_); }
    std::vector<Ref<Object>> GetContent() const override { return {Target_.AsObject()}; }

protected:
    Task<> LoadContent(Action<float> progress) override { return Target_->Load(progress); }

private:
    Ref<ILoadable> Target_;
};

} // namespace Qorv
