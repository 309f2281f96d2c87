#pragma once
// The real game with a player in a certain age, for tests that go shopping.
//
//   ShopVisit game(ShopVisit::CastleAge);
//   game.Enter();
//   game.BuyFromStore("Gems1");

#include "testing/BootedGame.h"

namespace Entities {

class ShopVisit : public BootedGame {
public:
    static constexpr int StoneAge = 0, BronzeAge = 1, CastleAge = 2, PowderAge = 3;

    // The function defines assets in place of the game's.
    explicit ShopVisit(int age, const std::function<void()>& defineAssets = {});

    void Enter() { TapAndWait("ShopTab"); }
    void Leave() { TapAndWait("BattleTab"); }
    // Scrolls the card into view, and taps its price, or the card itself if it has none.
    void TapCard(std::string_view path, double seconds = 0.5);
    void BuyFromStore(std::string_view path);
    // Backs out of the claim windows, one after another.
    void CloseWindows();

    // By the currency's ID.
    static int Balance(const std::string& currency);
    static void Balance(const std::string& currency, int amount);
    // The count of a holder under badges/shop/.
    static int Dots(const std::string& holder);
};

} // namespace Entities
