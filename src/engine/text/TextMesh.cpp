/*
 * Builds the quads of a text in painting order and later hands them to a draw list, one stretch of
 * indices per run of equal textures. The builder first counts how many characters it can afford,
 * then goes over them once for each visible layer, and adds the inline sprites last. Glyph quads
 * carry distance field levels in uv1, from which one shader draws glow, shadow, outline and face.
 * Draw needs the geometry that Build filled, since the stretches hold only positions in its
 * indices.
 */
#include "engine/text/TextMesh.h"

#include "engine/assets/Assets.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteGeometry.h"
#include "engine/text/DistanceField.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextLayout.h"

namespace Engine {
namespace {

constexpr float ItalicSlant = 0.2f;
constexpr float WidestOutline = 0.19f; // In em; the distance fields end a little farther out.
// The blur is twice the reach and centred on it, so a glow fades from full at the letter's edge to
// nothing 0.22 em outside.
constexpr float GlowReach = 0.11f;
constexpr float RuleThickness = 0.08f;

// uv1 holds the level of the edge, the level inside which the face will cover this layer, the levels from one texel to
// the next, and those over which the edge is blurred. An outline is hollowed out as far as it would shine through a
// fading face.
const Shader GlyphShader({.name = "Glyph", .fragment = R"(
    void main() {
        float level = texture(mainTexture, uv).a;
        float perPixel = max(length(dFdx(uv) / texelSize) * uv1.z, 0.001);
        float cover = clamp((level - uv1.x) / max(perPixel, uv1.w) + 0.5, 0.0, 1.0);
        float face = clamp((level - uv1.y) / perPixel + 0.5, 0.0, 1.0);
        pixel = color * (cover * (1.0 - face) / max(1.0 - color.a * face, 0.001));
    })"});

const Ref<Material>& GlyphMaterial() {
    // The reference is allocated and never freed, so the material outlives other static objects at
    // exit.
    static const Ref<Material>& material = *new Ref(New<Material>(GlyphShader));
    return material;
}

} // namespace

// Lives for a single call of TextMesh::Build and holds only references to what that call was
// given.
class TextMesh::Builder {
public:
    Builder(const ShapedText& text, const TextLayout& layout, const TextPaint& paint, Vector2 corner, TextMesh& mesh,
            Geometry& geometry)
        : text_(text), layout_(layout), paint_(paint), corner_(corner), mesh_(mesh), geometry_(geometry) {}

    void Build() {
        // A shadow has the reach of the outline, as it falls from the outlined letter. With a
        // clear outline it shrinks to the letter itself.
        const float outline = paint_.outline.a > 0 ? OutlineReach() : 0;
        // The order here is the order of painting, from back to front.
        const Layer layers[] = {{.color = paint_.glow, .reach = GlowReach, .blur = 2 * GlowReach},
                                {.color = paint_.shadow, .reach = outline, .offset = paint_.shadowOffset},
                                {.color = paint_.outline, .reach = outline, .isHollow = true},
                                {.color = paint_.face, .isFace = true}};
        CountVisible(std::ranges::count_if(layers, [](const Layer& layer) { return layer.color.a > 0; }));
        for (const Layer& layer : layers)
            AddLayer(layer);
        for (int index = 0; index < visible_; ++index)
            if (!text_.Source().StyleAt(index).sprite.empty()) AddInlineSprite(index);
    }

private:
    struct Layer {
        Color color;
        float reach = 0; // How far it stands out beyond the letter, in em.
        float blur = 0;
        Vector2 offset;
        bool isHollow = false;
        bool isFace = false;
    };

    // Half the stroke, in em. Size 30 without a width gives a stroke of 6 and a reach of 0.1; size
    // 10 gives 5 and 0.25, which is cut to 0.19. The size must not be 0.
    float OutlineReach() const {
        const float width = paint_.outlineWidth > 0 ? paint_.outlineWidth : std::max(layout_.Size() / 5, 5.f);
        return std::min(width / 2 / layout_.Size(), WidestOutline);
    }

    // A text with more corners than an index can count is cut short.
    void CountVisible(int layerCount) {
        // Each quad takes four corners, and every corner needs an index of its own.
        int quadsLeft = std::numeric_limits<VertexIndex>::max() / 4;
        for (; visible_ < std::min(text_.Length(), paint_.visibleCharacters); ++visible_) {
            const SpanStyle& style = text_.Source().StyleAt(visible_);
            // Underline and strikethrough count as one quad each when set. They are counted for
            // the glow too, which draws none, so the estimate errs on the high side.
            quadsLeft -= (text_[visible_].glyphCount + style.underline + style.strikethrough) * layerCount;
            quadsLeft -= !style.sprite.empty();
            // Leaves before visible_ is raised, so the character that overran the budget is
            // dropped whole.
            if (quadsLeft < 0) return;
        }
    }

    void AddLayer(const Layer& layer) {
        if (layer.color.a <= 0) return;
        for (int index = 0; index < visible_; ++index) {
            // Spaces hanging at the end of a line are not drawn, so no underline runs on beneath
            // them.
            if (!layout_.Characters()[index].isDrawn) continue;
            const SpanStyle& style = text_.Source().StyleAt(index);
            for (const ShapedGlyph& glyph : text_.GlyphsOf(index))
                AddGlyph(index, glyph, layer);
            if (style.underline) AddRule(index, -0.14f, layer);
            if (style.strikethrough) AddRule(index, 0.3f, layer);
        }
    }

    void AddGlyph(int index, const ShapedGlyph& glyph, const Layer& layer) {
        const GlyphPicture& picture = GlyphAtlas::Shared().PictureOf(*text_[index].face, glyph.id);
        if (!picture.page) return;
        const PlacedCharacter& placed = layout_.Characters()[index];
        const SpanStyle& style = text_.Source().StyleAt(index);
        // Bold letters come from the same picture: the edge is simply taken farther out in the
        // field.
        const float weight = style.bold ? BoldWeight : 0;
        // An alpha never reaches level 2, which keeps layers that aren't hollow from being cut out
        // by the face. The blur is turned from em into levels.
        const Vector4 levels(DistanceField::LevelAt(weight + layer.reach),
                             layer.isHollow ? DistanceField::LevelAt(weight) : 2, DistanceField::LevelsPerTexel,
                             layer.blur * DistanceField::TexelsPerEm * DistanceField::LevelsPerTexel);

        // The field's margin is wider than most layers need, and empty pixels cost as much as full ones.
        constexpr float Margin = DistanceField::TexelsOutside / DistanceField::TexelsPerEm, SoftEdge = 0.07f;
        // What is cut away must leave room for the weight, the reach, half the blur and a soft
        // edge. The lower bound of 0 keeps the quad from growing beyond its picture.
        const float spare = std::max(0.f, Margin - SoftEdge - weight - layer.reach - layer.blur / 2);
        const Vector2 trim(spare / picture.area.width, spare / picture.area.height);
        const Color color = ColorOf(style, layer);
        const auto vertexAt = [&](Vector2 share, Color tint) {
            // With a trim of 0.1 the shares 0 and 1 become 0.1 and 0.9. Position and uv both use
            // the result, so the letter keeps its scale.
            share = trim + Scale(share, Vector2::One() - trim * 2);
            Vector2 point = picture.area.PointAt(share) + glyph.offset;
            // Slants about half the height of a capital: its top moves 0.073 em to the right, its
            // foot as much to the left, and the letter stays centred in its advance.
            if (style.italic) point.x += (point.y - CapitalHeight / 2) * ItalicSlant;
            return Vertex{.position = corner_ + placed.origin + layer.offset + point * placed.size,
                          .color = layer.isFace ? color * tint : color,
                          .uv = picture.uv.PointAt(share),
                          .uv1 = levels};
        };
        const CornerColors& gradient = paint_.gradient;
        GeometryFor({picture.page, true})
            .AddQuad(vertexAt({0, 0}, gradient.bottomLeft), vertexAt({0, 1}, gradient.topLeft),
                     vertexAt({1, 1}, gradient.topRight), vertexAt({1, 0}, gradient.bottomRight));
    }

    void AddRule(int index, float height, const Layer& layer) {
        // A rule is a plain quad without a distance field and can't fade out, so the glow leaves
        // it alone.
        if (layer.blur > 0) return;
        const PlacedCharacter& placed = layout_.Characters()[index];
        const Vector2 start = corner_ + placed.origin + layer.offset + Vector2(0, height * placed.size);
        const Rect rule(start, Vector2(placed.width, RuleThickness * placed.size));
        // A negative inset grows the rule by the layer's reach on all sides.
        GeometryFor({}).AddQuad(rule.Inset(Edges::All(-layer.reach * placed.size)), Rect(),
                                ColorOf(text_.Source().StyleAt(index), layer));
    }

    Color ColorOf(const SpanStyle& style, const Layer& layer) const {
        // A colour tag replaces the text's colour instead of multiplying it. The alpha of 1 keeps
        // the opacity from being applied here as well as by the drawing's tint.
        const Color letter = style.color.value_or(paint_.color.WithAlpha(1));
        // The other layers keep their own colour but take on the letter's alpha, so a half-clear
        // letter has a half-clear outline.
        return layer.isFace ? layer.color * letter : layer.color.WithAlpha(layer.color.a * letter.a);
    }

    void AddInlineSprite(int index) {
        const SpanStyle& style = text_.Source().StyleAt(index);
        const Ref<Sprite> sprite = FindSprite(style.sprite);
        if (!sprite) return;
        const Rect room = layout_.BoundsOf(index);
        // The longer side fills the character's width: a sprite of 64 by 32 in a room 30 wide
        // becomes 30 by 15, centred.
        const Vector2 size = sprite->Size() * (room.width / std::max(sprite->Size().x, sprite->Size().y));
        AddSprite(
            GeometryFor({sprite->GetTexture()}), *sprite,
            {.area = Rect(corner_ + room.Center() - size / 2, size), .color = style.color.value_or(Color::White())});
    }

    // "coin" is short for "ui/icon-coin". Texts may come from a server, so an unknown name just leaves a gap.
    static Ref<Sprite> FindSprite(const std::string& name) {
        // Only short names are put into lower case; a name with a slash is taken as it stands.
        const std::string id = name.find('/') == name.npos ? "ui/icon-" + Strings::ToLower(name) : name;
        return Assets::Exists(id) ? Assets::Load<Sprite>(id) : nullptr;
    }

    // Must be called right before its quad is added, because the present number of indices becomes
    // the start of a new stretch. Neighbours with the same texture share one.
    Geometry& GeometryFor(Stretch stretch) {
        stretch.firstIndex = geometry_.indices.size();
        if (mesh_.stretches_.empty() || mesh_.stretches_.back().texture != stretch.texture)
            mesh_.stretches_.push_back(stretch);
        return geometry_;
    }

    const ShapedText& text_;
    const TextLayout& layout_;
    const TextPaint& paint_;
    Vector2 corner_;
    TextMesh& mesh_;
    Geometry& geometry_;
    int visible_ = 0;
};

void TextMesh::Build(const ShapedText& text, const TextLayout& layout, const TextPaint& paint, Vector2 corner,
                     Geometry& geometry) {
    stretches_.clear();
    geometry.Clear();
    // A default layout has size 0. It leaves the mesh empty and never reaches the division by the
    // size in OutlineReach.
    if (layout.Size() > 0) Builder(text, layout, paint, corner, *this, geometry).Build();
}

void TextMesh::Draw(DrawList& list, const Geometry& geometry, const Matrix4& localToWorld, DrawStyle style) const {
    const bool hasOwnMaterial = style.material && &style.material->GetShader() == &GlyphShader;
    const Material* glyphMaterial = hasOwnMaterial ? style.material : GlyphMaterial().Get();
    const std::span<const VertexIndex> indices = geometry.indices;
    for (size_t i = 0; i < stretches_.size(); ++i) {
        // A mesh modifier may have added or taken triangles.
        const size_t end =
            std::min(i + 1 < stretches_.size() ? stretches_[i + 1].firstIndex : SIZE_MAX, indices.size());
        // The start is held at or below the end, so a stretch whose triangles were taken away
        // becomes empty instead of negative. The last stretch runs to the end of the indices and
        // takes in what was added.
        const size_t begin = std::min(stretches_[i].firstIndex, end);
        style.texture = stretches_[i].texture.Get();
        // Rules and sprites go without the glyph material, as their textures hold no distances.
        // The style is a copy, so the caller's stays as it was.
        style.material = stretches_[i].isGlyphs ? glyphMaterial : nullptr;
        list.Add(geometry.vertices, indices.subspan(begin, end - begin), localToWorld, style);
    }
}

} // namespace Engine
