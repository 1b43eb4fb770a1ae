/*
 * Checks sound by what can be heard: the tests take samples from the mixdown themselves, in place
 * of a sound card, and measure loudness, steps between samples or periods. The fixture makes a
 * plain hum and plays it through two nested groups; engine frames move the game's time, while
 * calls of Mix move the sound's. Others need no mixdown and look just at a source's time, or turn
 * recipes and melodies directly into samples and notes. Sounds are made by jobs, so a test that
 * listens has to wait for them first.
 */
#include "engine/audio/Audio.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioListener.hpp"
#include "engine/audio/AudioMixer.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/audio/Melody.hpp"
#include "engine/audio/Synthesizer.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Window.hpp"
#include "engine/time/Jobs.hpp"
#include <SDL.h>
#include <gtest/gtest.h>
#include <thread>

namespace {

struct AudioTest : testing::Test {
    Engine engine;
    AudioClip hum; ///< half a second of 440 Hz
    AudioGroup master, music;
    AudioMixer mixer;
    AudioSource& source = SceneObject::Create("source").AddComponent<AudioSource>();

    AudioTest()
    {
        hum.length = 0.5f;
        // Together with a tone that does not decay, this keeps the hum even, so its loudness does
        // not depend on where in the loop it is measured.
        hum.isSeamless = true;
        hum.room = 0;
        hum.tones.resize(1);
        hum.tones[0].decay = 0;
        // Tone and release together fill exactly the half second of the clip: 0.49 + 0.01.
        hum.tones[0].length = 0.49f;
        hum.tones[0].release = 0.01f;
        master.volume.name = "master volume";
        // The source plays into "music", which lies in "master", so the settings of both act on
        // it.
        music.parent = &master;
        music.volume.name = "music volume";
        music.lowPass.name = "MusicLowpass";
        music.highPass.name = "MusicHighPass";
        mixer.groups = {&master, &music};
        source.clip = &hum;
        source.group = &music;
    }
    // Rounds up to whole frames of 0.05 seconds: 0.1317 becomes three. The small margin keeps
    // rounding errors from adding a frame to times that divide evenly.
    void Seconds(double seconds)
    {
        for (double now = 0; now < seconds - 0.001; now += 0.05) engine.RunFrame(0.05);
    }
    // Needed before samples are compared: it makes a mixdown without a device, asks for the hum's
    // samples, waits for the job that makes them, and gives the engine a frame to take them up.
    void Listen()
    {
        Audio::Get().MakeMixdown();
        hum.GetSamples();
        Jobs::WaitForAll();
        engine.RunFrame(0);
    }
    /// Loudness of the next half second.
    Stereo Hear()
    {
        // Changes made by the test reach the mixdown with a frame.
        engine.RunFrame(0.01);
        std::vector<Stereo> heard(Mixdown::rate / 2);
        Audio::Get().GetMixdown()->Mix(heard); // passes over changes
        Audio::Get().GetMixdown()->Mix(heard);
        Stereo sum;
        for (const Stereo& frame : heard) {
            sum.left += frame.left * frame.left;
            sum.right += frame.right * frame.right;
        }
        // The root of the mean square for each side, so a steady sine of height 0.5 gives about
        // 0.354.
        return {std::sqrt(sum.left / float(heard.size())), std::sqrt(sum.right / float(heard.size()))};
    }
    /// The largest step from one sample to the next in what is heard next, and in how it follows what was before.
    float HearLargestStep(int samples)
    {
        std::vector<Stereo> heard(samples);
        Audio::Get().GetMixdown()->Mix(heard);
        float largest = 0;
        for (const Stereo& frame : heard)
            largest = std::max(largest, std::abs(frame.left - std::exchange(lastHeard, frame.left)));
        return largest;
    }
    // Kept between calls, so a jump from the end of one stretch to the start of the next is found
    // too. It begins at 0, as silence does.
    float lastHeard = 0;
};

TEST_F(AudioTest, EqualSoundsOfOneFrameAreAsLoudAsOne)
{
    Listen();
    // Starts the sounds within one frame, takes the highest sample of a whole second, and then
    // lets a second of game time pass so that they are over before the next call.
    const auto loudestOf = [&](int count) {
        for (int i = 0; i < count; ++i) SceneObject::Create("heap").AddComponent<AudioSource>().PlayOneShot(&hum, 0.3f);
        std::vector<Stereo> heard(Mixdown::rate);
        Audio::Get().GetMixdown()->Mix(heard);
        Seconds(1);
        return std::ranges::max(heard, {}, &Stereo::left).left;
    };
    const float one = loudestOf(1);
    EXPECT_GT(one, 0.05f);
    // Added up, three would be about three times as loud.
    EXPECT_NEAR(loudestOf(3), one, 0.01f);

    source.Play();
    source.Play();
    // With a count of 0 nothing is added, so what is heard is the source. Its second Play must not
    // be dropped as an equal sound of the same frame.
    EXPECT_GT(loudestOf(0), 0.05f) << "started anew, it is no repeat";
}

TEST_F(AudioTest, SoundsKeepTheirTimeWithoutADevice)
{
    source.Play();
    Seconds(0.4);
    EXPECT_TRUE(source.IsPlaying());
    source.Pause();
    Seconds(1);
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    EXPECT_NEAR(source.GetTime(), 0.4f, 1e-4f) << "goes on";
    // 0.4 seconds were played before the pause, so 0.15 more pass the end at 0.5, although the
    // game's own time stands still.
    engine.clock.scale = 0; // a game that stands still is not silent
    Seconds(0.15);
    EXPECT_FALSE(source.IsPlaying());

    // At double pitch the half second lasts 0.25, between the checks at 0.2 and 0.3.
    source.pitch = 2;
    source.PlayOneShot(&hum);
    Seconds(0.2);
    EXPECT_TRUE(source.IsPlaying());
    Seconds(0.1);
    EXPECT_FALSE(source.IsPlaying());

    source.pitch = 1;
    source.isLooping = true;
    source.Play();
    Seconds(1.2);
    // 1.2 seconds are two whole loops of 0.5 and 0.2 of the third.
    EXPECT_NEAR(source.GetTime(), 0.2f, 1e-4f);
    source.Owner().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, ASingleSoundKeepsThePitchItBeganWith)
{
    source.PlayOneShot(&hum);
    // Comes after the start and must not shorten the sound: at double pitch it would be over after
    // 0.25 seconds, but it still plays at 0.3.
    source.pitch = 2;
    Seconds(0.3);
    EXPECT_TRUE(source.IsPlaying());
    Seconds(0.25);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, ASoundIsNotAheadOfWhatIsSeenAlsoWhenItBeginsWithALongPicture)
{
    Audio::Get().MakeMixdown();
    // In the first round the hum's samples have not been made yet when it starts, in the second
    // they are ready.
    for (const bool isMade : {false, true}) {
        engine.RunFrame(0.4);
        source.Play();
        const double start = engine.clock.now;
        for (const double picture : {0.4, 0.02}) {
            // Mixes as much as a sound card would take while the picture is being made, and does
            // so before the frame, so the sound has every chance to run ahead.
            std::vector<Stereo> heard(std::size_t(picture * Mixdown::rate));
            Audio::Get().GetMixdown()->Mix(heard);
            Jobs::WaitForAll();
            engine.RunFrame(picture);
        }
        EXPECT_TRUE(source.IsPlaying());
        EXPECT_LT(source.GetTime(), engine.clock.now - start) << isMade;
        source.Stop();
    }
}

TEST_F(AudioTest, AVoiceJoinsInOnTheBeatWhateverTheClockSays)
{
    Listen();
    source.isLooping = true;
    source.volume = 0.5f;
    source.Play();
    const float alone = Hear().left;
    // The game's clock moves on by three frames while the mixdown stands still, so the two no
    // longer agree about where the source is.
    Seconds(0.1317); // nothing is mixed meanwhile
    auto& voice = SceneObject::Create("voice").AddComponent<AudioSource>();
    voice.clip = &hum;
    voice.group = &music;
    voice.isLooping = true;
    voice.volume = 0.5f;
    voice.PlayAlongWith(source);
    // Two equal waves add up to double loudness just when they are in step; a shift would cancel a
    // part of them.
    EXPECT_NEAR(Hear().left, alone * 2, 0.001f);

    SceneObject::Create("listener").AddComponent<AudioListener>();
    voice.spatialBlend = 1;
    // Far enough to be silent, so the source is heard alone, but the voice must keep its place in
    // the loop.
    voice.Owner().SetPosition({40, 0, 0});
    EXPECT_NEAR(Hear().left, alone, 0.001f);
    Seconds(0.1317);
    voice.Owner().SetPosition({});
    EXPECT_NEAR(Hear().left, alone * 2, 0.001f) << "he was away, and it is still on the beat";
}

TEST_F(AudioTest, AVoiceAndItsTuneAreTogetherWhenASoundCardComesLater)
{
    auto& tune = SceneObject::Create("tune").AddComponent<AudioSource>(); // the voice has its frame first
    tune.clip = &hum;
    tune.isLooping = source.isLooping = true;
    tune.Play();
    source.PlayAlongWith(tune);
    // Comes after both have begun, so they start without a mixdown and are taken over by one
    // later.
    Listen();
    Seconds(0.2);
    Hear();
    // Without this, two sources that both stand at 0 would pass the comparison below.
    EXPECT_GT(tune.GetTime(), 0);
    EXPECT_DOUBLE_EQ(source.GetTime(), tune.GetTime());
}

TEST_F(AudioTest, LoopsThatAreTooFarAwayLeaveRoomForOthers)
{
    Listen();
    SceneObject::Create("listener").AddComponent<AudioListener>();
    // A hundred loops out of hearing are started first; the source that begins after them must
    // still get its place.
    for (int i = 0; i < 100; ++i) {
        auto& far = SceneObject::Create("far").AddComponent<AudioSource>();
        far.clip = &hum;
        far.isLooping = true;
        far.spatialBlend = 1;
        far.Owner().SetPosition({40, 0, 0});
        far.Play();
    }
    source.isLooping = true;
    source.Play();
    const float once = Hear().left;
    EXPECT_GT(once, 0.1f);
    source.Play();
    EXPECT_NEAR(Hear().left, once, 0.001f) << "begun anew, it still sounds once";
}

TEST_F(AudioTest, NothingBeginsOrEndsWithAClick)
{
    // Just above the steepest step the hum makes by itself, so a larger one is a click.
    constexpr float ofTheWave = 0.035f;
    // After whole waves the hum is back at the height where it began, so lastHeard ends near a
    // peak.
    constexpr int wholeWaves = 4800;
    Listen();
    // 0.2506 seconds at 440 Hz are 110.26 waves, about a quarter past a zero and thus near the
    // top.
    source.SetTime(0.2506f); // made too late, it begins where its wave is high
    source.Play();
    EXPECT_LT(HearLargestStep(wholeWaves), ofTheWave);
    // Losing focus has to strike the wave while it is high, or an abrupt stop would not show as a
    // step.
    ASSERT_GT(std::abs(lastHeard), 0.3f);
    engine.SetFocus(false);
    EXPECT_LT(HearLargestStep(1000), ofTheWave);
    // A step of exactly 0 over a whole second means silence, reached before this stretch began.
    EXPECT_EQ(HearLargestStep(Mixdown::rate), 0) << "it waits";
    engine.SetFocus(true);
    EXPECT_LT(HearLargestStep(1000), ofTheWave);
    // The upper limit alone would also hold for silence; this shows that the wave sounds again.
    EXPECT_GT(HearLargestStep(1000), ofTheWave / 2) << "it goes on";
}

TEST_F(AudioTest, ALostSoundCardIsOpenedAnewWhenHeComesBack)
{
    Window window(Window::Kind::Headless, "test", {8, 8});
    hum.GetSamples();
    Jobs::WaitForAll();
    source.isLooping = true;
    source.Play();
    // Delivers the waiting events, leaves and comes back, and then watches the source's time
    // without running frames. It moves just if a device takes sound on its own thread, for which
    // it gets up to 500 waits of 10 milliseconds.
    const auto isPlayingWhenHeComesBack = [&] {
        window.ReportEvents();
        engine.SetFocus(false);
        engine.SetFocus(true);
        Seconds(0.1);
        const double before = source.GetTime();
        for (int i = 0; i < 500 && source.GetTime() == before; ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        return source.GetTime() != before;
    };
    // SDL has no driver of this name, so opening fails. The "dummy" driver set afterwards takes
    // sound without any hardware and is what the next attempt finds.
    SDL_setenv("SDL_AUDIODRIVER", "none", 1);
    Audio::Get().OpenDevice();
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    EXPECT_TRUE(isPlayingWhenHeComesBack()) << "there was none";

    // Closes the audio part of SDL beneath the engine; the event pushed next is the one by which
    // SDL tells that a device is gone.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_Event event{.type = SDL_AUDIODEVICEREMOVED};
    SDL_PushEvent(&event);
    EXPECT_TRUE(isPlayingWhenHeComesBack()) << "it is gone";
}

TEST_F(AudioTest, ASoundAtAPlaceEndsWithItsObject)
{
    AudioSource::PlayAt({1, 2, 3}, &hum);
    // The Ref turns empty when its object is destroyed, so it can be asked after the end.
    const Ref<SceneObject> object = engine.ActiveScene().FindChild("One shot audio");
    EXPECT_EQ(object->GetPosition(), Vector3(1, 2, 3));
    Seconds(0.45);
    EXPECT_TRUE(object);
    Seconds(0.15);
    EXPECT_FALSE(object);

    const Ref slow = &source.Owner();
    // At half pitch the half second lasts a whole one: still there at 0.95, gone at 1.1.
    source.pitch = 0.5f;
    source.PlayAndEnd();
    engine.clock.scale = 0; // a game that stands still is not silent
    Seconds(0.95);
    EXPECT_TRUE(slow);
    Seconds(0.15);
    EXPECT_FALSE(slow);
}

TEST_F(AudioTest, NestedGroupsAreSteeredByNamedParameters)
{
    Listen();
    source.isLooping = true;
    source.Play();
    const float full = Hear().left;
    EXPECT_NEAR(full, 0.5f / std::sqrt(2.0f), 0.01f);
    // -6 decibels are about half. Both groups lie on the way, so a quarter is left.
    mixer.SetFloat("music volume", -6);
    mixer.SetFloat("master volume", -6);
    EXPECT_NEAR(Hear().left / full, 0.25f, 0.01f);
    mixer.SetFloat("master volume", 0);
    // Two octaves below the hum's 440 Hz, so the low-pass takes nearly everything away.
    mixer.SetFloat("MusicLowpass", 110);
    EXPECT_LT(Hear().left / full, 0.05f);
    // Opens the low-pass again, so that the high-pass is measured by itself.
    mixer.SetFloat("MusicLowpass", 22000);
    mixer.SetFloat("MusicHighPass", 110);
    // "music" is still at -6, so about 0.5 is the most that can be left; a high-pass far below the
    // hum hardly takes from it.
    EXPECT_GT(Hear().left / full, 0.4f);
    mixer.SetFloat("MusicHighPass", 4400);
    EXPECT_LT(Hear().left / full, 0.1f);
    mixer.SetFloat("MusicHighPass", 10);
    // The lowest volume must be exact silence and not just very quiet.
    mixer.SetFloat("music volume", -80);
    EXPECT_EQ(Hear().left, 0);
    EXPECT_EQ(mixer.GetFloat("music volume"), -80);
    // An unknown name is not kept: asking for it afterwards gives 0.
    mixer.SetFloat("no such parameter", 5);
    EXPECT_EQ(mixer.GetFloat("no such parameter"), 0);
}

TEST_F(AudioTest, SoundsOfTheWorldDependOnTheListener)
{
    Listen();
    auto& listener = SceneObject::Create("listener").AddComponent<AudioListener>();
    source.isLooping = true;
    source.spatialBlend = 1;
    source.minDistance = 2;
    source.maxDistance = 22;
    source.rolloff = AudioSource::Rolloff::Linear;
    source.Play();
    const float full = Hear().left;
    // Linear between 2 and 22, a distance of 12 leaves (22 - 12) / (22 - 2) = 0.5.
    source.Owner().SetPosition({12, 0, 0});
    const Stereo half = Hear();
    // Both sides are taken together, so that the shift to the right does not count as a change of
    // loudness.
    EXPECT_NEAR(std::hypot(half.left, half.right) / std::hypot(full, full), 0.5f, 0.01f);
    EXPECT_GT(half.right, half.left * 2);
    // The listener now faces along x, straight towards the source, so both sides must be equal.
    listener.Owner().SetRotation(Quaternion::Euler({0, 90, 0}));
    const Stereo ahead = Hear();
    EXPECT_NEAR(ahead.left, ahead.right, 1e-4f);
    source.Owner().SetPosition({0, 0, 40});
    EXPECT_EQ(Hear().right, 0);

    // Now the greatest distance is below the least one, 2. Far away it must be silent, and at 0.5
    // still fully loud.
    source.maxDistance = 1;
    EXPECT_EQ(Hear().right, 0) << "also one that is to be heard only from close by";
    source.Owner().SetPosition({0.5f, 0, 0});
    EXPECT_NEAR(Hear().left, full, 0.01f);
    // Neither a least distance of 0 nor standing right on the listener may upset the sum.
    source.minDistance = 0;
    source.Owner().SetPosition({});
    EXPECT_NEAR(Hear().left, full, 0.01f);
}

TEST_F(AudioTest, ARecipeSaysHowLongLoudAndHighASoundIs)
{
    hum.peak = 0.3f;
    hum.tones[0].notes = {"A4:2"};
    // Counts how often the left side rises through zero, once for each wave. It takes frames of a
    // recipe as well as mixed ones.
    const auto countPeriods = [](const auto& frames) {
        int periods = 0;
        for (std::size_t i = 1; i < frames.size(); ++i) periods += frames[i - 1].left < 0 && frames[i].left >= 0;
        return periods;
    };
    const Samples samples = Synthesize(hum);
    ASSERT_EQ(samples.frames.size(), std::size_t(hum.length * float(hum.rate)));
    int loudest = 0;
    for (const Samples::Frame& frame : samples.frames) loudest = std::max(loudest, std::abs(int(frame.left)));
    // Samples are 16-bit numbers, so a peak of 0.3 is about 9830.
    EXPECT_NEAR(loudest, 0.3 * 32768, 5);
    // Half a second of A4, which is 440 Hz, has 220 waves.
    EXPECT_NEAR(countPeriods(samples.frames), 220, 2);
    SoundRecipe falling = hum;
    falling.tones[0].bend = 0.5f;
    EXPECT_LT(countPeriods(Synthesize(falling).frames), 200) << "it falls by an octave";

    Listen();
    source.pitch = 0.5f;
    source.Play();
    std::vector<Stereo> heard(Mixdown::rate / 2);
    Audio::Get().GetMixdown()->Mix(heard);
    // At half speed the hum is heard at 220 Hz, which gives 110 waves in half a second.
    EXPECT_NEAR(countPeriods(heard), 110, 2) << "at half its speed";
    source.pitch = -1;
    source.Play();
    EXPECT_EQ(Hear().left, 0) << "nothing plays backwards";
}

TEST_F(AudioTest, ARecipeThatMakesNoSoundIsToldAtOnce)
{
    // Each text has one member that cannot give a sound, such as a band of noise whose limits are
    // equal, or "H4", which is no note name here.
    for (const char* members :
         {R"({ "length": 0 })", R"({ "rate": 0 })", R"({ "peak": 1.2 })",
          R"({ "noises": [ { "lowest": 400, "highest": 400 } ] })", R"({ "tones": [ { "notes": ["H4"] } ] })"})
        EXPECT_ANY_THROW(ContentReader().ReadMembers(hum.GetType(), &hum, Json::Parse(members))) << members;
}

TEST_F(AudioTest, OnlyALoopIsLoudWhereItEnds)
{
    // From 0.2 the tone would last until 0.7, past the clip's end at 0.5. A loop carries the rest
    // over to its beginning, while a single sound has to fade before its end.
    hum.tones[0].start = 0.2f; // it still sounds when the loop begins anew
    for (const bool isLoop : {true, false}) {
        hum.isSeamless = isLoop;
        const Samples samples = Synthesize(hum);
        int loudest = 0;
        // The last full wave, so its peak is among the samples wherever the wave stands at the
        // end.
        for (const Samples::Frame& frame : std::span(samples.frames).last(hum.rate / 440))
            loudest = std::max(loudest, std::abs(int(frame.left)));
        EXPECT_EQ(loudest > 0.3f * hum.peak * 32768, isLoop) << (isLoop ? "the loop ticks" : "the sound breaks off");
    }
}

TEST_F(AudioTest, ARattleHasItsRhythmFromNotes)
{
    SoundNoise rattle;
    rattle.attack = rattle.release = 0.001f;
    rattle.decay = 0;
    // In steps of 0.1 seconds: a loud hit from 0 to 0.1, a rest, a soft one of two steps from 0.2
    // to 0.4, and then silence until the hiss at 0.5.
    rattle.notes = {"f C4 . p C4:2"};
    rattle.step = 0.1f;
    hum.tones.clear();
    SoundNoise hiss = rattle;
    // Without notes the noise follows its start and length and sounds once, from 0.5 to 0.58.
    hiss.notes.clear();
    hiss.start = 0.5f;
    hiss.length = 0.08f;
    hiss.lowest = 2000;
    hiss.highest = 2500;
    hum.noises = {rattle, hiss};
    hum.length = 0.6f;
    const Samples samples = Synthesize(hum);
    // Measures 0.05 seconds from the given time on. Each call starts 0.02 after a step begins, so
    // the window stays within one step and clear of its edges.
    const auto loudnessAt = [&](float seconds) {
        const int first = int(seconds * float(hum.rate)), count = hum.rate / 20;
        float power = 0;
        for (int i = first; i < first + count; ++i) power += std::pow(float(samples.frames[i].left), 2.0f);
        return std::sqrt(power / float(count));
    };
    const float loud = loudnessAt(0.02f);
    EXPECT_LT(loudnessAt(0.12f), loud / 100);
    // "p" is half as loud as "f", and this must hold through both steps of the long note.
    EXPECT_NEAR(loudnessAt(0.22f) / loud, 0.5f, 0.05f);
    EXPECT_NEAR(loudnessAt(0.32f) / loud, 0.5f, 0.05f);
    EXPECT_LT(loudnessAt(0.42f), loud / 100);
    EXPECT_NEAR(loudnessAt(0.52f) / loud, 1, 0.4f) << "a narrow band is as loud as a wide one";
}

TEST(MelodyTest, ReadsNotesChordsAndRests)
{
    const std::vector<Note> notes = ReadMelody({"A4:2 . | C4+Bb3", "F#5"});
    // The rest takes step 2 and the bar line none, so the chord falls on 3 with both its notes.
    // The second text goes on at 4 where the first ended.
    const Note expected[] = {{0, 2, 440}, {3, 1, 261.63f}, {3, 1, 233.08f}, {4, 1, 739.99f}};
    ASSERT_EQ(notes.size(), std::size(expected));
    for (std::size_t i = 0; i < notes.size(); ++i) {
        EXPECT_EQ(notes[i].start, expected[i].start);
        EXPECT_EQ(notes[i].length, expected[i].length);
        EXPECT_NEAR(notes[i].pitch, expected[i].pitch, 0.01f);
    }
    // In turn: a letter that is no note, no octave, a sharp without an octave, no letter, an
    // unknown sign after the letter, and a length that is no number.
    for (const char* wrong : {"H4", "A", "A#", "4", "Ax4", "A4:x"})
        EXPECT_THROW(ReadMelody({wrong}), std::exception) << wrong;
}

TEST(MelodyTest, MarksSayHowLoudItIsAndPassagesAreRepeated)
{
    // Marks hold across bar lines and texts until the next one. The passage from 4 to 8 is played
    // three times and begins softly each time, since its marks are repeated too. The last sign has
    // no number, so the note at 16 is played twice.
    const std::vector<Note> notes = ReadMelody({"A4 pp A4 | A4", "mf A4 |: p A4 f . A4:2 :|3 A4 :|"});
    const std::pair<float, float> expected[] = {{0, 1},    {1, 0.35f}, {2, 0.35f}, {3, 0.85f}, {4, 0.5f}, {6, 1},
                                                {8, 0.5f}, {10, 1},    {12, 0.5f}, {14, 1},    {16, 1},   {17, 1}};
    ASSERT_EQ(notes.size(), std::size(expected));
    for (std::size_t i = 0; i < std::size(expected); ++i)
        EXPECT_EQ(std::pair(notes[i].start, notes[i].volume), expected[i]) << i;
}

}
