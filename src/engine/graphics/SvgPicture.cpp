/*
 * Turns the text of an .svg file into the data of a sprite and, on demand, into pixels. Parse
 * finds the root tag by plain text search, checks the numbers in it and keeps the whole text
 * beside them. Rasterise starts from that text again: RasteriseRows adds attributes to a copy's
 * root tag that select a strip of the drawing, and the strips are joined from the lowest up. It
 * counts on a viewBox that Parse has accepted.
 */
#include "engine/graphics/SvgPicture.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/graphics/Sprite.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <future>

namespace Engine {
namespace {

constexpr int PixelsWorthAThread = 150'000;
constexpr int MostBands = 6;

// From "<svg" up to its ">".
std::string_view RootTag(std::string_view text) {
    const std::size_t start = text.find("<svg");
    // Without "<svg", start is npos and this search fails too, so one check covers both cases.
    const std::size_t end = text.find('>', start);
    if (end == text.npos) throw FormatException("There is no svg element.");
    // The slash of a self-closing tag is left out, so that attributes can be inserted at the end
    // of the view.
    return text.substr(start, end - start - (text[end - 1] == '/'));
}

std::optional<std::string_view> Attribute(std::string_view tag, const std::string& name) {
    const std::size_t at = tag.find(name + '=');
    const std::size_t quote = at + name.size() + 1;
    if (at == tag.npos || quote == tag.size()) return std::nullopt;
    return tag.substr(quote + 1, tag.find(tag[quote], quote + 1) - quote - 1);
}

// A missing attribute gives nothing, which leaves the default to the caller; a malformed one
// throws.
template <std::size_t Count>
std::optional<std::array<float, Count>> NumbersOf(std::string_view tag, const std::string& name) {
    const std::optional<std::string_view> text = Attribute(tag, name);
    if (!text) return std::nullopt;
    const char* next = text->data();
    const char* end = next + text->size();
    const auto skipGap = [&] { next = std::find_if(next, end, [](char c) { return c != ' ' && c != ','; }); };

    std::array<float, Count> numbers;
    bool areNumbers = true;
    for (float& number : numbers) {
        skipGap();
        const std::from_chars_result read = std::from_chars(next, end, number);
        // from_chars also reads "inf" and "nan", which isfinite turns down. After a failed read
        // the number is unset, and && keeps it from being looked at.
        areNumbers &= read.ec == std::errc() && std::isfinite(number);
        next = read.ptr;
    }
    skipGap();
    if (!areNumbers || next != end) throw FormatException(name + " must be " + std::to_string(Count) + " number(s).");
    return numbers;
}

Vector2 PivotOf(std::string_view tag, const Rect& viewBox) {
    if (const auto pivot = NumbersOf<2>(tag, "data-pivot")) return {(*pivot)[0], (*pivot)[1]};
    // The formula below would give (0, 1) here, the upper left corner.
    if (viewBox.Min() == Vector2::Zero()) return {0.5f, 0.5f};
    // A viewBox of "-32 -96 128 128" gives 32 / 128 = 0.25 and (-96 + 128) / 128 = 0.25.
    return {-viewBox.x / viewBox.width, viewBox.YMax() / viewBox.height}; // A drawing's y points down.
}

std::optional<TextureWrap> OwnTextureOf(std::string_view tag) {
    const std::optional<std::string_view> wrap = Attribute(tag, "data-texture");
    if (!wrap) return std::nullopt;
    if (wrap == "clamp") return TextureWrap::Clamp;
    if (wrap == "repeat") return TextureWrap::Repeat;
    throw FormatException("data-texture must be \"clamp\" or \"repeat\".");
}

// From the row `first` up to before `end`, counted from below, of the picture at that size.
std::optional<Bitmap> RasteriseRows(const std::string& text, int width, int height, int first, int end) {
    const std::string_view tag = RootTag(text);
    const auto [x, y, viewWidth, viewHeight] = NumbersOf<4>(tag, "viewBox").value();
    const double rowHeight = double(viewHeight) / height;
    const int rows = end - first;

    // The reader takes the last of two equal attributes. This makes the viewBox fill whole pixels on both axes, so
    // that a picture which is opaque up to its border has no seam there.
    std::string sized = text;
    // Rows count from below but y points down, hence height - end. With 600 rows for a viewBox 300
    // high, the rows 0 to 200 start at y + 400 * 0.5 = y + 200 and are 100 high: the lowest third.
    sized.insert(tag.data() + tag.size() - text.data(),
                 Format(" viewBox='{0} {1} {2} {3}' preserveAspectRatio='none' width='{4}' height='{5}'", x,
                        y + (height - end) * rowHeight, viewWidth, rows * rowHeight, width, rows));
    std::optional<Bitmap> bitmap = Bitmap::FromSvg(sized);
    // Rasterise copies the strips back to back, so one of another size would shift all that
    // follow.
    return bitmap && bitmap->width == width && bitmap->height == rows ? std::move(bitmap) : std::nullopt;
}

} // namespace

SvgPicture SvgPicture::Parse(std::string text) {
    SvgPicture picture{.text = std::move(text)};
    // The view points into picture.text, so it has to be taken after the move.
    const std::string_view tag = RootTag(picture.text);
    const auto [x, y, width, height] = NumbersOf<4>(tag, "viewBox").value_or(std::array<float, 4>{});
    if (width <= 0 || height <= 0) throw FormatException("The svg element needs a viewBox with a size.");
    const auto [left, top, right, bottom] = NumbersOf<4>(tag, "data-edges").value_or(std::array<float, 4>{});
    if (std::min({left, top, right, bottom}) < 0 || left + right > width || top + bottom > height)
        throw FormatException("data-edges don't fit into the viewBox.");

    picture.size = {width, height};
    picture.edges = {.left = left, .bottom = bottom, .right = right, .top = top};
    // PivotOf divides by the viewBox's size, so this must stay behind the check above.
    picture.pivot = PivotOf(tag, {x, y, width, height});
    picture.pixelsPerUnit =
        NumbersOf<1>(tag, "data-pixels-per-unit").value_or(std::array{Sprite::DefaultPixelsPerUnit})[0];
    if (picture.pixelsPerUnit <= 0) throw FormatException("data-pixels-per-unit must be above 0.");
    picture.zoom = NumbersOf<1>(tag, "data-zoom").value_or(std::array{1.0f})[0];
    if (picture.zoom <= 0) throw FormatException("data-zoom must be above 0.");
    picture.ownTexture = OwnTextureOf(tag);
    return picture;
}

std::optional<Bitmap> SvgPicture::Rasterise(int width, int height) const {
    // 600 x 500 pixels make 2 bands, 1000 x 1000 reach the limit of 6. The height as a bound
    // leaves no band without a row.
    const int bandCount = std::min({width * height / PixelsWorthAThread, height, MostBands});
    if (bandCount < 2) return RasteriseRows(text, width, height, 0, height);

    std::vector<std::future<std::optional<Bitmap>>> bands;
    for (int band = 0; band < bandCount; ++band) {
        // One band's end is the next one's start, so rounding neither drops nor repeats a row:
        // 1000 rows in 6 bands split at 166, 333, 500, 666 and 833.
        bands.push_back(std::async(std::launch::async, RasteriseRows, std::cref(text), width, height,
                                   height * band / bandCount, height * (band + 1) / bandCount));
    }
    Bitmap whole = Bitmap::Blank(width, height);
    auto next = whole.bytes.begin();
    for (auto& band : bands) {
        const std::optional<Bitmap> rows = band.get();
        // Leaving early still waits for the other bands, because the future of std::async blocks
        // in its destructor. So text outlives the threads that refer to it.
        if (!rows) return std::nullopt;
        next = std::ranges::copy(rows->bytes, next).out;
    }
    return whole;
}

} // namespace Engine
