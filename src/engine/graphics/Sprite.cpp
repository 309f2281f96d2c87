/*
 * Holds a picture in one of two states: a drawing without a texture, or a rectangle of a texture.
 * Size, pivot and edges are known from the start, so LocalRect works in both. Whatever needs the
 * texture goes through EnsurePlaced first, where the atlas replaces the drawing by a place, so
 * even a const getter can change the sprite.
 */
#include "engine/graphics/Sprite.h"

#include "engine/assets/AssetSources.h"
#include "engine/device/Files.h"
#include "engine/graphics/SpriteAtlas.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

Ref<DataAsset> ReadDrawing(const std::string& id, const std::filesystem::path& file) {
    return New<Sprite>(SvgPicture::Parse(Files::ReadText(file)));
}

const AssetReader drawings("", ".svg", &ReadDrawing);

} // namespace

REGISTER_TYPE(Sprite);
void Sprite::Describe(TypeBuilder<Sprite>& type) {
    type.Base<DataAsset>();
}

// picture_ must stay declared after the members copied here: members are initialised in the order
// of declaration, and its initialiser moves the picture away.
Sprite::Sprite(SvgPicture picture)
    : size_(picture.size), pivot_(picture.pivot), edges_(picture.edges), pixelsPerUnit_(picture.pixelsPerUnit),
      picture_(std::make_unique<SvgPicture>(std::move(picture))) {}

Sprite::Sprite(Ref<Texture> texture, Rect textureRect, Vector2 pivot, float pixelsPerUnit)
    : size_(textureRect.Size()), pivot_(pivot), pixelsPerUnit_(pixelsPerUnit), texture_(std::move(texture)),
      textureRect_(textureRect) {}

Sprite::Sprite(const Ref<Texture>& wholeTexture, Vector2 pivot, float pixelsPerUnit)
    : Sprite(wholeTexture, wholeTexture->Area().ToRect(), pivot, pixelsPerUnit) {}

Sprite::~Sprite() = default;

// 120 by 240 pixels at 120 per unit, with the pivot at (0.5, 0), give (-0.5, 0, 1, 2).
Rect Sprite::LocalRect() const {
    const Vector2 size = size_ / pixelsPerUnit_;
    return {-Scale(size, pivot_), size};
}

const Ref<Texture>& Sprite::GetTexture() const {
    EnsurePlaced();
    return texture_;
}

Rect Sprite::TextureRect() const {
    EnsurePlaced();
    return textureRect_;
}

// GetTexture has to come first, because it may set the textureRect_ that is read directly below.
Rect Sprite::UvRect() const {
    const Texture* texture = GetTexture().Get();
    if (!texture) return {0, 0, 1, 1};
    const float width = float(texture->Width()), height = float(texture->Height());
    return {textureRect_.x / width, textureRect_.y / height, textureRect_.width / width, textureRect_.height / height};
}

bool Sprite::IsPacked() const {
    EnsurePlaced();
    return packed_;
}

void Sprite::EnsurePlaced() const {
    if (picture_) SpriteAtlas::Instance().Place(const_cast<Sprite&>(*this));
}

} // namespace Engine
