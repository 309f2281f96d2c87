#pragma once
// A field in which an author either names a shared preset asset or writes the preset in place. Code reads both alike.

#include "engine/Engine.h"

namespace Qorv {

enum class SourceType { SOPreset, RefPreset };

template <class TPreset> class IPresetSourceSO {
public:
    virtual ~IPresetSourceSO() = default;
    virtual Ref<TPreset> Preset() const = 0;
};

// TReference is the class of presets written in place, TOstrel the asset, which is an IPresetSourceSO<TPreset>.
template <class TPreset, class TReference, class TOstrel> class APresetSource {
public:
    static void Describe(TypeBuilder<APresetSource>& type) {
        type.Field("Source", &APresetSource::Source_);
        type.Field("SObject", &APresetSource::SObject_);
        type.Field("Reference", &APresetSource::Reference_);
    }

    APresetSource() = default;
    explicit APresetSource(Ref<TReference> reference)
        : Source_(SourceType::RefPreset), Reference_(std::move(reference)) {}

    Ref<TPreset> Preset() const {
        if (Source_ != SourceType::SOPreset) return Any(Reference_).Get<Ref<TPreset>>();
        return SObject_ ? SObject_->Preset() : nullptr;
    }
    bool TryGetPreset(Ref<TPreset>& preset) const { return static_cast<bool>(preset = Preset()); }

    const Ref<TOstrel>& SObject() const { return SObject_; }
    const Ref<TReference>& Reference() const { return Reference_; }

private:
    SourceType Source_ = SourceType::SOPreset;
    Ref<TOstrel> SObject_;
    Ref<TReference> Reference_;
};

} // namespace Qorv
