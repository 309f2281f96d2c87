#pragma once
// Authored data that lives apart from any scene: a definition, a setting, a picture, a sound.
// The asset store loads each one once, so assets are compared by identity. They outlive scenes and reboots, and may be
// changed in memory. Assets::Create makes one at run time.

#include "engine/objects/Ref.h"

namespace Engine {

template <class T> class TypeBuilder;

class DataAsset : public Object {
public:
    // The file's path under assets/ without its ending; empty for an asset that has no file.
    const std::string& AssetID() const { return assetID_; }
    // The last part of the ID, until somebody sets another.
    const std::string& Name() const { return name_; }
    void Name(std::string name) { name_ = std::move(name); }
    std::string ToString() const override { return name_ + " (" + TypeName() + ")"; }

    static void Describe(TypeBuilder<DataAsset>& type) {}

protected:
    // Once each, when its fields and those of all assets that came with it are filled. An asset check runs no hooks.
    virtual void OnCreate() {}
    virtual void OnEnable() {}
    // Once each, just before it leaves memory.
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

private:
    friend class AssetStore;

    std::string assetID_;
    std::string name_;
    bool isAwake_ = false;
};

// Runs its last hooks inside the call; references then read as none.
void Destroy(const Ref<DataAsset>& asset);

} // namespace Engine
