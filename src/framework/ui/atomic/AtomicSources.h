#pragma once
// The aspects that a data object, such as the definition of an item, can offer to atomic displays: one interface each.

#include "engine/Engine.h"

namespace Qorv {

class ColorVisualPreset;
class LocalizedStringVisualPreset;
class SpriteVisualPreset;
class VisualPresetBundle;

class INameTextSource {
public:
    virtual ~INameTextSource() = default;
    // The name that the player reads. It can't be called Name, since that is the file name of every asset.
    virtual std::string NameText() const = 0;
};

class IDescriptionTextSource {
public:
    virtual ~IDescriptionTextSource() = default;
    virtual std::string Description() const = 0;
};

template <class TPreset = void> class IVisualPresetSource;

template <> class IVisualPresetSource<void> {
public:
    virtual ~IVisualPresetSource() = default;
};

template <class TPreset> class IVisualPresetSource : public virtual IVisualPresetSource<> {
public:
    // The tag lets one object be the source of several kinds of preset.
    virtual Ref<TPreset> Preset(std::type_identity<TPreset> kind = {}) const = 0;
};

class ISpritePresetSource : public virtual IVisualPresetSource<SpriteVisualPreset> {
public:
    virtual Ref<SpriteVisualPreset> SpritePreset() const = 0;

private:
    Ref<SpriteVisualPreset> Preset(std::type_identity<SpriteVisualPreset>) const final { return SpritePreset(); }
};

class IColorPresetSource : public virtual IVisualPresetSource<ColorVisualPreset> {
public:
    virtual Ref<ColorVisualPreset> ColorPreset() const = 0;

private:
    Ref<ColorVisualPreset> Preset(std::type_identity<ColorVisualPreset>) const final { return ColorPreset(); }
};

class ILocalizationPresetSource : public virtual IVisualPresetSource<LocalizedStringVisualPreset> {
public:
    virtual Ref<LocalizedStringVisualPreset> LocalizedStringPreset() const = 0;

private:
    Ref<LocalizedStringVisualPreset> Preset(std::type_identity<LocalizedStringVisualPreset>) const final {
        return LocalizedStringPreset();
    }
};

class IVisualPresetBundleSource {
public:
    virtual ~IVisualPresetBundleSource() = default;
    virtual Ref<VisualPresetBundle> GetVisualPresetBundle() const = 0;
};

} // namespace Qorv
