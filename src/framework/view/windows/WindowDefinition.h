#pragma once
// What a window is opened from: its template, and whether an instance is kept for the next time.

#include "engine/assets/AssetReference.h"
#include "framework/data/definitions/ADefinitionsProvider.h"

namespace Qorv {

enum class WindowPreloadSetting {
    Preload,        // Loaded at start-up, and kept.
    LoadAndStore,   // Loaded at its first opening, and kept.
    LoadAndDestroy, // Loaded at each opening.
};

// How a closed window is put away.
enum class WindowHidingBehaviour { Hide, Deactivate };

class WindowDefinition : public DataAsset, public virtual IUniqueDefinition {
public:
    static void Describe(TypeBuilder<WindowDefinition>& type);

    const std::string& UniqueID() const override { return ID_; }
    const std::string& ID() const { return ID_; }
    void ID(std::string id) { ID_ = std::move(id); }
    const AssetReference& TembrelReference() const { return TembrelReference_; }
    void TembrelReference(AssetReference reference) { TembrelReference_ = std::move(reference); }
    WindowPreloadSetting PreloadSetting() const { return PreloadSetting_; }
    WindowHidingBehaviour PoolingBehaviour() const { return PoolingBehaviour_; }

private:
    std::string ID_;
    AssetReference TembrelReference_;
    WindowPreloadSetting PreloadSetting_ = WindowPreloadSetting::LoadAndDestroy;
    WindowHidingBehaviour PoolingBehaviour_ = WindowHidingBehaviour::Hide;
};

class WindowDefinitionsProvider : public ADefinitionsProvider<WindowDefinition, WindowDefinitionsProvider> {};

} // namespace Qorv
