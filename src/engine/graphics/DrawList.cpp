/*
 * Turns geometry into one run of world-space vertices, one of indices, and batches that a device
 * can draw in order. Begin empties the list and makes the viewport the outermost clip; each Add
 * then takes the clip and the masks that are on top of their stacks at that moment. Masks are
 * batches themselves: pushing one marks its shape, popping it draws the same triangles again to
 * unmark them. Order is kept throughout, because later triangles cover earlier ones.
 */
#include "engine/graphics/DrawList.h"

#include "engine/base/Exceptions.h"

#include <cstring>

namespace Engine {
namespace {

// The zeros that it writes leave the picture as it is under premultiplied blending. A discarded
// pixel doesn't reach the stencil buffer either, so only the opaque part of the shape is marked.
const Shader MaskShape({.name = "MaskShape", .fragment = R"(
    void main() {
        if (texture(mainTexture, uv).a < 0.5) discard;
        pixel = vec4(0.0);
    })"});

// The values are compared bit by bit. Places that a shader doesn't use must therefore be zero, or
// equal looks would not join.
bool LookAlike(const DrawList::State& a, const DrawList::State& b) {
    return a.texture == b.texture && a.shader == b.shader && a.secondTexture == b.secondTexture && a.clip == b.clip &&
           a.maskDepth == b.maskDepth && a.maskStep == b.maskStep &&
           std::memcmp(&a.values, &b.values, sizeof a.values) == 0;
}

// A property block goes before the material. Null means that neither has the value.
const Vector4* FindValue(const DrawStyle& style, PropertyId id) {
    const Vector4* value = style.properties ? style.properties->Find(id) : nullptr;
    return value || !style.material ? value : style.material->Find(id);
}

const Texture* FindTexture(const DrawStyle& style, PropertyId id) {
    const Texture* texture = style.properties ? style.properties->GetTexture(id).Get() : nullptr;
    return texture || !style.material ? texture : style.material->GetTexture(id).Get();
}

// The colour property multiplies the tint and doesn't replace it.
Color TintOf(const DrawStyle& style) {
    const Vector4* color = FindValue(style, Material::ColorId);
    return color ? style.tint * Color(color->x, color->y, color->z, color->w) : style.tint;
}

// Premultiplied light without opacity is added, so additive and normal pieces can share a batch.
Color32 VertexColor(Color32 color, const Color& tint, BlendMode blend) {
    // White at half opacity becomes 0.5 in all four channels, and with additive blending 0.5, 0.5,
    // 0.5 and 0. The alpha is clamped before it multiplies, so an opacity above 1 doesn't
    // brighten.
    const Color tinted = Color(color) * tint;
    const float alpha = Math::Clamp01(tinted.a);
    return (tinted * alpha).WithAlpha(blend == BlendMode::Additive ? 0 : alpha);
}

} // namespace

void DrawList::Begin(const View& view) {
    view_ = view;
    vertices_.clear();
    indices_.clear();
    batches_.clear();
    clips_.assign(1, view.viewport);
    masks_.clear();
    usesMasks_ = false;
}

void DrawList::Add(const Geometry& geometry, const Matrix4& localToWorld, const DrawStyle& style) {
    Add(geometry.vertices, geometry.indices, localToWorld, style);
}

void DrawList::Add(std::span<const Vertex> vertices, std::span<const VertexIndex> indices, const Matrix4& localToWorld,
                   const DrawStyle& style) {
    // The opacity is checked before anything is appended, so invisible geometry costs neither
    // vertices nor a batch.
    const Color tint = TintOf(style);
    if (indices.empty() || tint.a <= 0 || clips_.back().IsEmpty()) return;

    // Indices go first: they count from the present end of the vertices, and if one is wrong the
    // exception leaves the list as it was.
    const Batch batch{StateFor(style), AppendIndices(indices, vertices.size()), int(indices.size())};
    AppendVertices(vertices, localToWorld, tint, style.material);
    Batch* last = batches_.empty() ? nullptr : &batches_.back();
    // Joining works with the last batch only, whose indices end just where the new ones start. A
    // look-alike farther back would change what covers what.
    if (last && LookAlike(last->state, batch.state))
        last->indexCount += batch.indexCount;
    else
        batches_.push_back(batch);
}

DrawList::State DrawList::StateFor(const DrawStyle& style) const {
    const Shader& shader = style.material ? style.material->GetShader() : Shader::Default();
    State state{.clip = clips_.back()};
    if (!masks_.empty()) {
        // Inside two masks a pixel's count is 2. Outside the inner one but still inside the outer
        // one it is 1.
        state.maskDepth = int(masks_.size()) - (style.outsideMask ? 1 : 0);
        state.maskStep = MaskStep::Test;
    }
    // The values lie in the order of the shader's properties, which is the order in which the
    // device names them for the fragment program.
    Vector4* value = state.values.data();
    for (const ShaderProperty& property : shader.Properties()) {
        const Vector4* given = FindValue(style, property.id);
        *value++ = given ? *given : property.initial;
    }
    // Resolving may rewrite the values and answer with another shader, as the blur does. So the
    // values must be complete by now.
    state.shader = &shader.Resolve(state.values);
    state.texture = style.texture ? style.texture : FindTexture(style, Material::MainTextureId);
    if (shader.SecondTexture()) state.secondTexture = FindTexture(style, *shader.SecondTexture());
    return state;
}

int DrawList::AppendIndices(std::span<const VertexIndex> indices, std::size_t vertexCount) {
    const std::size_t first = indices_.size();
    const auto firstVertex = std::uint32_t(vertices_.size());
    for (const VertexIndex index : indices) {
        if (index >= vertexCount) {
            // Takes back the indices that this call has added so far.
            indices_.resize(first);
            throw IndexOutOfRangeException("A triangle names a vertex that isn't there.");
        }
        indices_.push_back(firstVertex + index);
    }
    return int(first);
}

void DrawList::AppendVertices(std::span<const Vertex> vertices, const Matrix4& localToWorld, Color tint,
                              const Material* material) {
    const BlendMode blend = material ? material->Blend() : BlendMode::Normal;
    const Vector2 uvOffset = material ? material->TextureOffset() : Vector2();
    const Vertex* previous = nullptr;
    Color32 color;
    for (const Vertex& vertex : vertices) {
        // Neighbouring vertices often share a colour, so it is worked out anew only where it
        // changes.
        if (!previous || vertex.color != previous->color) color = VertexColor(vertex.color, tint, blend);
        previous = &vertex;
        vertices_.push_back({localToWorld.MultiplyPoint(vertex.position), color, vertex.uv + uvOffset, vertex.uv1,
                             vertex.uv2, vertex.uv3});
    }
    if (!material || !material->GetShader().ReadsNormals()) return;
    // The shader finds the world-space normal in uv1, in place of what the geometry had there. The
    // pointer is taken after the vertices are appended, since growing may move them.
    WorldVertex* added = vertices_.data() + vertices_.size() - vertices.size();
    for (const Vertex& vertex : vertices)
        added++->uv1 = {localToWorld.MultiplyVector(vertex.normal).Normalized(), 0};
}

// Each clip is already cut by the one below it, so the top of the stack alone tells what is
// visible.
void DrawList::PushClip(const Rect& area, const Matrix4& localToWorld) {
    clips_.push_back(PixelRect::Rounded(Visible(area, localToWorld)));
}

Rect DrawList::Visible(const Rect& area, const Matrix4& localToWorld) const {
    const Matrix4 localToClip = view_.worldToClip * localToWorld;
    const Rect viewport = view_.viewport.ToRect();
    // The box starts inside out, so that the corners open it. In a viewport from 0 to 100, a
    // rectangle from 120 to 140 gives 100 to 140, and the cut with the clip leaves no width.
    Vector2 min = viewport.Max(), max = viewport.Min();
    for (const Vector2 corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}) {
        // Clip space runs from -1 to 1. Adding one and halving gives the place within the viewport
        // from 0 to 1, so 0 lands in the middle.
        const Vector2 point =
            viewport.PointAt((localToClip.ProjectPoint(area.PointAt(corner)).XY() + Vector2::One()) / 2);
        min = Min(min, point);
        max = Max(max, point);
    }
    return Rect::MinMax(min, max).Intersection(clips_.back().ToRect());
}

void DrawList::PopClip() {
    // The lowest clip is the viewport itself and must stay, since other methods read the top
    // without asking.
    if (clips_.size() <= 1) throw InvalidOperationException("There is no clip to pop.");
    clips_.pop_back();
}

void DrawList::PushMask(const Geometry& shape, const Matrix4& localToWorld, const Texture* texture) {
    // The depth is the number of masks around this one, so the shape marks only pixels that lie in
    // all of those.
    const State state{.shader = &MaskShape,
                      .texture = texture,
                      .clip = clips_.back(),
                      .maskDepth = int(masks_.size()),
                      .maskStep = MaskStep::Push};
    batches_.push_back({state, AppendIndices(shape.indices, shape.vertices.size()), int(shape.indices.size())});
    AppendVertices(shape.vertices, localToWorld, Color::White(), nullptr);
    // The whole batch is kept, with its clip and its range of indices, so that the pop covers
    // exactly the same pixels.
    masks_.push_back(batches_.back());
    usesMasks_ = true;
}

// The shape is drawn once more, and takes back what it had marked.
void DrawList::PopMask() {
    if (masks_.empty()) throw InvalidOperationException("There is no mask to pop.");
    Batch& undo = batches_.emplace_back(masks_.back());
    // Taken before the mask leaves the stack: the first mask marks pixels that hold 0, and its pop
    // looks for those that hold 1.
    undo.state.maskDepth = int(masks_.size());
    undo.state.maskStep = MaskStep::Pop;
    masks_.pop_back();
}

} // namespace Engine
