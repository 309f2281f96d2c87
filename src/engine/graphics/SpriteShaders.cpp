// The shaders that sprites and images are drawn with.

#include "engine/async/Time.h"
#include "engine/graphics/Shader.h"

namespace Engine {
namespace {

// A mipmap is taken only when a picture is drawn at less than half its size: sooner, and it would look soft.
const std::string SampleSprite = R"(
    vec4 SampleSprite() { return texture(mainTexture, uv, -0.6); }
)";

const Shader Plain({.name = "Plain", .fragment = SampleSprite + R"(
    void main() { pixel = SampleSprite() * color; })"});

// Each channel is a mix of all four. The tint comes first, so that a tinted piece flashes white and greys too.
const Shader Recolored({
    .name = "Recolored",
    .properties = {{"_Red", Vector4(1, 0, 0, 0)}, {"_Green", Vector4(0, 1, 0, 0)}, {"_Blue", Vector4(0, 0, 1, 0)}},
    .fragment = SampleSprite + R"(
    void main() {
        vec4 source = SampleSprite() * color;
        pixel = vec4(clamp(vec3(dot(source, _Red), dot(source, _Green), dot(source, _Blue)), 0.0, source.a), source.a);
    })",
});

enum SpriteProperty { StartTime, HueShift, Grey, Veil, Flash };

// White for an instant, then fading.
float FlashAt(float secondsSinceHit) {
    constexpr float HoldSeconds = 0.06f, EndSeconds = 0.16f;
    constexpr float RoundingSlack = 0.005f;
    return secondsSinceHit < -RoundingSlack ? 0 : Math::InverseLerp(EndSeconds, HoldSeconds, secondsSinceHit);
}

// Nearly every sprite is untouched, and then joins its neighbours' batch with the cheapest program.
const Shader& ResolveSprite(ShaderValues& values) {
    const float flash = values[Flash].x * FlashAt(float(Time::Now() - values[StartTime].x));
    const float hueTurns = values[HueShift].x, grey = values[Grey].x;
    const Vector4 veil = values[Veil];
    values = {};
    if (flash == 0 && hueTurns == 0 && grey == 0 && veil.w == 0) return Plain;

    // The hue turns around the axis of greys.
    const float cosine = std::cos(hueTurns * 2 * Math::Pi), sine = std::sin(hueTurns * 2 * Math::Pi);
    const float shared = (1 - cosine) / 3, skew = sine / std::sqrt(3.0f);
    const float same = cosine + shared, next = shared - skew, previous = shared + skew;
    const Vector3 rows[] = {{same, next, previous}, {previous, same, next}, {next, previous, same}};
    constexpr Vector3 Brightness{0.299f, 0.587f, 0.114f};
    const float veilChannels[] = {veil.x, veil.y, veil.z};
    for (int channel = 0; channel < 3; ++channel)
        values[channel] = {Lerp(rows[channel], Brightness, grey) * (1 - veil.w) * (1 - flash),
                           Math::Lerp(veilChannels[channel] * veil.w, 1, flash)};
    return Recolored;
}

// "_SpriteData" is the sprite's rectangle in its texture.
const std::string PlaceInSprite = R"(
    vec2 PlaceInSprite() { return (uv - _SpriteData.xy) / _SpriteData.zw; }
)";

const Shader LinearFill({
    .name = "Custom/LinearFill",
    .properties = {{"_SpriteData", Vector4(0, 0, 1, 1)}, {"_StartX", 0}, {"_EndX", 1}, {"_StartY", 0}, {"_EndY", 1}},
    .fragment = SampleSprite + PlaceInSprite + R"(
    void main() {
        vec2 place = clamp(PlaceInSprite(), 0.0001, 0.9999);
        vec2 inside = step(vec2(_StartX, _StartY), place) * step(place, vec2(_EndX, _EndY));
        pixel = SampleSprite() * color * (inside.x * inside.y);
    })",
});

// From "_Angle" (0 is right, 90 up), "_Arc1" degrees are left out clockwise and "_Arc2" counter-clockwise.
const Shader RadialFill({
    .name = "Custom/RadialFill",
    .properties = {{"_SpriteData", Vector4(0, 0, 1, 1)}, {"_Angle", 90}, {"_Arc1", 0}, {"_Arc2", 0}},
    .fragment = SampleSprite + PlaceInSprite + R"(
    void main() {
        vec2 place = PlaceInSprite() - 0.5;
        float clockwise = mod(_Angle - degrees(atan(place.y, place.x)), 360.0);
        pixel = SampleSprite() * color * float(clockwise >= _Arc1 && clockwise < 360.0 - _Arc2);
    })",
});

// Shades all but a rounded rectangle, given in pixels from the middle of the screen. The shade is the material's
// "_Color".
const Shader Spotlight({
    .name = "Spotlight",
    .properties = {{"_CenterX", 0},
                   {"_CenterY", 0},
                   {"_ElongationX", 0},
                   {"_ElongationY", 0},
                   {"_Radius", 0},
                   {"_Thickness", 2},
                   {"_Focus", 1}},
    .fragment = R"(
    void main() {
        vec2 place = gl_FragCoord.xy - targetSize / 2.0 - vec2(_CenterX, _CenterY);
        float outside = length(max(abs(place) - vec2(_ElongationX, _ElongationY), 0.0)) - _Radius;
        pixel = color * (_Focus * smoothstep(0.0, max(_Thickness, 1.0), outside));
    })",
});

// Colour spreads over a grey picture as "_BlendParam" rises to 1, first where "_BlendMap" is dark.
const Shader Paint({
    .name = "Paint",
    .properties = {{"_BlendParam", 1}, {"_BlendRadius", 0.067f}},
    .secondTexture = "_BlendMap",
    .fragment = SampleSprite + R"(
    void main() {
        vec4 painted = SampleSprite() * color;
        float radius = max(_BlendRadius, 0.001);
        float share = clamp((_BlendParam * (1.0 + radius) - texture(secondTexture, uv).r) / radius, 0.0, 1.0);
        pixel = vec4(mix(vec3(dot(painted.rgb, vec3(0.299, 0.587, 0.114))), painted.rgb, share), painted.a);
    })",
});

// Lays the vertex colour over a grey picture: its middle tones take the colour, its lights stay white as a shine.
// uv2 holds the strength of that shine and its roughness; uv3.y brightens the middle tones.
const Shader Colorize({.name = "Colorize", .fragment = SampleSprite + R"(
    void main() {
        vec4 source = SampleSprite();
        float grey = dot(source.rgb, vec3(0.299, 0.587, 0.114)) / max(source.a, 0.001);
        float tone = min(grey / max(1.0 - uv3.y, 0.001), 1.0);
        float shine = uv2.x * pow(grey, mix(32.0, 2.0, uv2.y));
        pixel = vec4(mix(color.rgb * tone, vec3(color.a), shine), color.a) * source.a;
    })"});

// Shades a model without any light: "_MatCap" is the picture of a lit ball, read where the ball has the same normal.
const Shader MatCap({
    .name = "MatCap",
    .secondTexture = "_MatCap",
    .readsNormals = true,
    .fragment = SampleSprite + R"(
    void main() {
        vec3 light = texture(secondTexture, 0.5 + 0.49 * uv1.xy / max(length(uv1.xyz), 0.001)).rgb;
        pixel = SampleSprite() * color * vec4(light, 1.0);
    })",
});

} // namespace

const Shader& Shader::Default() {
    static const Shader sprite({
        .name = "Sprite",
        .properties = {{"_StartTime", -1000}, {"_HueShift", 0}, {"_Grey", 0}, {"_Veil", Vector4()}, {"_Flash", 0.6f}},
        .resolve = ResolveSprite,
    });
    return sprite;
}

// So that materials can find it by name before anything has asked for it.
[[maybe_unused]] static const Shader& defaultShader = Shader::Default();

} // namespace Engine
