/*
 * Fills texture pages with glyph pictures, row by row from left to right, and remembers where each
 * went. PictureOf has a picture made at its first request: Add computes the field, and MakeRoom
 * moves the writing position to a place that fits before the page is written.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/graphics/Texture.h"
#include "engine/text/DistanceField.h"

namespace Engine {
namespace {

constexpr int PageSize = 1024;

} // namespace

GlyphAtlas& GlyphAtlas::Shared() {
    static GlyphAtlas& atlas = *new GlyphAtlas; // Never freed: its pages would go after the graphics device.
    return atlas;
}

const GlyphPicture& GlyphAtlas::PictureOf(const Typeface& face, uint32_t glyph) {
    const auto [entry, isNew] = pictures_.try_emplace({&face, glyph});
    // Empty pictures are kept too, so a glyph without ink is computed once. The key holds the
    // face's address, which must stay that face's own.
    if (isNew) entry->second = Add(face, glyph);
    return entry->second;
}

GlyphPicture GlyphAtlas::Add(const Typeface& face, uint32_t glyph) {
    const DistanceField field(face.Outline(glyph), face.AddedWeight());
    if (field.levels.empty() || std::max(field.width, field.height) > PageSize) return {};
    MakeRoom(field.width, field.height);
    page_->Write({x_, y_, field.width, field.height}, field.levels);

    const Vector2 size(field.width, field.height);
    const Rect area(Vector2(field.left, field.bottom) / DistanceField::TexelsPerEm, size / DistanceField::TexelsPerEm);
    const Rect uv(Vector2(x_, y_) / PageSize, size / PageSize);
    x_ += field.width;
    rowHeight_ = std::max(rowHeight_, field.height);
    return {page_, area, uv};
}

void GlyphAtlas::MakeRoom(int width, int height) {
    // Must come before the check of the height, which needs the y_ of the new row.
    if (x_ + width > PageSize) {
        y_ += rowHeight_;
        x_ = rowHeight_ = 0;
    }
    if (page_ && y_ + height <= PageSize) return;
    // Full pages live on through the pictures that refer to them.
    page_ = New<Texture>(PageSize, PageSize, TextureFormat::Alpha8);
    x_ = y_ = rowHeight_ = 0;
}

} // namespace Engine
