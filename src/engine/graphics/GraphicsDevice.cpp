/*
 * Draws lists into render textures with OpenGL ES 3. GL objects are made when first needed and
 * kept in two maps: surfaces by texture, and programs by shader. Draw binds the target, clears it,
 * readies programs and storage, fills the two shared buffers and then goes through the batches.
 * Textures record which areas changed, and binding one for reading uploads just those. A GL
 * context must be current on the calling thread, and much GL state stays set between calls, so a
 * change in one method can show in another.
 */
#include "engine/graphics/GraphicsDevice.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/SpriteAtlas.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <cstdlib>
#include <mutex>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#endif

namespace Engine {
namespace {

// Set by the constructor and cleared by the destructor, so there is one device at a time.
GraphicsDevice* current = nullptr;

// The locations must match the order in which DescribeVertices lists the attributes.
constexpr const char* VertexProgram = R"(#version 300 es
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec2 inUv;
layout(location = 3) in vec4 inUv1;
layout(location = 4) in vec4 inUv2;
layout(location = 5) in vec4 inUv3;
uniform mat4 worldToClip;
out vec2 uv;
out vec4 color, uv1, uv2, uv3;
void main() {
    gl_Position = worldToClip * vec4(inPosition, 1.0);
    color = inColor;
    uv = inUv;
    uv1 = inUv1;
    uv2 = inUv2;
    uv3 = inUv3;
})";

// FragmentProgram adds a name for each property after this. A shader can have at most the eight
// values declared here.
constexpr const char* FragmentHeader = R"(#version 300 es
precision highp float;
uniform sampler2D mainTexture, secondTexture;
uniform vec2 texelSize, targetSize;
uniform vec4 propertyValues[8];
in vec2 uv;
in vec4 color, uv1, uv2, uv3;
out vec4 pixel;
)";

// The driver takes fresh buffers for the triangles of every frame. If the C library gave each back to the system at
// once, most of a frame would go into getting the same memory again, page by page.
//
// The first visit to a screen needs tens of megabytes that are really new. So the part of the heap that the game grows
// into comes in large pages. It takes no memory until it is used.
void PrepareHeap() {
#ifdef __GLIBC__
    constexpr int Megabyte = 1 << 20;
    constexpr int LargePage = 2 * Megabyte;
    constexpr int RoomToGrow = 256 * Megabyte;
    // Free memory at the end of the heap is handed back only beyond 320 megabytes, so the room
    // stays after it is freed.
    mallopt(M_TRIM_THRESHOLD, RoomToGrow + 64 * Megabyte);
    mallopt(M_MMAP_THRESHOLD, 2 * RoomToGrow); // The room must lie in the heap itself.
    // The alignment lets the range be made of whole large pages.
    void* room = std::aligned_alloc(LargePage, RoomToGrow);
    if (room) madvise(room, RoomToGrow, MADV_HUGEPAGE);
    // The advice belongs to the addresses, not to the allocation, so it outlasts this.
    std::free(room);
    // From here on, a block of 4 megabytes or more that doesn't fit into free heap memory gets a
    // mapping of its own, which goes back to the system when it is freed.
    mallopt(M_MMAP_THRESHOLD, 4 * Megabyte);
#endif
}

void DescribeVertices() {
    using V = DrawList::WorldVertex;
    GLuint location = 0;
    // Whatever isn't a float is normalized, so a colour byte of 255 arrives as 1. The offsets
    // refer to the array buffer that is bound at this moment.
    const auto attribute = [&](GLint count, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location++, count, type, type != GL_FLOAT, sizeof(V), reinterpret_cast<void*>(offset));
    };
    attribute(3, GL_FLOAT, offsetof(V, position));
    attribute(4, GL_UNSIGNED_BYTE, offsetof(V, color));
    attribute(2, GL_FLOAT, offsetof(V, uv));
    attribute(4, GL_FLOAT, offsetof(V, uv1));
    attribute(4, GL_FLOAT, offsetof(V, uv2));
    attribute(4, GL_FLOAT, offsetof(V, uv3));
}

// For the blur, "_Step" becomes propertyValues[0] and the float "_Taps" becomes
// propertyValues[1].x. The order must be that in which the draw list stores the values.
std::string FragmentProgram(const Shader& shader) {
    std::string source = FragmentHeader;
    int index = 0;
    for (const ShaderProperty& property : shader.Properties()) {
        source += "#define " + property.id.Name() + " propertyValues[" + std::to_string(index++) + "]";
        source += property.isFloat ? ".x\n" : "\n";
    }
    // Numbering starts again here, so the driver's messages count lines in the shader's own text
    // and not in the header.
    return source + "#line 1\n" + shader.Fragment();
}

// 0 if the shader has a mistake, which is logged.
GLuint Link(const Shader& shader) {
    const GLuint program = glCreateProgram();
    std::string mistakes;
    char message[1024];
    // A stage that is deleted while attached lives on until its program goes, so nothing else has
    // to keep track of it. A stage that fails to compile makes the linking fail, which is why only
    // that is checked.
    const auto attach = [&](GLenum kind, const char* source) {
        const GLuint stage = glCreateShader(kind);
        glShaderSource(stage, 1, &source, nullptr);
        glCompileShader(stage);
        glGetShaderInfoLog(stage, sizeof message, nullptr, message);
        mistakes += message;
        glAttachShader(program, stage);
        glDeleteShader(stage);
    };
    attach(GL_VERTEX_SHADER, VertexProgram);
    attach(GL_FRAGMENT_SHADER, FragmentProgram(shader).c_str());
    glLinkProgram(program);

    GLint isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (isLinked) return program;
    glGetProgramInfoLog(program, sizeof message, nullptr, message);
    Logger::Error("The shader " + shader.Name() + " doesn't compile: " + mistakes + message);
    glDeleteProgram(program);
    return 0;
}

bool IsTarget(const Texture& texture) {
    return dynamic_cast<const RenderTexture*>(&texture) != nullptr;
}

// Both sides must be multiples of the block, so that each level halves without a remainder. The
// halving works on four-channel pixels, and render textures are left out because their pixels
// exist only on the device.
bool UsesMipmaps(const Texture& texture) {
    return texture.Filter() == TextureFilter::Mipmapped && !IsTarget(texture) &&
           texture.GetFormat() == TextureFormat::Rgba8 && texture.Width() % Texture::MipmapBlock == 0 &&
           texture.Height() % Texture::MipmapBlock == 0;
}

// These three work on the texture that is bound.
void Allocate(const Texture& texture) {
    const bool isAlpha = texture.GetFormat() == TextureFormat::Alpha8;
    const int levels = UsesMipmaps(texture) ? 1 + Texture::MipmapLevels : 1;
    // This storage can't change its size or its levels later; BindStorage replaces the texture
    // instead.
    glTexStorage2D(GL_TEXTURE_2D, levels, isAlpha ? GL_R8 : GL_RGBA8, texture.Width(), texture.Height());
    if (!isAlpha) return;
    // All four channels read the one that is stored, so a value of 0.5 acts like half-transparent
    // white, already premultiplied.
    for (const GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
        glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
}

void SetSampling(const Texture& texture) {
    // A mipmapped texture that can't have mipmaps falls back to linear filtering.
    const GLint filter = texture.Filter() == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    const GLint wrap = texture.Wrap() == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, UsesMipmaps(texture) ? GL_LINEAR_MIPMAP_NEAREST : filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

void Upload(const Texture& texture, PixelRect area) {
    const bool usesMipmaps = UsesMipmaps(texture);
    // A pixel of the smallest level covers a whole block, so the whole block is needed to work it
    // out again. Since the sides are multiples of the block, the grown area still fits.
    if (usesMipmaps) area = area.GrownToMultiplesOf(Texture::MipmapBlock);
    // In a texture 100 pixels wide with 4 bytes each, an area at (10, 2) starts at byte (2 * 100 +
    // 10) * 4 = 840.
    const std::size_t first = (std::size_t(area.y) * texture.Width() + area.x) * texture.BytesPerPixel();
    const GLenum format = texture.GetFormat() == TextureFormat::Alpha8 ? GL_RED : GL_RGBA;
    // The rows of the area lie a full texture width apart. It goes back to 0 because the mipmaps
    // below are packed tightly.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, texture.Width());
    glTexSubImage2D(GL_TEXTURE_2D, 0, area.x, area.y, area.width, area.height, format, GL_UNSIGNED_BYTE,
                    &texture.Bytes()[first]);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    if (!usesMipmaps) return;

    // GL could make the mipmaps, but only of the whole texture.
    Bitmap mipmap;
    for (int level = 1; level <= Texture::MipmapLevels; ++level) {
        // The first level is cut out of the whole texture, while later ones halve the piece made
        // just before, which starts at (0, 0). An area at x = 16 lands at 8 on level 1 and at 4 on
        // level 2.
        mipmap = level == 1 ? Bitmap::Halve(texture.Bytes(), texture.Width(), area)
                            : Bitmap::Halve(mipmap.bytes, mipmap.width, {0, 0, mipmap.width, mipmap.height});
        glTexSubImage2D(GL_TEXTURE_2D, level, area.x >> level, area.y >> level, mipmap.width, mipmap.height, GL_RGBA,
                        GL_UNSIGNED_BYTE, mipmap.bytes.data());
    }
}

void Scissor(const PixelRect& area) {
    glScissor(area.x, area.y, area.width, area.height);
}

// Clearing heeds the scissor and not the viewport, so the scissor is what limits it to the area.
void ClearArea(const PixelRect& area, Color color) {
    const Color premultiplied = Premultiplied(color);
    Scissor(area);
    glClearColor(premultiplied.r, premultiplied.g, premultiplied.b, premultiplied.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

// The stencil buffer counts the masks that a pixel lies in.
void ApplyMasks(const DrawList::State& state) {
    using enum DrawList::MaskStep;
    if (state.maskStep == None) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    // A mask adds 1 only where the count equals its depth. Where its own triangles overlap, the
    // second one finds a higher count and adds nothing. Eight bits have room for 255 nested masks.
    glStencilFunc(GL_EQUAL, state.maskDepth, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, state.maskStep == Push ? GL_INCR : state.maskStep == Pop ? GL_DECR : GL_KEEP);
}

} // namespace

// The context must be current before this runs. The white texture stands in wherever a batch has
// none, so shaders can sample without a special case.
GraphicsDevice::GraphicsDevice() : white_(New<Texture>()) {
    if (current) throw InvalidOperationException("There is a graphics device already.");
    current = this;
    static std::once_flag isHeapPrepared;
    std::call_once(isHeapPrepared, PrepareHeap);
    white_->SetPixel(0, 0, Color::White());
    white_->Filter(TextureFilter::Nearest);

    glGenVertexArrays(1, &vertexArray_);
    // The vertex array remembers the index buffer and the attribute layout, so both buffers are
    // bound before the layout is described. They stay bound, and Draw only refills them.
    glBindVertexArray(vertexArray_);
    glGenBuffers(1, &vertexBuffer_);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
    glGenBuffers(1, &indexBuffer_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    DescribeVertices();

    // Rows of one-byte pixels are packed without padding. With GL's usual alignment of 4, widths
    // that aren't multiples of 4 would come out slanted.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glDisable(GL_DITHER);
    // The scissor test stays on for good, so whatever clears, draws or copies has to set the area
    // first.
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    // Colours are premultiplied. With an alpha of 0 the target is kept in full and the light is
    // added to it, which is how additive pieces work.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

GraphicsDevice::~GraphicsDevice() {
    // Forget takes the entry out of the map, so the loop starts from the front each time until
    // nothing is left.
    while (!surfaces_.empty())
        Forget(*surfaces_.begin()->first);
    for (const auto& [shader, program] : programs_)
        glDeleteProgram(program.name);
    glDeleteBuffers(1, &vertexBuffer_);
    glDeleteBuffers(1, &indexBuffer_);
    glDeleteVertexArrays(1, &vertexArray_);
    current = nullptr;
}

GraphicsDevice* GraphicsDevice::Current() {
    return current;
}

GraphicsFacts GraphicsDevice::Facts() const {
    const auto text = [](GLenum name) { return std::string(reinterpret_cast<const char*>(glGetString(name))); };
    const auto number = [](GLenum name) {
        GLint value = 0;
        glGetIntegerv(name, &value);
        return value;
    };
    // The level joins both numbers of the version: 3.2 gives 32.
    return {.name = text(GL_RENDERER),
            .vendor = text(GL_VENDOR),
            .version = text(GL_VERSION),
            .level = 10 * number(GL_MAJOR_VERSION) + number(GL_MINOR_VERSION),
            .maxTextureSize = number(GL_MAX_TEXTURE_SIZE),
            .maxDrawBuffers = number(GL_MAX_DRAW_BUFFERS),
            .maxSamples = number(GL_MAX_SAMPLES)};
}

void GraphicsDevice::Draw(const DrawList& list, const RenderTexture& target) {
    const DrawList::View& view = list.GetView();
    if (view.viewport.IsEmpty()) return;
    // The target is bound before the background is cleared, and a list without batches still
    // clears it.
    Surface& surface = BindTarget(target);
    glViewport(view.viewport.x, view.viewport.y, view.viewport.width, view.viewport.height);
    if (view.background) ClearArea(view.viewport, *view.background);
    if (list.Batches().empty()) return;

    // The preparation makes programs and storage but uploads no pixels. Changes recorded until the
    // batches are drawn are therefore still picked up by DrawBatch.
    SpriteAtlas::Instance().PaintWaiting([&] { PrepareBatches(list); });
    if (list.UsesMasks()) PrepareStencil(surface, target);
    // Giving the whole buffer anew lets the driver hand out fresh memory while earlier draws still
    // read the old.
    glBufferData(GL_ARRAY_BUFFER, list.Vertices().size_bytes(), list.Vertices().data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, list.Indices().size_bytes(), list.Indices().data(), GL_STREAM_DRAW);
    for (const DrawList::Batch& batch : list.Batches()) {
        // A texture can't be read while it is drawn into.
        if (batch.state.texture != &target) DrawBatch(batch, view.worldToClip, target.Size());
    }
}

GraphicsDevice::Surface& GraphicsDevice::BindTarget(const RenderTexture& target) {
    // This makes the storage that the framebuffer is about to be attached to.
    Surface& surface = BindTexture(target, 0);
    if (surface.framebuffer) {
        glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
        return surface;
    }
    glGenFramebuffers(1, &surface.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, surface.texture, 0);
    // New storage holds undefined pixels, so a target starts out transparent even if the list has
    // no background.
    ClearArea(target.Area(), Color::Clear());
    return surface;
}

GraphicsDevice::Surface& GraphicsDevice::BindTexture(const Texture& texture, int unit) {
    Surface& surface = BindStorage(texture, unit);
    // A render texture's pixels come from drawing, so its recorded changes are dropped without an
    // upload. For others only the part in use is sent.
    for (const PixelRect& area : texture.changes_) {
        if (!IsTarget(texture)) Upload(texture, area.Intersection(texture.UsedArea()));
    }
    texture.changes_.clear();
    return surface;
}

GraphicsDevice::Surface& GraphicsDevice::BindStorage(const Texture& texture, int unit) {
    // Another filter may need room for mipmaps, and storage can't grow.
    if (texture.samplingChanged_ && !IsTarget(texture)) Forget(texture);
    // A texture seen for the first time gets an empty entry here, and so does one that was just
    // forgotten. GL gives no texture the name 0, which therefore marks it as new.
    Surface& surface = surfaces_[&texture];
    const bool isNew = surface.texture == 0;
    if (isNew) glGenTextures(1, &surface.texture);
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, surface.texture);
    if (isNew) {
        Allocate(texture);
        // Nothing has been uploaded yet, so the whole area counts as changed. The next BindTexture
        // sends it.
        texture.changes_ = {texture.Area()};
    }
    // The flag is reset first, whatever isNew says. If it stayed set, the next bind would throw
    // the texture away again.
    if (std::exchange(texture.samplingChanged_, false) || isNew) SetSampling(texture);
    return surface;
}

// The driver's slow first steps, which need no pixels yet.
void GraphicsDevice::PrepareBatches(const DrawList& list) {
    for (const DrawList::Batch& batch : list.Batches()) {
        // Compiles and links a shader that hasn't been used before.
        ProgramOf(*batch.state.shader);
        if (batch.state.texture && !IsTarget(*batch.state.texture)) BindStorage(*batch.state.texture, 0);
    }
}

// Expects the target's framebuffer to be bound. The stencil buffer is made with the first list
// that has masks and then kept, but it is cleared for every such list, because the counts must
// start at 0.
void GraphicsDevice::PrepareStencil(Surface& surface, const RenderTexture& target) {
    if (!surface.stencil) {
        glGenRenderbuffers(1, &surface.stencil);
        glBindRenderbuffer(GL_RENDERBUFFER, surface.stencil);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, target.Width(), target.Height());
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, surface.stencil);
    }
    Scissor(target.Area());
    glClear(GL_STENCIL_BUFFER_BIT);
}

void GraphicsDevice::DrawBatch(const DrawList::Batch& batch, const Matrix4& worldToClip, Vector2 targetSize) {
    const DrawList::State& state = batch.state;
    const Program& program = ProgramOf(*state.shader);
    const Texture& texture = state.texture ? *state.texture : *white_;
    // A shader that failed to link has the name 0, and its batches are left out.
    if (!program.name || IsUndrawnTarget(texture)) return;

    glUseProgram(program.name);
    // Unit 1 comes first, so that unit 0 is the active one afterwards.
    if (state.shader->SecondTexture()) BindTexture(state.secondTexture ? *state.secondTexture : *white_, 1);
    BindTexture(texture, 0);
    glUniformMatrix4fv(program.worldToClip, 1, GL_FALSE, worldToClip.Data());
    // One pixel of the main texture, measured in uv: for a width of 200 it is 0.005.
    glUniform2f(program.texelSize, 1.0f / texture.Width(), 1.0f / texture.Height());
    glUniform2f(program.targetSize, targetSize.x, targetSize.y);
    // The shader here is the resolved one, so its number of properties fits the values that
    // resolving left.
    glUniform4fv(program.values, GLsizei(state.shader->Properties().size()), &state.values[0].x);
    Scissor(state.clip);
    ApplyMasks(state);
    // GL wants the start in bytes: index 6 begins at byte 24.
    glDrawElements(GL_TRIANGLES, batch.indexCount, GL_UNSIGNED_INT,
                   reinterpret_cast<void*>(batch.firstIndex * sizeof(std::uint32_t)));
}

// Its memory on the device would hold anything.
bool GraphicsDevice::IsUndrawnTarget(const Texture& texture) const {
    // An unknown render texture has no surface yet. This must be asked before BindTexture, which
    // would create one.
    return !surfaces_.contains(&texture) && IsTarget(texture);
}

const GraphicsDevice::Program& GraphicsDevice::ProgramOf(const Shader& shader) {
    // The entry stays even if linking fails, so a broken shader is logged once and not compiled
    // again for each batch.
    const auto [entry, isNew] = programs_.try_emplace(&shader);
    Program& program = entry->second;
    if (!isNew) return program;
    program.name = Link(shader);
    if (!program.name) return program;

    // A uniform that the compiler has dropped gets the location -1, which GL ignores when it is
    // set.
    program.worldToClip = glGetUniformLocation(program.name, "worldToClip");
    program.texelSize = glGetUniformLocation(program.name, "texelSize");
    program.targetSize = glGetUniformLocation(program.name, "targetSize");
    program.values = glGetUniformLocation(program.name, "propertyValues");
    glUseProgram(program.name);
    // Samplers start out at unit 0, which suits the main texture. Only the second one has to be
    // told, and that needs the program in use.
    glUniform1i(glGetUniformLocation(program.name, "secondTexture"), 1);
    return program;
}

void GraphicsDevice::Present(const RenderTexture& picture) {
    // Binds the picture for both reading and drawing; the next call turns only the drawing side to
    // the window. The copy heeds the scissor too, so it is opened to the whole picture.
    BindTarget(picture);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    Scissor(picture.Area());
    const int width = picture.Width(), height = picture.Height();
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// The span must hold 4 bytes per pixel, 24 for a picture of 3 by 2. The bottom row comes first.
void GraphicsDevice::ReadPixels(const RenderTexture& source, std::span<std::uint8_t> bytes) {
    BindTarget(source);
    glReadPixels(0, 0, source.Width(), source.Height(), GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
}

void GraphicsDevice::Forget(const Texture& texture) {
    // A texture that the device never saw is no mistake and changes nothing.
    const auto node = surfaces_.extract(&texture);
    if (!node) return;
    // GL skips the name 0, so a surface without a framebuffer or stencil buffer needs no check.
    glDeleteFramebuffers(1, &node.mapped().framebuffer);
    glDeleteRenderbuffers(1, &node.mapped().stencil);
    glDeleteTextures(1, &node.mapped().texture);
}

} // namespace Engine
