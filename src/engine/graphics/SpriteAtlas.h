#pragma once
// Gives drawings their pixels. Small ones share pages, so that they are drawn in one batch; large ones get a texture
// each. A place is handed out at once, but it is painted only when something is really drawn, all that wait side by
// side on all cores: a headless run paints nothing.
//
// What will be drawn soon can be painted ahead, one picture after the other on another thread. It gets its place when
// it is done, or when somebody draws it earlier, who then waits for no more than the rest of the painting.

#include "engine/base/FunctionRef.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SvgPicture.h"

#include <future>

namespace Engine {

class SpriteAtlas {
public:
    static SpriteAtlas& Instance();

    void Place(Sprite& sprite);
    // The calling thread does something else first, and then joins in. It isn't asked to when nothing waits.
    void PaintWaiting(FunctionRef<void()> meanwhile = [] {});

    // One at a time: nothing happens while IsPaintingAhead, nor to a sprite that has its place.
    void PaintAhead(const Ref<Sprite>& sprite);
    bool IsPaintingAhead() const { return ahead_.has_value(); }
    // Gives the picture its place if it is done, and returns its texture, which the device hasn't fetched yet.
    Ref<Texture> TakePaintedAhead();

private:
    // A row of a page that is filled from the left. A page lives as long as one of its sprites.
    struct Shelf {
        WeakRef<Texture> page;
        PixelRect free;
    };

    struct Painting {
        std::optional<Bitmap> pixels;
        Rect visiblePart;
    };

    struct Job {
        WeakRef<Sprite> sprite;
        std::shared_ptr<const SvgPicture> picture;
        PixelRect area;              // The picture itself.
        PixelRect cell;              // With its margin.
        std::future<Painting> ahead; // If it was begun ahead.
        Painting painting;
    };

    static Job JobFor(Sprite& sprite);
    // Gives the sprite its place.
    void Settle(Sprite& sprite, Job& job);
    // Any thread may call these two.
    static Painting Paint(const std::shared_ptr<const SvgPicture>& picture, PixelRect area, PixelRect cell);
    static void Complete(Job& job);
    // Writes the pixels to their place.
    static void Finish(Job& job);

    // Returns the page, and moves the cell to its place there.
    Ref<Texture> Pack(PixelRect& cell);
    Ref<Texture> AddShelf(int height);
    void DropUnwanted();

    std::vector<Shelf> shelves_;
    std::vector<Job> waiting_;
    std::optional<Job> ahead_;
};

} // namespace Engine
