/*
 * Touches the running game with made-up fingers and checks what UserInput reports as joystick,
 * tap, drag, zoom, swipe and ray. Press, Move and Release pass a place on as pixels and then run a
 * frame, so the input has seen each step before the next check. Settings are changed on the asset
 * of the running game, and callbacks collect what is heard in locals of the test.
 */
#include "save/user/UserInput.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/data/Assets.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/RayHit.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInputSettings.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

/// The real game, touched with fingers whose places are given in the input's own unit, a tenth of the screen's height.
class UserInputTest : public testing::Test {
public:
    // Declared first, as the references below lead into it.
    Game game;
    UserInput& input = User::GetInput();
    UserInputSettings& settings = Assets::Require<UserInputSettings>("Input Settings");
    Input& touches = game.engine->Shared<Input>();

    // The middle of the screen is (0, 0). At a height of 1000 pixels, (1, 1) lies 100 pixels from
    // it along each axis.
    static Vector2 ToPixel(Vector2 place) { return Screen::Size() / 2 + place * (Screen::Size().y / 10); }
    void Frame(int count = 1)
    {
        while (count--) game.RunFrame();
    }
    void Press(Vector2 place, int finger = 0)
    {
        touches.Press(finger, ToPixel(place));
        Frame();
    }
    void Move(Vector2 place, int finger = 0)
    {
        touches.Move(finger, ToPixel(place));
        Frame();
    }
    void Release(Vector2 place = {}, int finger = 0)
    {
        touches.Release(finger, ToPixel(place));
        Frame();
    }
};

static void ExpectNear(Vector2 found, Vector2 expected)
{
    EXPECT_NEAR(found.x, expected.x, 1e-4f);
    EXPECT_NEAR(found.y, expected.y, 1e-4f);
}

TEST_F(UserInputTest, TheJoystickIsTheWayFromWhereTheFingerCameDown)
{
    // Normalized, even a way of 0.01 gives the full length of 1. Otherwise the length counts: 0.3
    // gives 0.4, and 3 is cut to 1. All ways begin at (1, 1), so a direction taken from the middle
    // of the screen would fail.
    const struct {
        bool isNormalized;
        Vector2 way, direction;
    } cases[] = {
        {true, {2, 0}, {1, 0}}, {true, {0, -0.01f}, {0, -1}}, {false, {0.3f, 0}, {0.4f, 0}}, {false, {3, 0}, {1, 0}}};
    for (const auto& one : cases) {
        settings.normalizeJoystick = one.isNormalized;
        Press({1, 1});
        ExpectNear(input.JoystickDirection(), {});
        Move(Vector2{1, 1} + one.way);
        ExpectNear(input.JoystickDirection(), one.direction);
        Release();
        ExpectNear(input.JoystickDirection(), {});
    }
}

TEST_F(UserInputTest, ADampedJoystickComesToRest)
{
    settings.joystickDamping = 0.1f;
    std::vector<std::pair<bool, float>> heard;
    input.onJoystick.Add(&input, [&](bool isActive, Vector2 direction) { heard.emplace_back(isActive, direction.x); });
    Press({});
    Move({1, 0});
    Frame(50);
    EXPECT_GT(input.JoystickDirection().x, 0.95f);
    Release();
    // The stick is let go but still eases out, so listeners hear false together with a direction
    // that is not zero.
    EXPECT_GT(heard.back().second, 0.5f);
    EXPECT_FALSE(heard.back().first);
    Frame(20);
    EXPECT_EQ(input.JoystickDirection(), Vector2{});
}

TEST_F(UserInputTest, ATouchThatBeginsOnTheInterfaceLetsTheFigureStop)
{
    settings.joystickDamping = 0.1f;
    Press({});
    Move({1, 0});
    Frame(20);
    // Damped, the stick still has some way left when the next touch begins.
    Release();

    SceneObject& board = SceneObject::Create("Board", &Scenes::RequireObject("Interface"));
    board.AddComponent<Image>().SetSize({100, 100});
    int taps = 0;
    input.onTap.Add(&input, [&] { ++taps; });
    Press({});
    // The finger leaves the board, but where it came down decides.
    Move({3, 0});
    Frame(30);
    EXPECT_EQ(input.JoystickDirection(), Vector2{});
    EXPECT_EQ(taps, 0);
    Release();

    settings.ignoreUI = true;
    Press({});
    EXPECT_EQ(taps, 1);
}

TEST_F(UserInputTest, WhoHoldsTheStickThroughACutsceneWalksOnAfterwards)
{
    input.inputEnabled = false;
    Press({-2, -1});
    Move({-2, 1});
    ExpectNear(input.JoystickDirection(), {});
    // The way counts from (-2, -1), where the finger came down while the input was off: (0, 2),
    // which gives the direction (0, 1).
    input.inputEnabled = true;
    Frame();
    ExpectNear(input.JoystickDirection(), {0, 1});
}

TEST_F(UserInputTest, EachWhoHoldsThePlayerMustLetGoOrEnd)
{
    SceneObject &cutscene = SceneObject::Create("Cutscene"), &gesture = SceneObject::Create("Gesture");
    int stops = 0;
    input.onHeld.Add(&input, [&] { ++stops; });
    // The cutscene holds twice and lets go once, which is enough, so holds are not counted for
    // each holder. The gesture never lets go; its end frees the player. The three holds make one
    // call of onHeld.
    for (const SceneObject* holder : {&cutscene, &gesture, &cutscene}) input.Hold(*holder);
    input.LetGo(cutscene);
    EXPECT_FALSE(input.IsOn());
    gesture.DestroyNow();
    EXPECT_TRUE(input.IsOn());
    EXPECT_EQ(stops, 1);

    input.Hold(cutscene);
    input.inputEnabled = false;
    input.LetGo(cutscene);
    EXPECT_FALSE(input.IsOn()) << "the game's own switch";
    EXPECT_EQ(stops, 2);
}

TEST_F(UserInputTest, DragsFollowTheFingerAndShareTheJoysticksOrigin)
{
    settings.dragDamping = 0;
    settings.dragMaxMagnitude = 2;
    std::vector<std::pair<bool, Vector2>> drags;
    input.onDrag.Add(&input, [&](bool isActive, Vector2 way) { drags.emplace_back(isActive, way); });
    Press({});
    Move({1, 0});
    Move({1, 3});
    // Each drag takes the joystick's origin along: from (1, 0) the finger goes (0, 3), straight up
    // the axis. Counted from where it came down, the direction would lean towards x.
    ExpectNear(input.JoystickDirection(), {0, 1});
    Release({1, 3});
    ASSERT_EQ(drags.size(), 4u);
    ExpectNear(drags[1].second, {1, 0});
    ExpectNear(drags[2].second, {0, 2});
    EXPECT_EQ(drags[3], std::make_pair(false, Vector2{}));
}

TEST_F(UserInputTest, WhatIsDraggedComesToLieUnderTheFingerHoweverLongThePictures)
{
    Vector2 dragged, finger;
    input.onDrag.Add(&input, [&](bool, Vector2 way) { dragged += way; });
    Press(finger);
    for (const float picture : {0.02f, 0.01f, 0.08f, 0.01f, 0.03f}) {
        // The finger keeps a steady speed, so a long picture brings a long step: 0.08 seconds move
        // it by (0.4, 0.24).
        touches.Move(0, ToPixel(finger += Vector2{5, 3} * picture));
        game.RunFrame(picture);
    }
    Frame(10);
    ExpectNear(dragged, finger);
}

TEST_F(UserInputTest, TwoFingersZoomByWhatTheyHavePartedSinceTheyCameDown)
{
    settings.dragDamping = 1.5f;
    std::vector<float> zooms;
    input.onZoom.Add(&input, [&](bool, float value) { zooms.push_back(value); });
    Press({-1, 0}, 0);
    Press({1, 0}, 1);
    Frame();
    Move({2, 0}, 1);
    Move({5, 0}, 1);
    ASSERT_EQ(zooms.size(), 3u);
    // The fingers are 2, 3 and 6 apart, so they have parted by 0, 1 and 4. The 4 comes out as 1.5,
    // the number given to dragDamping.
    EXPECT_NEAR(zooms[0], 0, 1e-4f);
    EXPECT_NEAR(zooms[1], 1, 1e-4f);
    EXPECT_NEAR(zooms[2], 1.5f, 1e-4f);
}

TEST_F(UserInputTest, ASwipeLastsOneSecond)
{
    std::vector<Vector2> swipes;
    input.onSwipe.Add(&input, [&](Vector2 way) { swipes.push_back(way); });
    Press({1, 1});
    Move({3, 1});
    ASSERT_EQ(swipes.size(), 1u);
    // The way leads from the finger back to where it came down: 1 - 3 = -2.
    ExpectNear(swipes[0], {-2, 0});
    Frame(100);
    // The finger stays down for a hundred more frames, yet at most 50 swipes are heard in all.
    EXPECT_LT(swipes.size(), 51u);
}

TEST_F(UserInputTest, TheFingerPointsAtThingsInTheWorld)
{
    const Camera& camera = *Camera::Main();
    SceneObject& thing = SceneObject::Create("Thing");
    thing.SetPosition(camera.ScreenToWorld({ToPixel({3, 3}).x, ToPixel({3, 3}).y, 10}));
    thing.layer = 5;
    thing.AddComponent<BoxCollider>();
    std::vector<std::string> hits;
    input.onTapRaycast.Add(
        &input, [&](bool isHit, const RayHit& hit) { hits.push_back(isHit ? hit.collider->Owner().name : "none"); });
    const auto tap = [&](Vector2 place) {
        hits.clear();
        Press(place);
        Release(place);
        return hits;
    };
    EXPECT_EQ(tap({3, 3}), std::vector<std::string>{"none"}) << "the mask names no layer";
    settings.tapRaycastLayerMask = LayerMask::Only(5);
    // A hit is followed by one report of "none", while a miss brings "none" alone.
    EXPECT_EQ(tap({3, 3}), (std::vector<std::string>{"Thing", "none"}));
    EXPECT_EQ(tap({1, 3}), std::vector<std::string>{"none"});
    // The ray passes two units beside the middle of the thing and missed it above; with this
    // radius it is wide enough to touch it.
    settings.tapRaycastRadius = 1;
    EXPECT_EQ(tap({1, 3}), (std::vector<std::string>{"Thing", "none"}));
}
