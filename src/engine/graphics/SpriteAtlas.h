#pragma once
// Gives drawings their pixels. Small ones share pages, so that they are drawn in one batch; large ones get a texture
// each. A place is handed out at once, but it is painted only when something is really drawn, all that wait side by
// side on all cores: a headless run paints nothing.

#include "engine/base/FunctionRef.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SvgPicture.h"

namespace Engine {

class SpriteAtlas {
public:
    static SpriteAtlas& Instance();

    void Place(Sprite& sprite);
    // The calling thread does something else first, and then joins in. It isn't asked to when nothing waits.
    void PaintWaiting(FunctionRef<void()> meanwhile = [] {});

private:
    // A row of a page that is filled from the left. A page lives as long as one of its sprites.
    struct Shelf {
        WeakRef<Texture> page;
        PixelRect free;
    };

    struct Job {
        WeakRef<Sprite> sprite;
        std::unique_ptr<SvgPicture> picture;
        PixelRect area; // The picture itself.
        PixelRect cell; // With its margin.
        std::optional<Bitmap> pixels;
        Rect visiblePart;

        void Paint();
    };

    // Returns the page, and moves the cell to its place there.
    Ref<Texture> Pack(PixelRect& cell);
    Ref<Texture> AddShelf(int height);
    void DropUnwanted();

    std::vector<Shelf> shelves_;
    std::vector<Job> waiting_;
};

} // namespace Engine
