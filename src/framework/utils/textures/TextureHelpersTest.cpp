#include "framework/utils/textures/BlurHelper.h"
#include "framework/utils/textures/TextureUtils.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(BlurHelper, SpreadsAPixelOverABoxAndRepeatsTheEdge) {
    const auto texture = New<Texture>(4, 3);
    texture->SetPixel(0, 1, Color::Red());
    const auto original = TextureUtils::GetCopy(texture);
    EXPECT_EQ(BlurHelper::Blur(texture, 1, 0)->GetPixel(0, 1), Color::Red());

    BlurHelper::Blur(texture, 1, 1);
    for (const auto& [x, red] : {std::pair{0, 2 / 9.0}, {1, 1 / 9.0}, {2, 0}})
        EXPECT_NEAR(texture->GetPixel(x, 2).r, red, 0.005);
    EXPECT_EQ(texture->GetPixel(3, 0), Color::Black());
    EXPECT_EQ(original->GetPixel(0, 1), Color::Red());
}

TEST(TextureUtils, CopiesWhatFitsInTheFormatOfTheDestination) {
    const auto mask = New<Texture>(3, 1, TextureFormat::Alpha8);
    mask->Write(mask->Area(), std::vector<std::uint8_t>{255, 255, 255});
    TextureUtils::ToTexture2D(New<RenderTexture>(2, 4), mask);
    EXPECT_EQ(mask->GetPixel(1, 0).a, 0);
    EXPECT_EQ(mask->GetPixel(2, 0).a, 1);

    EXPECT_FALSE(TextureUtils::IsSubTexture(New<Sprite>(mask)));
    EXPECT_TRUE(TextureUtils::IsSubTexture(New<Sprite>(mask, Rect(0, 0, 2, 1), Vector2())));
}

} // namespace
} // namespace Qorv
