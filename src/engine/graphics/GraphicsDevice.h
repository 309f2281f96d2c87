#pragma once
// Draws draw lists with OpenGL ES 3; nothing else in the program calls GL. Whoever opens a context holds one device
// for as long as that context is current. In a plain headless run there is none, and nothing is drawn.

#include "engine/graphics/DrawList.h"

#include <unordered_map>

namespace Engine {

// What the driver tells about itself, for diagnostics.
struct GraphicsFacts {
    std::string name, vendor, version;
    int level = 0; // 31 for OpenGL ES 3.1.
    int maxTextureSize = 0, maxDrawBuffers = 0, maxSamples = 0;
};

class GraphicsDevice {
public:
    GraphicsDevice();
    ~GraphicsDevice();
    GraphicsDevice(const GraphicsDevice&) = delete;

    static GraphicsDevice* Current();
    GraphicsFacts Facts() const;

    void Draw(const DrawList& list, const RenderTexture& target);
    // Copies the picture to the window's surface, which has its size.
    void Present(const RenderTexture& picture);

    // Takes over the texture's pixels now, and not when it is first drawn.
    void Fetch(const Texture& texture) { BindTexture(texture, 0); }
    void ReadPixels(const RenderTexture& source, std::span<std::uint8_t> bytes);
    void Forget(const Texture& texture);

private:
    // GL's names for what it holds of a texture; 0 until needed.
    struct Surface {
        unsigned texture = 0, framebuffer = 0, stencil = 0;
    };

    struct Program {
        unsigned name = 0;
        int worldToClip = -1, texelSize = -1, targetSize = -1, values = -1;
    };

    Surface& BindTarget(const RenderTexture& target);
    Surface& BindTexture(const Texture& texture, int unit);
    Surface& BindStorage(const Texture& texture, int unit);
    void PrepareBatches(const DrawList& list);
    void PrepareStencil(Surface& surface, const RenderTexture& target);
    void DrawBatch(const DrawList::Batch& batch, const Matrix4& worldToClip, Vector2 targetSize);
    bool IsUndrawnTarget(const Texture& texture) const;
    const Program& ProgramOf(const Shader& shader);

    std::unordered_map<const Texture*, Surface> surfaces_;
    std::unordered_map<const Shader*, Program> programs_;
    unsigned vertexArray_ = 0, vertexBuffer_ = 0, indexBuffer_ = 0;
    Ref<Texture> white_;
};

} // namespace Engine
