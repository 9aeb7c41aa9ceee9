/*
 * Checks which clips are heard as volumes, pauses, loops and timed cooking sounds meet. The tests
 * call AudioManager, let the app's time run and then look at the AudioSource objects in the scene,
 * found by clip name. The fixture supplies clips of eight seconds and the table that tells loops,
 * music and pause exceptions apart, so the times in the tests depend on that length. The last test
 * reads the packaged kitchen bundles instead.
 */
#include "content/audio/AudioManager.h"

#include <gtest/gtest.h>

#include "content/audio/AudioConstant.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Scenes.h"
#include "packer/sounds/Samples.h"
#include "support/TestApp.h"

namespace {

struct AudioManagerTest : testing::Test {
    TestApp app;

    AudioManagerTest() {
        for (const char* name : {"tune", "fry", "alarm", "Music_Map", "Music_Bg_GamePlay"})
            AudioManager::list_clip_basic.Get()[name] = Clip(name, 8);
        // The clip fry is in no list, so it follows the sound volume and is silent in a pause. The
        // clip tune is music and loops, and alarm may begin in a pause.
        AudioManager::GetPathAudioFromJson({{"audio_loop", {"tune"}},
                                            {"audio_music", {"tune", "Music_Map", "Music_Bg_GamePlay"}},
                                            {"audio_ignor_pause", {"alarm"}}});
    }
    static AudioClipPtr Clip(const char* name, float seconds) {
        return AudioClip::FromBytes(name, packer::ToWav(packer::Samples(packer::SampleCount(seconds))));
    }
    // Returns null while the manager's object or the child of that name is not there, so IsHeard
    // is simply false for a clip that has no player yet.
    static Ref<AudioSource> Player(const char* name) {
        const auto all = Scenes::FindObject("AudioManager");
        const auto player = all ? all->Child(name) : nullptr;
        return player ? player->Get<AudioSource>() : nullptr;
    }
    static bool IsHeard(const char* name) { return Player(name) && Player(name)->IsPlaying(); }
};

}  // namespace

TEST_F(AudioManagerTest, ThePlayerSwitchesMusicAndSoundsOffApart) {
    AudioConstant::SetVolumeSound(0);
    AudioManager::PlayMusicNormal("fry");
    AudioManager::PlayMusicNormal("tune");
    EXPECT_FALSE(IsHeard("fry"));
    EXPECT_TRUE(IsHeard("tune"));
    AudioConstant::SetVolumeSound(0.5f);
    AudioConstant::SetVolumeMusic(0);
    AudioManager::PlayMusicNormal("fry");
    AudioManager::PlayMusicNormal("Music_Map");
    // The sound volume reaches the player of fry although the music volume is zero at this moment.
    EXPECT_EQ(Player("fry")->Volume(), 0.5f);
    EXPECT_FALSE(IsHeard("Music_Map"));
    AudioManager::PlayMusicNormal("no such clip");
}

TEST_F(AudioManagerTest, InAPauseOnlyWhatTheTableExceptsBegins) {
    AudioManager::PlayMusicNormal("tune");
    AudioManager::PauseAllMusic();
    EXPECT_FALSE(IsHeard("tune"));
    AudioManager::PlayMusicNormal("alarm");
    AudioManager::PlayMusicNormal("fry");
    EXPECT_TRUE(IsHeard("alarm"));
    EXPECT_FALSE(IsHeard("fry"));
    // The second argument lets a sound begin in spite of the pause.
    AudioManager::PlayMusicNormal("fry", true);
    EXPECT_TRUE(IsHeard("fry"));
    AudioManager::StopOneMusic("fry");

    AudioManager::UnPauseAllMusic(true);
    EXPECT_TRUE(IsHeard("tune"));
    EXPECT_FALSE(IsHeard("fry"));
    // Nobody asked for this clip: ending the pause with true starts the game's background music by
    // itself.
    EXPECT_TRUE(IsHeard("Music_Bg_GamePlay"));
}

TEST_F(AudioManagerTest, AClipPlaysOnceAtATime) {
    // A clip in this list is preferred to the basic one of the same name, and its player's name
    // gets the prefix GP_. Two seconds instead of eight also show which one plays.
    AudioManager::list_clip_game_play.Get()["fry"] = Clip("fry", 2);
    AudioManager::PlayMusicNormal("fry");
    app.Run(1.5);
    AudioManager::PlayMusicNormal("fry");
    app.Run(1.5);
    // The second call starts the clip again at 1.5 seconds, so it ends at 3.5: still heard at 3,
    // silent at 4. One child in all shows that the same player was used.
    EXPECT_TRUE(IsHeard("GP_fry"));
    EXPECT_EQ(Player("GP_fry")->Owner().Parent()->Children().size(), 1u);
    app.Run(1);
    EXPECT_FALSE(IsHeard("GP_fry"));
}

TEST_F(AudioManagerTest, ALoopEndsWhenTheTableIsReadAgain) {
    AudioManager::PlayMusicNormal("tune");
    const auto loop = Player("tune");
    // Nine seconds are more than the clip's eight, so it can still play only because it loops.
    app.Run(9);
    EXPECT_TRUE(loop->IsPlaying());
    AudioManager::GetPathAudioFromJson({});
    // The reference turns empty because the player's object is gone, not just silent.
    EXPECT_FALSE(loop);
}

TEST_F(AudioManagerTest, TheSliderIsHeardAtOnce) {
    AudioManager::PlayMusicRealtime(0.3f);
    EXPECT_TRUE(IsHeard("Music_Map"));
    AudioManager::PlayMusicRealtime(0.3f);
    EXPECT_EQ(Player("Music_Map")->Volume(), 0.3f);
    AudioManager::StopMusicSingle(TypeAudio::Music_Map);
    EXPECT_FALSE(IsHeard("Music_Map"));
    // No player was made for this clip, so the call leaves an error in the log and changes nothing
    // else here.
    AudioManager::UnPauseSingleAudio(TypeAudio::Combo3);
    EXPECT_EQ(app.TakeErrors(), std::vector<std::string>{"k ton tai Combo3"});
}

TEST_F(AudioManagerTest, ACookingSoundLastsAsLongAsItIsNeeded) {
    // Asked for again after a second: when it ends, counted from the beginning.
    const std::pair<float, float> cases[] = {{5, 6}, {2, 5}};
    for (const auto& [second, end] : cases) {
        AudioManager::ResetMusicGamePlay();
        AudioManager::PlaySoundCooking("fry", 5);
        app.Run(1);
        AudioManager::PlaySoundCooking("fry", second);
        // One second has passed already, so this stops 0.1 before the end, and the next step goes
        // 0.1 beyond it.
        app.Run(end - 1.1);
        EXPECT_TRUE(IsHeard("fry")) << second;
        app.Run(0.2);
        EXPECT_FALSE(IsHeard("fry")) << second;
    }
    AudioManager::PlaySoundCooking("fry", 5);
    // The reset drops the planned end but doesn't stop the sound: after 6 seconds the clip of
    // eight is still heard.
    AudioManager::ResetMusicGamePlay();
    app.Run(6);
    EXPECT_TRUE(IsHeard("fry"));
}

TEST_F(AudioManagerTest, APauseHoldsTheEndOfACookingSound) {
    AudioManager::PlaySoundCooking("fry", 2);
    app.Run(1);
    AudioManager::PauseAllMusic();
    app.Run(5);
    AudioManager::UnPauseAllMusic(true);
    // The five seconds of the pause don't count. Now 1 + 0.5 of the two seconds are used up, and
    // one second later the end has passed.
    app.Run(0.5);
    EXPECT_TRUE(IsHeard("fry"));
    app.Run(1);
    EXPECT_FALSE(IsHeard("fry"));
}

TEST(TypeAudio, EachHasItsClipInEveryKitchen) {
    TestApp app;
    for (const char* kitchen : {"sounds1", "sounds2", "sounds3"}) {
        const BundlePtr own = Bundle::Open(Paths::Application() / "Android" / kitchen);
        // A clip may come from the kitchen's own bundle or from the common resources. The value
        // None must have neither, and a new value of the enum needs a clip in one of the two for
        // all three kitchens.
        for (const auto& [type, name] : EnumNames<TypeAudio>())
            EXPECT_EQ(own->Get<AudioClip>(name) || Resources::Load<AudioClip>(std::string(name)),
                      type != TypeAudio::None)
                << kitchen << " " << name;
    }
}
