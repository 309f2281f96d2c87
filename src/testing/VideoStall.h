#pragma once
// What a view needs that sells something for a video or a price: scripted adverts, a wallet of coins, gems and tickets,
// a canvas to stand on, and info bubbles.

#include "framework/currency/global/ICurrencyManager.h"
#include "testing/ScriptedAds.h"

namespace Qorv {

class WindowManager;

struct VideoStall : Networks {
    // The providers are those of DefineOfferProvider, which `defineProviders` may call.
    explicit VideoStall(const std::function<std::vector<std::string>()>& defineProviders = nullptr);
    ~VideoStall() override;

    // Builds a view in the middle of the screen, where it is shown.
    Ref<SceneObject> Show(std::string_view json);
    // The active object of that name, on the canvas or in a bubble; none if there is none.
    Ref<SceneObject> Find(std::string_view name) const;
    // With a finger, and waits for a bubble to open or close.
    void Tap(const Ref<SceneObject>& object);
    void Tap(std::string_view name) { Tap(Find(name)); }
    void TapElsewhere();
    std::string TextOf(std::string_view name) const;

    // By the currency's ID.
    ACurrencyPocket<int>& Pocket(const std::string& currency) const;
    int Balance(const std::string& currency) const { return Pocket(currency).Value(); }
    void Balance(const std::string& currency, int value);

    Ref<ScriptedVideo> video = videos[0];
    Ref<ICurrencyManager> wallet;
    Ref<WindowManager> windows;
};

} // namespace Qorv
