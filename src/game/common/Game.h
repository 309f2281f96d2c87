#pragma once
// The game's own game manager. To the framework's it adds what is known about this device: how often the game has been
// started, in which versions, and whether it may vibrate.

#include "framework/core/game/AGame.h"

namespace Qorv {
template <class T> class AVariable;
class Version;
} // namespace Qorv

namespace Entities {

class PersistentVersionListVariable;

class Game : public AGame {
public:
    static void Describe(TypeBuilder<Game>& type);

    // None while another kind of game manager runs.
    static Ref<Game> Instance() { return AGame::Instance().As<Game>(); }

    static bool VibrationsEnabled();
    static void VibrationsEnabled(bool enabled);
    // Of the starts that reached the end of loading.
    static int AppOpenCount();
    static void AppOpenCount(int count);
    static bool TryRegisterPlayedVersion(const Version& version);
    static bool HasPlayedVersion(const Version& version);

    bool IsFirstOpenInCurrentVersion() override;
    bool IsFirstOpen() override;

protected:
    // The loader moves it into the scene of the managers.
    bool UseDontDestroyOnLoad() const override { return false; }

private:
    Ref<AVariable<int>> AppOpenCountVariable_;
    Ref<PersistentVersionListVariable> PlayedVersionsVariable_;
    Ref<AVariable<bool>> ToggleVibrationsVariable_;
};

} // namespace Entities
