/*
 * Checks when the sounds of a location start, fade, give way and stay in step with each other. The
 * fixture writes a game with a single small scene, holding music, two further voices, a drummer, a
 * song and an ambience, and starts it. The tests then let time pass and read volumes and
 * positions. Two of them use a mixdown, where the position of a sound depends on the samples taken
 * from it.
 */
#include "engine/animation/Animator.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Time.hpp"
#include "resources/Quarry.hpp"
#include "sounds/LocationSound.hpp"
#include "sounds/UISounds.hpp"
#include <future>

class LocationSoundsTest : public Quarry {
protected:
    // Keeps the real game.json and replaces just its list of scenes. Both files must be written
    // before Start, which loads the scene by its name. The voices refer to the music and the
    // drummer by id.
    void Visit(const std::string& scene)
    {
        Json game = Json::Parse(Files::Read("content/game.json"));
        game.Set("scenes", Json::List()).Items().emplace_back(scene);
        WriteContent("game.json", game.Write());
        WriteContent("scenes/" + scene + ".json", R"({ "objects": [
            { "template": "Audio Manager" }, { "template": "Interface Sounds" },
            { "id": "music", "name": "Music", "components": [ { "AudioSource": {} }, { "LocationMusic": { "defaultMusicClip": "Home Music", "portMusicClip": "Pour" } } ] },
            { "name": "Voice", "template": "Voice Of The Tune", "set": {
                "AudioSource": { "clip": "Home Music, Second Voice" }, "MusicPart": { "_tune": "@music:AudioSource" } } },
            { "name": "Drums", "template": "Voice Of The Tune", "set": {
                "AudioSource": { "clip": "Home Music, Third Voice" }, "MusicPart": { "_tune": "@music:AudioSource", "_fadeTime": 0, "_musician": "@drummer" } } },
            { "id": "drummer", "name": "Drummer", "components": [ { "Animator": { "_graph": "Drumming" } } ] },
            { "name": "Song", "components": [ { "AudioSource": { "clip": "Quest Complete" } } ] },
            { "name": "Ambience", "components": [ { "LocationAmbient": { "ambientClip": "Home Wind" } } ] } ] })");
        Start(scene);
    }
    static AudioSource& Music() { return *Find<AudioSource>("Music"); }
};

TEST_F(LocationSoundsTest, TheWindRisesAtOnceAndTheMusicAfterASilence)
{
    Visit("World_2");
    const AudioSource& wind = *Find<AudioSource>("Ambience");
    // Half a second gives half the volume, so the wind fades in over a second from the start. The
    // music is still silent at 3.9 s and at half volume at 4.5 s, so it begins at about 4 s.
    Wait(0.5);
    EXPECT_TRUE(wind.IsPlaying() && wind.isLooping);
    EXPECT_NEAR(wind.volume, 0.5f, 0.05f);
    Wait(3.4);
    EXPECT_EQ(wind.volume, 1);
    EXPECT_FALSE(Music().IsPlaying());
    Wait(0.6);
    EXPECT_EQ(Music().clip->name, "Home Music");
    EXPECT_NEAR(Music().volume, 0.5f, 0.05f);
    // A whole length further on, a clip that did not loop would have ended.
    Wait(Music().clip->length);
    EXPECT_TRUE(Music().IsPlaying());
    EXPECT_EQ(Music().volume, 1);

    for (const AudioSource* sound : std::initializer_list<const AudioSource*>{&wind, &Music()}) {
        // Switched off and on, both start from the beginning with their fade, and the music does
        // not repeat its silence of 4 s.
        sound->Owner().SetActive(false);
        sound->Owner().SetActive(true);
        Wait(0.5);
        EXPECT_TRUE(sound->IsPlaying() && sound->GetTime() < 1) << "it begins anew";
        EXPECT_NEAR(sound->volume, 0.5f, 0.05f);
    }
}

TEST_F(LocationSoundsTest, TheMusicAndItsFurtherVoicesRestWhileASongIsPlayed)
{
    Visit("World_2");
    const AudioSource& voice = *Find<AudioSource>("Voice");
    Wait(12);
    EXPECT_EQ(voice.volume, 1);
    // The tolerance is just over one frame of 0.02 s.
    EXPECT_NEAR(voice.GetTime(), Music().GetTime(), 0.021f);
    Time::SetScale(0);
    Wait(0.1);
    Time::SetScale(1);
    const AudioSource& drums = *Find<AudioSource>("Drums");
    EXPECT_EQ(drums.volume, 1) << "also after a pause";
    const Animator::StateInfo drummer = Find<Animator>("Drummer")->GetCurrentState();
    // The animator's time is a fraction of its loop, so it is multiplied by the length. The
    // remainder measures the distance to the nearest whole loop: with a loop of 2 s, 9.98 against
    // 0 gives -0.02, where a plain modulo would give 1.98.
    EXPECT_NEAR(std::remainder(drums.GetTime() - drummer.time * drummer.length, drummer.length), 0, 0.04);
    AudioSource& song = *Find<AudioSource>("Song");
    Music().Require<LocationSound>().GiveWayTo(&song);
    EXPECT_TRUE(song.IsPlaying());
    Wait(0.5);
    EXPECT_NEAR(Music().volume, 0.5f, 0.05f);
    EXPECT_NEAR(voice.volume, 0.5f, 0.05f);
    Wait(0.6);
    EXPECT_FALSE(Music().IsPlaying());
    EXPECT_FALSE(voice.IsPlaying());
    // 1.1 s have passed since the song began, so this ends half a second after it. The music is
    // then 0.5 s in and at half volume.
    Wait(song.clip->length - 0.6f);
    EXPECT_NEAR(Music().GetTime(), 0.5f, 0.05f) << "it begins anew";
    EXPECT_NEAR(Music().volume, 0.5f, 0.05f);
    EXPECT_NEAR(voice.GetTime(), Music().GetTime(), 0.021f);
    EXPECT_NEAR(voice.volume, 0.5f, 0.05f);
}

TEST_F(LocationSoundsTest, MusicAndSongsBeginWithTheirFirstNoteHoweverLongTheyAreMade)
{
    Visit("World_2");
    Audio::Get().MakeMixdown();
    AudioSource& song = *Find<AudioSource>("Song");
    // Occupies as many jobs as there are hardware threads, so no clip can be made while the frames
    // run on this thread. The waiting jobs share one future, and setting its promise lets them go;
    // without that they would block for good.
    const auto runWhileNothingIsMade = [&](double seconds) {
        std::promise<void> end;
        const std::shared_future<void> hasEnded = end.get_future().share();
        for (unsigned i = 0; i < std::thread::hardware_concurrency(); ++i) Jobs::Start([hasEnded] { hasEnded.wait(); });
        for (double now = 0; now < seconds; now += 0.02) engine->RunFrame(0.02);
        end.set_value();
    };
    runWhileNothingIsMade(6);
    EXPECT_FALSE(Music().IsPlaying());
    Wait(0.5);
    // Nobody takes samples from the mixdown here, so the position stays near 0 while the fade has
    // already reached half.
    EXPECT_NEAR(Music().GetTime(), 0, 0.03);
    EXPECT_NEAR(Music().volume, 0.5f, 0.05f);

    Music().Require<LocationSound>().GiveWayTo(&song);
    runWhileNothingIsMade(2);
    EXPECT_FALSE(Music().IsPlaying());
    Wait(0.5);
    EXPECT_NEAR(song.GetTime(), 1, 0.05) << "where the silence ends in which the music fades";
}

TEST_F(LocationSoundsTest, TheDrummersHandsMoveEvenlyAlthoughASoundCardTakesManySamplesAtOnce)
{
    Visit("World_2");
    Mixdown& mixdown = Audio::Get().MakeMixdown();
    const AudioSource& drums = *Find<AudioSource>("Drums");
    Animator& drummer = *Find<Animator>("Drummer");
    Wait(5);
    ASSERT_TRUE(drums.IsPlaying());
    // Pushes the drummer 0.1 s ahead of the drums, so there is one correction to be made and
    // counted.
    drummer.Update(0.1f);
    std::array<Stereo, 2048> taken;
    int leaps = 0;
    double heard = 0;
    for (double seen = 0; seen < 5; seen += 0.02) {
        // Takes whole blocks until the sound has caught up with the picture. The position of the
        // drums therefore jumps by a block at a time and stands still for the frames in between.
        for (; heard < seen; heard += double(taken.size()) / Mixdown::rate) mixdown.Mix(taken);
        const Animator::StateInfo before = drummer.GetCurrentState();
        Run(1);
        const float moved = (drummer.GetCurrentState().time - before.time) * before.length;
        // A frame should move him by 0.02 s. The remainder forgives the wrap at the end of a loop,
        // and more than a millisecond of difference counts as a leap.
        leaps += std::abs(std::remainder(moved - 0.02f, before.length)) > 0.001f;
    }
    // Makes sure the drums really advanced; against a sound that stands still, even movement would
    // prove nothing.
    EXPECT_GT(drums.GetTime(), 4);
    EXPECT_EQ(leaps, 1) << "he was ahead, and is set right once";
}

TEST_F(LocationSoundsTest, WhereHeArrivesByBikeTheMusicWaitsForIt)
{
    Visit("Expedition Dry Port");
    // Ten seconds without music, although it would start after 4 s in World_2. The sound of the
    // bike lasts 8 s, and the music begins between 7.9 and 8.1 s after it.
    Wait(10);
    UISounds::Instance().OnBikeSoundPlayed(8);
    Wait(7.9);
    EXPECT_FALSE(Music().IsPlaying());
    Wait(0.2);
    EXPECT_TRUE(Music().IsPlaying());
    EXPECT_EQ(Music().clip->name, "Pour");
}

TEST_F(LocationSoundsTest, OnTheMapTheWorldIsMuffled)
{
    Visit("3D Expedition World Map");
    // Longer than the 4 s of silence in World_2, so music that was merely late would be heard by
    // now.
    Wait(6);
    EXPECT_EQ(Assets::Require<AudioMixer>("Mixer").GetFloat("AmbientLowPass"), 2000);
    EXPECT_FALSE(Music().IsPlaying());
}
