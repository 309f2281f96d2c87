/*
 * Clears, copies and blurs whole textures through a draw list that is filled and drawn at once. A
 * blur is a row of such copies that go back and forth between the picture and a texture beside it.
 * The pass number travels in a property block, and ResolveBlur turns it into the values of the
 * shader that really draws.
 */
#include "engine/graphics/Blit.h"

#include "engine/graphics/GraphicsDevice.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

// The weights form a tent: two taps give 1, 2, 3, 2, 1, divided by their sum of 9. For gamma,
// samples are squared before they are summed, and the root is taken at the end.
const Shader BlurLine({
    .name = "BlurLine",
    .properties = {{"_Step", Vector4()}, {"_Taps", 0}, {"_Gamma", 0}},
    .fragment = R"(
    void main() {
        vec4 sum = vec4(0.0);
        float weights = 0.0;
        for (float tap = -_Taps; tap <= _Taps; ++tap) {
            vec4 sampled = textureLod(mainTexture, uv + _Step.xy * texelSize * tap, 0.0);
            float weight = _Taps + 1.0 - abs(tap);
            sum += mix(sampled, sampled * sampled, _Gamma) * weight;
            weights += weight;
        }
        pixel = mix(sum / weights, sqrt(sum / weights), _Gamma);
    })",
});

// Passes 1 and 2 blur across and upwards with the small kernel, 3 and 4 with the medium one, 5 and 6 with the big one.
const Shader& ResolveBlur(ShaderValues& values) {
    // Both inputs must be read first, since the same array is then emptied and refilled in the
    // order of BlurLine's properties.
    const int pass = int(values[0].x);
    const float radius = values[1].x;
    // Passes 1 and 2 get 2 taps to each side, 3 and 4 get 3, 5 and 6 get 4. With 0 taps only the
    // pixel itself is read.
    const int taps = pass <= 0 ? 0 : (pass + 1) / 2 + 1;
    values = {};
    values[0][pass % 2 == 1 ? 0 : 1] = radius;
    values[1].x = float(taps);
    values[2].x = Shader::Keyword("GAMMA_CORRECTION") ? 1 : 0;
    return BlurLine;
}

const Shader BlurPasses({.name = "Blur", .properties = {{"_Pass", 0}, {"_Radius", 1}}, .resolve = ResolveBlur});

DrawList& BeginOver(const RenderTexture& target, Color background) {
    // One list serves every call and keeps its memory, so it must be drawn before the next call
    // empties it.
    static DrawList list;
    list.Begin({.viewport = target.Area(), .background = background});
    return list;
}

} // namespace

REGISTER_ENUM(BlurKernelSize, Small, Medium, Big);

void Clear(const RenderTexture& target, Color color) {
    if (GraphicsDevice* device = GraphicsDevice::Current()) device->Draw(BeginOver(target, color), target);
}

void Blit(const Texture& source, const RenderTexture& target, const Material* material, int pass) {
    GraphicsDevice* device = GraphicsDevice::Current();
    if (!device) return;
    Geometry quad;
    quad.AddQuad({-1, -1, 2, 2}, {0, 0, 1, 1});
    PropertyBlock properties;
    properties.SetFloat("_Pass", float(pass));
    DrawList& list = BeginOver(target, Color::Clear());
    list.Add(quad, Matrix4::Identity(), {&source, material, &properties});
    device->Draw(list, target);
}

void Blur(const RenderTexture& picture, Material& material, const BlurSettings& settings) {
    const RenderTexture between(picture.Width(), picture.Height());
    // Medium is 1, which gives passes 3 and 4.
    const int firstPass = 2 * int(settings.kernelSize) + 1;
    for (int iteration = 1; iteration <= settings.iterations; ++iteration) {
        material.SetFloat("_Radius", float(iteration) * settings.radiusStep);
        Blit(picture, between, &material, firstPass);
        Blit(between, picture, &material, firstPass + 1);
    }
}

} // namespace Engine
