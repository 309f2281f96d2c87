/*
 * Checks the sound service, its effect player and its playlists by what can be heard after some
 * game time. The fixture joins a TestGame to the test framework, and its helpers build the service
 * or a playlist of three short songs. A test then moves time on with RunSeconds or RunFrames and
 * compares the names that Heard returns. The waits are chosen against the length of a song or a
 * fade, so a change to one calls for a look at the other.
 */
#include "engine/widgets/Button.h"
#include "game/common/sound/SoundManager.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

struct SoundTest : testing::Test, TestGame {
    Ref<SoundManager> StartService() {
        return Instantiate(Assets::Load<SceneObject>("services/sound"))->GetComponent<SoundManager>();
    }

    // Three songs of about half a second, "a", "b" and "c".
    Ref<PlaylistController> BuildPlaylist(const std::string& fields, const std::string& fieldsOfB = "") {
        for (const char* id : {"test/a", "test/b", "test/c"})
            Assets::Define(id, R"({"$type": "SoundClip", "tempo": 120, "loops": true, "tracks": [
                {"tones": [{}], "notes": "C4 . . ."}]})");
        // The pieces are spliced in as text: fields must hold at least one entry, since a comma
        // follows it, and fieldsOfB must bring its own leading comma.
        return Build(R"({"components": [{"$type": "PlaylistController", "StartOnAwake": true, )" + fields +
                     R"(, "Playlist": [{"AudioClip": "test/a"}, {"AudioClip": "test/b")" + fieldsOfB +
                     R"(}, {"AudioClip": "test/c"}]}]})")
            ->GetComponent<PlaylistController>();
    }

    // Joins the names of all clips that are playing, so a comparison with "b" also proves that no
    // other song sounds, and silence gives an empty string.
    static std::string Heard(const Component& player) {
        std::string names;
        for (const Ref<AudioSource>& source : player.GetComponentsInChildren<AudioSource>())
            if (source->IsPlaying()) names += source->Clip()->Name();
        return names;
    }

    static float LoudestOf(const Component& player) {
        float volume = 0;
        for (const Ref<AudioSource>& source : player.GetComponentsInChildren<AudioSource>())
            volume = std::max(volume, source->Volume());
        return volume;
    }
};

TEST_F(SoundTest, SourcesAreReusedButNotThatOfAPausedLoop) {
    SoundEffectPlayer& player = StartService()->GetSoundEffectPlayer();
    const SoundHandle drums = player.PlaySound("battledrums", 0.5f).value();
    player.PauseSound(true, drums);
    EXPECT_FALSE(player.PlaySound("Coin"));
    RunSeconds(2);
    player.PlaySound("Coin");
    // The paused drums hold on to their source, so the coin needs a second one, and it alone is
    // heard.
    EXPECT_EQ(player.GetTransform().ChildCount(), 2);
    EXPECT_EQ(Heard(player), "coin");

    player.PauseSound(false, drums);
    RunSeconds(20);
    EXPECT_EQ(Heard(player), "battle-drums");
    EXPECT_EQ(player.GetSoundVolume(drums), 0.5f);

    player.StopSound(drums);
    player.PlaySound("Coin");
    // The handle is spent by now. Stopping it again must not silence the coin, even if that plays
    // on the source the drums had.
    player.StopSound(drums);
    EXPECT_EQ(Heard(player), "coin");
    EXPECT_FALSE(player.PlaySound("Trumpet"));
    EXPECT_EQ(TakeWarnings().size(), 1);
}

TEST_F(SoundTest, SongsFollowEachOtherAsThePlaylistSays) {
    const struct {
        const char *fields, *fieldsOfB, *order;
    } cases[] = {{R"("Autoplay": true, "WrapAround": true)", "", "abca"},
                 {R"("Autoplay": true)", "", "abc"},
                 {R"("Autoplay": true)", R"(, "HideFromAutoplay": true)", "ac"},
                 {R"("Autoplay": true)", R"(, "LoopUntilSkipped": true)", "ab"},
                 {R"("Autoplay": false)", "", "a"}};
    for (const auto& [fields, fieldsOfB, order] : cases) {
        const auto playlist = BuildPlaylist(fields, fieldsOfB);
        // A name is added only when it differs from what was heard last, and silence adds nothing,
        // because every string ends with the empty one. The 105 frames let a fourth song begin but
        // no fifth, hence "abca" in the first case.
        std::string heard;
        for (int frame = 0; frame < 105; ++frame, RunFrames())
            if (!heard.ends_with(Heard(*playlist))) heard += Heard(*playlist);
        EXPECT_EQ(heard, order) << fields << fieldsOfB;
    }
}

TEST_F(SoundTest, TheTwoSongsOfTheMenuTakeTurnsAndLeaveTheDungeonsOut) {
    const PlaylistController& music = StartService()->GetPlaylistController();
    Time::Scale(0); // As under the result of a battle.
    for (const char* song : {"menu-song", "second-song", "menu-song"}) {
        RunSeconds(2);
        EXPECT_EQ(Heard(music), song);
        EXPECT_EQ(LoudestOf(music), 1);
        // With the two seconds above, a pass lasts half a second longer than its song, so the next
        // pass begins inside the following song.
        RunSeconds(music.CurrentPlaylistItem()->AudioClip->Length() - 1.5f);
    }
}

TEST_F(SoundTest, ChangesInTheMiddleOfAFadeLeaveTheRightSongPlaying) {
    const auto playlist = BuildPlaylist(R"("WrapAround": true)", R"(, "LoopUntilSkipped": true)");
    const PlaybackOptions slowly(New<TransitionParameters>(0.3f));
    playlist->PlayPrevious(slowly);
    RunFrames(3);
    playlist->PlaySong("B", slowly);
    // This outlasts the fade of 0.3 seconds. The song b loops until skipped, so it is still there
    // although it lasts only about half a second.
    RunSeconds(0.4);
    EXPECT_EQ(Heard(*playlist), "b");

    // Three frames into its fade a stop also reports Pausing, and Resume has to bring the song
    // back from either.
    for (const auto interrupt : {&PlaylistController::Pause, &PlaylistController::Stop}) {
        (*playlist.*interrupt)(slowly);
        RunFrames(3);
        EXPECT_EQ(playlist->GetPlaybackState(), PlaybackState::Pausing);
        playlist->Resume(slowly);
        RunSeconds(1);
        EXPECT_EQ(Heard(*playlist), "b");
    }

    playlist->Stop(slowly);
    RunSeconds(0.4);
    EXPECT_EQ(Heard(*playlist), "");
}

TEST_F(SoundTest, APauseHoldsThoughItsSongEndsDuringTheFade) {
    for (const auto& [autoplay, next] : {std::pair("true", "b"), {"false", ""}}) {
        const auto playlist = BuildPlaylist(Format(R"("Autoplay": {0})", autoplay));
        // The song ends at about 0.5 seconds, inside the fade that runs from 0.3 to 0.7, and the
        // next one must wait for Resume even with autoplay on.
        RunSeconds(0.3);
        playlist->Pause(PlaybackOptions(New<TransitionParameters>(0.4f)));
        RunSeconds(1);
        EXPECT_EQ(playlist->GetPlaybackState(), PlaybackState::Paused);
        EXPECT_EQ(Heard(*playlist), "");
        playlist->Resume();
        RunFrames(3);
        EXPECT_EQ(Heard(*playlist), next);
        EXPECT_EQ(playlist->IsPlaying(), *next != 0);
    }
}

TEST_F(SoundTest, AnEmptyPlaylistHasNothingToWrapAroundTo) {
    const auto playlist = Build(R"({"components": [{"$type": "PlaylistController", "WrapAround": true}]})")
                              ->GetComponent<PlaylistController>();
    playlist->PlayNext();
    playlist->PlayPrevious();
    EXPECT_EQ(playlist->GetPlaybackState(), PlaybackState::Stopped);
}

TEST_F(SoundTest, VolumesReachTheMixerAndOutliveAReboot) {
    const auto music = Assets::Load<AudioBus>("sounds/mixer/music");
    auto sound = StartService();
    int changes = 0;
    sound->VolumeChangedSignal().AddListener([&](VolumeType, float) { ++changes; });
    // Volumes are held between 0 and 1 and become 20 * log10(volume) decibels, with -80 for
    // silence, so 0.1 gives -20. Going from 1.7, held at 1, to 1 is no change, which is why four
    // settings make three signals.
    for (const auto& [volume, decibels] : {std::pair{-0.2f, -80}, {1.7f, 0}, {1, 0}, {0.1f, -20}}) {
        sound->MusicVolume(volume);
        EXPECT_NEAR(music->Decibels(), decibels, 0.001);
    }
    EXPECT_EQ(changes, 3);

    Reboot();
    // The bus is moved away first, so that only the remembered volume can bring it back to -20.
    music->Decibels(0);
    StartService();
    EXPECT_NEAR(music->Decibels(), -20, 0.001);
}

TEST_F(SoundTest, TheButtonsOfTheKitClick) {
    const auto button = Build(R"({"template": "ui/kit/gold-button"})")->GetComponent<Button>();
    // This click comes before there is a service and must simply pass, while the one after
    // StartService is heard.
    button->OnClick().Invoke();
    const auto sound = StartService();
    button->OnClick().Invoke();
    EXPECT_EQ(Heard(sound->GetSoundEffectPlayer()), "click");
}

} // namespace
} // namespace Entities
