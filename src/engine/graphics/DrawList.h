#pragma once
// What one camera, or the overlay, draws: triangles in the order in which they cover each other. Neighbours that look
// alike to the device (texture, shader, values, clip and masks) join into one batch, whatever their matrix and tint.
// A list knows no device, and keeps its memory from frame to frame.

#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/math/Matrix.h"

#include <optional>

namespace Engine {

// What is given here must live until the list has been drawn.
struct DrawStyle {
    const Texture* texture = nullptr;   // None: the material's main texture, or white.
    const Material* material = nullptr; // None: the default shader.
    const PropertyBlock* properties = nullptr;
    Color tint{1, 1, 1, 1};
    bool outsideMask = false; // Drawn where the innermost mask isn't, instead of where it is.
};

class DrawList {
public:
    struct View {
        Matrix4 worldToClip;
        PixelRect viewport;
        std::optional<Color> background; // None: what the target holds stays.
    };

    struct WorldVertex {
        Vector3 position;
        Color32 color; // Premultiplied.
        Vector2 uv;
        Vector4 uv1, uv2, uv3;
    };

    enum class MaskStep { None, Test, Push, Pop };

    struct State {
        const Shader* shader = nullptr;
        ShaderValues values{};
        const Texture* texture = nullptr;
        const Texture* secondTexture = nullptr;
        PixelRect clip;
        int maskDepth = 0; // How many masks a pixel must lie in.
        MaskStep maskStep = MaskStep::None;
    };

    struct Batch {
        State state;
        int firstIndex = 0;
        int indexCount = 0;
    };

    // Empties the list.
    void Begin(const View& view);

    void Add(const Geometry& geometry, const Matrix4& localToWorld, const DrawStyle& style = {});
    void Add(std::span<const Vertex> vertices, std::span<const VertexIndex> indices, const Matrix4& localToWorld,
             const DrawStyle& style = {});

    // Until the matching pop, only what lies in the upright box around the rectangle is drawn. This costs nothing.
    void PushClip(const Rect& area, const Matrix4& localToWorld);
    void PopClip();
    // False if nothing in the rectangle would be drawn.
    bool Shows(const Rect& area, const Matrix4& localToWorld) const { return !Visible(area, localToWorld).IsEmpty(); }
    // Until the matching pop, only what lies where the shape is at least half opaque is drawn. The shape isn't shown.
    void PushMask(const Geometry& shape, const Matrix4& localToWorld, const Texture* texture);
    void PopMask();

    const View& GetView() const { return view_; }
    std::span<const WorldVertex> Vertices() const { return vertices_; }
    std::span<const std::uint32_t> Indices() const { return indices_; }
    std::span<const Batch> Batches() const { return batches_; }
    bool UsesMasks() const { return usesMasks_; }

private:
    // What the clips leave of the upright box around the rectangle, in pixels.
    Rect Visible(const Rect& area, const Matrix4& localToWorld) const;
    State StateFor(const DrawStyle& style) const;
    int AppendIndices(std::span<const VertexIndex> indices, std::size_t vertexCount);
    void AppendVertices(std::span<const Vertex> vertices, const Matrix4& localToWorld, Color tint,
                        const Material* material);

    View view_;
    std::vector<WorldVertex> vertices_;
    std::vector<std::uint32_t> indices_;
    std::vector<Batch> batches_;
    std::vector<PixelRect> clips_;
    std::vector<Batch> masks_;
    bool usesMasks_ = false;
};

} // namespace Engine
