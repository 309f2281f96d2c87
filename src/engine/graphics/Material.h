#pragma once
// A material is a shader with values for its properties, shared by all that are drawn with it. One renderer can differ
// from the others through a property block of its own, whose values come before the material's.

#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"

#include <map>

namespace Engine {

class Sprite;

class PropertyBlock {
public:
    // What has not been set reads as zero or none.
    float GetFloat(PropertyId id) const { return GetVector(id).x; }
    Vector4 GetVector(PropertyId id) const;
    Color GetColor(PropertyId id) const;
    Ref<Texture> GetTexture(PropertyId id) const;

    void SetFloat(PropertyId id, float value) { SetVector(id, {value, 0, 0, 0}); }
    void SetVector(PropertyId id, Vector4 value);
    void SetColor(PropertyId id, Color value) { SetVector(id, {value.r, value.g, value.b, value.a}); }
    void SetTexture(PropertyId id, Ref<Texture> value);

    const Vector4* Find(PropertyId id) const;
    bool IsEmpty() const { return entries_.empty(); }
    void Clear() { entries_.clear(); }

private:
    struct Entry {
        PropertyId id;
        Vector4 value;
        Ref<Texture> texture;
    };

    Entry& EntryFor(PropertyId id);

    std::vector<Entry> entries_;
};

enum class BlendMode { Normal, Additive };

// A material starts with its shader's initial values. Each also has "_Color", a tint, and "_MainTex", the texture of
// those that bring none of their own.
class Material : public DataAsset, public PropertyBlock {
public:
    static void Describe(TypeBuilder<Material>& type);

    static const PropertyId ColorId;
    static const PropertyId MainTextureId;

    explicit Material(const Shader& shader = Shader::Default());

    const Shader& GetShader() const { return *shader_; }
    void SetShader(const Shader& shader);
    BlendMode Blend() const { return blend_; }
    void Blend(BlendMode value) { blend_ = value; }
    Ref<Texture> MainTexture() const { return GetTexture(MainTextureId); }
    void MainTexture(Ref<Texture> value) { SetTexture(MainTextureId, std::move(value)); }
    // Added to the texture coordinates of all that is drawn with it.
    Vector2 TextureOffset() const { return textureOffset_; }
    void TextureOffset(Vector2 value) { textureOffset_ = value; }

    bool HasProperty(PropertyId id) const { return Find(id) != nullptr; }
    Ref<Material> Copy() const;

private:
    void ApplyAuthored();

    const Shader* shader_;
    BlendMode blend_ = BlendMode::Normal;
    Vector2 textureOffset_;

    // As the asset file gives them.
    std::map<std::string, float> floats_;
    std::map<std::string, Vector4> vectors_;
    std::map<std::string, Color> colors_;
    std::map<std::string, Ref<Sprite>> textures_;
};

} // namespace Engine
