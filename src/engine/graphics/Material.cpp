/*
 * Keeps property values in a short list that is searched by id, and builds materials on top of it.
 * A material fills the list with its shader's initial values, and values from an asset file
 * replace them after loading.
 */
#include "engine/graphics/Material.h"

#include "engine/base/Exceptions.h"
#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"

namespace Engine {

Vector4 PropertyBlock::GetVector(PropertyId id) const {
    const Vector4* value = Find(id);
    return value ? *value : Vector4::Zero();
}

Color PropertyBlock::GetColor(PropertyId id) const {
    const Vector4 value = GetVector(id);
    return {value.x, value.y, value.z, value.w};
}

Ref<Texture> PropertyBlock::GetTexture(PropertyId id) const {
    for (const Entry& entry : entries_) {
        if (entry.id == id) return entry.texture;
    }
    return nullptr;
}

// An entry has room for both a vector and a texture; setting one leaves the other as it was.
void PropertyBlock::SetVector(PropertyId id, Vector4 value) {
    EntryFor(id).value = value;
}

void PropertyBlock::SetTexture(PropertyId id, Ref<Texture> value) {
    EntryFor(id).texture = std::move(value);
}

// An entry made for a texture is found too, even if that texture is none; HasProperty relies on
// this. The pointer holds only until an entry is added or the block is cleared.
const Vector4* PropertyBlock::Find(PropertyId id) const {
    for (const Entry& entry : entries_) {
        if (entry.id == id) return &entry.value;
    }
    return nullptr;
}

PropertyBlock::Entry& PropertyBlock::EntryFor(PropertyId id) {
    for (Entry& entry : entries_) {
        if (entry.id == id) return entry;
    }
    return entries_.emplace_back(Entry{id});
}

const PropertyId Material::ColorId = "_Color";
const PropertyId Material::MainTextureId = "_MainTex";

REGISTER_ENUM(BlendMode, Normal, Additive);

REGISTER_TYPE(Material);
void Material::Describe(TypeBuilder<Material>& type) {
    type.Base<DataAsset>();
    type.Property(
        "shader", [](const Material& material) { return material.shader_->Name(); },
        [](Material& material, const std::string& name) {
            const Shader* shader = Shader::Find(name);
            if (!shader) throw KeyNotFoundException("There is no shader \"" + name + "\".");
            material.SetShader(*shader);
        });
    type.Field("blend", &Material::blend_);
    type.Field("textureOffset", &Material::textureOffset_);
    type.Field("floats", &Material::floats_);
    type.Field("vectors", &Material::vectors_);
    type.Field("colors", &Material::colors_);
    type.Field("textures", &Material::textures_);
    type.AfterLoad<&Material::ApplyAuthored>();
}

// Runs after loading and overwrites what the constructor and SetShader put in. A name given in
// several maps ends with the last one applied, so a colour beats a vector, and a vector a float.
void Material::ApplyAuthored() {
    for (const auto& [name, value] : floats_)
        SetFloat(name, value);
    for (const auto& [name, value] : vectors_)
        SetVector(name, value);
    for (const auto& [name, value] : colors_)
        SetColor(name, value);
    for (const auto& [name, sprite] : textures_)
        SetTexture(name, sprite ? sprite->GetTexture() : nullptr);
}

Material::Material(const Shader& shader) {
    SetColor(ColorId, Color::White());
    MainTexture(nullptr);
    SetShader(shader);
}

// Adds only what is missing, so a value set under one shader survives a change to another: "_Grey"
// at 1 stays 1. Only the address is kept, so the shader must outlive the material.
void Material::SetShader(const Shader& shader) {
    shader_ = &shader;
    for (const ShaderProperty& property : shader.Properties()) {
        if (!HasProperty(property.id)) SetVector(property.id, property.initial);
    }
    if (const auto& texture = shader.SecondTexture(); texture && !HasProperty(*texture)) SetTexture(*texture, nullptr);
}

Ref<Material> Material::Copy() const {
    const Ref<Material> copy = New<Material>(*shader_);
    // Replaces all the entries that the constructor has just made. The copy's authored maps stay
    // empty, as the entries hold what ApplyAuthored took from them. Textures are shared, not
    // copied.
    static_cast<PropertyBlock&>(*copy) = *this;
    copy->blend_ = blend_;
    copy->textureOffset_ = textureOffset_;
    return copy;
}

} // namespace Engine
