#include "engine/graphics/SpriteAtlas.h"

#include "engine/async/Futures.h"
#include "engine/base/Logger.h"
#include "engine/device/Screen.h"

#include <algorithm>
#include <atomic>
#include <thread>

namespace Engine {
namespace {

constexpr Vector2 ReferenceScreen{720, 1280};
constexpr int LargestTextureSide = 4096;
constexpr int LargestPackedPixels = 1024; // However large the screen, this fits into any new page.

// In pixels of the reference screen. Pages are narrow, because most shelves stay part empty. The first takes what the
// game starts with; later ones are made in the middle of play, where a large one would make the frame stumble.
constexpr Vector2 FirstPageSize{1024, 2048};
constexpr Vector2 LaterPageSize{1024, 512};

// In reference pixels.
constexpr float LargestPackedSide = 200;
constexpr float LargestOversampledSide = 400;

// Small pictures are turned, enlarged and set between pixels. With this to spare they stay sharp.
constexpr float Oversampling = 1.5f;

// Even the smallest mipmap keeps one pixel of a picture's own border around it.
constexpr int Margin = Texture::MipmapBlock;

// Never below 1, because a small window may be enlarged.
float ScreenScale() {
    return std::max(1.0f, std::min(Screen::Width() / ReferenceScreen.x, Screen::Height() / ReferenceScreen.y));
}

PixelRect PixelsFor(Vector2 size, float scale, int largestSide) {
    scale = std::min(scale, float(largestSide - 1) / std::max(size.x, size.y));
    return {0, 0, Numbers::CeilToInt(size.x * scale), Numbers::CeilToInt(size.y * scale)};
}

// Its shelves are filled from below, and at the start of the game most of it is still empty.
struct AtlasPage : Texture {
    explicit AtlasPage(const PixelRect& area) : Texture(area.width, area.height) { Filter(TextureFilter::Mipmapped); }
    PixelRect UsedArea() const override { return {0, 0, Width(), usedHeight}; }

    int usedHeight = 0;
};

Ref<AtlasPage> NewPage(Vector2 size) {
    return New<AtlasPage>(PixelsFor(size, ScreenScale(), LargestTextureSide).GrownToMultiplesOf(Texture::MipmapBlock));
}

Ref<Texture> TextureWithMipmaps(const PixelRect& cell) {
    const Ref<Texture> texture = New<Texture>(cell.width, cell.height);
    texture->Filter(TextureFilter::Mipmapped);
    return texture;
}

} // namespace

SpriteAtlas& SpriteAtlas::Instance() {
    static SpriteAtlas atlas;
    return atlas;
}

void SpriteAtlas::Place(Sprite& sprite) {
    DropUnwanted();
    const bool isBegun = ahead_ && ahead_->sprite == &sprite;
    Job job = isBegun ? *std::exchange(ahead_, std::nullopt) : JobFor(sprite);
    Settle(sprite, job);
    waiting_.push_back(std::move(job));
}

SpriteAtlas::Job SpriteAtlas::JobFor(Sprite& sprite) {
    // The job takes the drawing over. What is left to the sprite only tells that it has no place yet.
    Job job{.sprite = &sprite, .picture = std::make_shared<const SvgPicture>(std::move(*sprite.picture_))};
    const Vector2 size = sprite.size_ * job.picture->zoom;
    const float side = std::max(size.x, size.y);
    if (job.picture->ownTexture || job.picture->zoom < 1 || side > LargestOversampledSide) {
        job.cell = job.area = PixelsFor(size, ScreenScale(), LargestTextureSide);
        return job;
    }
    sprite.packed_ = side <= LargestPackedSide;
    const int room = sprite.packed_ ? LargestPackedPixels : LargestTextureSide;
    job.area = PixelsFor(size, ScreenScale() * Oversampling, room - 2 * Margin);
    const PixelRect padded{0, 0, job.area.width + 2 * Margin, job.area.height + 2 * Margin};
    job.cell = padded.GrownToMultiplesOf(Texture::MipmapBlock);
    return job;
}

void SpriteAtlas::Settle(Sprite& sprite, Job& job) {
    if (job.cell == job.area) {
        sprite.texture_ = New<Texture>(job.area.width, job.area.height);
        sprite.texture_->Wrap(job.picture->ownTexture.value_or(TextureWrap::Clamp));
    } else {
        sprite.texture_ = sprite.packed_ ? Pack(job.cell) : TextureWithMipmaps(job.cell);
        job.area.x = job.cell.x + Margin;
        job.area.y = job.cell.y + Margin;
    }
    sprite.textureRect_ = job.area.ToRect();
    sprite.picture_ = nullptr;
}

void SpriteAtlas::DropUnwanted() {
    std::erase_if(shelves_, [](const Shelf& shelf) { return !shelf.page; });
    std::erase_if(waiting_, [](const Job& job) { return !job.sprite; });
}

Ref<Texture> SpriteAtlas::Pack(PixelRect& cell) {
    const auto suitable = std::ranges::find_if(shelves_, [&](const Shelf& shelf) {
        const bool wastesLittle = shelf.free.height <= cell.height * 3 / 2;
        return cell.width <= shelf.free.width && cell.height <= shelf.free.height && wastesLittle;
    });
    const std::size_t index = suitable - shelves_.begin();
    const Ref<Texture> page = index < shelves_.size() ? suitable->page.Lock() : AddShelf(cell.height);

    PixelRect& free = shelves_[index].free;
    cell.x = free.x;
    cell.y = free.y;
    free.x += cell.width;
    free.width -= cell.width;
    return page;
}

Ref<Texture> SpriteAtlas::AddShelf(int height) {
    Ref<AtlasPage> page = shelves_.empty() ? nullptr : shelves_.back().page.Lock().As<AtlasPage>();
    if (!page || page->usedHeight + height > page->Height()) page = NewPage(page ? LaterPageSize : FirstPageSize);
    shelves_.push_back({page, {0, page->usedHeight, page->Width(), height}});
    page->usedHeight += height;
    return page;
}

void SpriteAtlas::PaintWaiting(FunctionRef<void()> meanwhile) {
    DropUnwanted();
    if (waiting_.empty()) return;

    // The largest first, so that no painter begins one when the others are done.
    std::ranges::sort(waiting_, std::greater(), [](const Job& job) { return job.area.width * job.area.height; });
    std::atomic<std::size_t> next = 0;
    const auto paint = [&] {
        for (std::size_t index = next++; index < waiting_.size(); index = next++)
            Complete(waiting_[index]);
    };
    std::vector<std::jthread> painters;
    while (painters.size() < waiting_.size() && painters.size() + 1 < std::thread::hardware_concurrency())
        painters.emplace_back(paint);
    meanwhile();
    paint();
    painters.clear();

    for (Job& job : std::exchange(waiting_, {}))
        Finish(job);
}

void SpriteAtlas::Complete(Job& job) {
    job.painting = job.ahead.valid() ? job.ahead.get() : Paint(job.picture, job.area, job.cell);
}

void SpriteAtlas::Finish(Job& job) {
    const Ref<Sprite> sprite = job.sprite.Lock();
    std::optional<Bitmap>& pixels = job.painting.pixels;
    if (!pixels) return Logger::Error("The picture " + sprite->ToString() + " can't be drawn.");
    sprite->texture_->Write(job.cell, std::move(pixels->bytes));
    sprite->visiblePart_ = job.painting.visiblePart;
}

void SpriteAtlas::PaintAhead(const Ref<Sprite>& sprite) {
    if (ahead_ || !sprite || !sprite->picture_) return;
    ahead_ = JobFor(*sprite);
    ahead_->ahead = std::async(std::launch::async, Paint, ahead_->picture, ahead_->area, ahead_->cell);
}

Ref<Texture> SpriteAtlas::TakePaintedAhead() {
    if (!ahead_ || !IsReady(ahead_->ahead)) return nullptr;
    DropUnwanted();
    Job job = *std::exchange(ahead_, std::nullopt);
    const Ref<Sprite> sprite = job.sprite.Lock();
    if (!sprite) return nullptr;
    Complete(job);
    Settle(*sprite, job);
    Finish(job);
    return sprite->texture_;
}

SpriteAtlas::Painting SpriteAtlas::Paint(const std::shared_ptr<const SvgPicture>& picture, PixelRect area,
                                         PixelRect cell) {
    std::optional<Bitmap> pixels = picture->Rasterise(area.width, area.height);
    if (!pixels) return {};

    // Filtering carries colour a little beyond the last visible pixel.
    const Rect visible = pixels->VisibleArea().ToRect().Inset(Edges::All(-Margin));
    const Vector2 perPixel{1.0f / area.width, 1.0f / area.height};
    const Rect visiblePart(Scale(visible.Min(), perPixel), Scale(visible.Size(), perPixel));
    if (cell != area) pixels = pixels->Extruded(Margin, cell.width, cell.height);
    return {std::move(pixels), visiblePart.Intersection({0, 0, 1, 1})};
}

} // namespace Engine
