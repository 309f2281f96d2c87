/*
 * Checks what an element hears from its display before, during and after it is shown, by
 * collecting every call in one string.
 */
#include "framework/view/behaviours/ModularDisplay.h"

#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct SceneDisplay : AModularDisplay<Ref<Scene>> {};

struct NameElement : AModularDisplayElement<Ref<Scene>> {
    // A plus marks linked data and a minus data about to go, so the string records order as well
    // as content.
    void OnLinkedDataChanged(Ref<Scene> data) override { heard += data ? "+" + data->Name() : "+none"; }
    void OnDataWillUnlink(Ref<Scene> data) override { heard += data ? "-" + data->Name() : "-none"; }
    std::string heard;
};

TEST(ModularDisplay, AnElementHearsOfEachChangeWhileItIsShown) {
    TestWorld world;
    const Ref<Scene> a = Scene::Create("a"), b = Scene::Create("b");
    const auto display = world.Add<SceneDisplay>();
    const auto element = world.Add<NameElement>();
    element->ParentModularDisplay(display);
    display->LinkData(a);

    element->OnShowView(nullptr);
    for (const Ref<Scene>& data : {a, Ref<Scene>(), Ref<Scene>(), b})
        display->LinkData(data);
    element->OnHideView(nullptr);
    display->LinkData(a);

    // Showing gives +a, and linking a again gives nothing. Clearing gives -a+none, and the second
    // clear nothing. Linking b gives only +b, as an empty Ref is never unlinked. Hiding gives -b,
    // and the last link goes unheard.
    EXPECT_EQ(element->heard, "+a-a+none+b-b");
}

} // namespace
} // namespace Qorv
