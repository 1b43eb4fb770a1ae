/*
 * Runs the helpers for routines, animators, tweens, particles and canvas elements in a live scene
 * and compares the outcome with values worked out by hand. The fixture makes a new object, a test
 * starts a helper on it, and Frames lets time pass in steps of 0.02 seconds. The expectations are
 * therefore tied to frame counts: five frames are 0.1 seconds, the middle of a motion of 0.2
 * seconds. A different step would shift the checks that are taken in mid-motion.
 */
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "kernel/canvas/ScrollRectExtension.hpp"
#include "kernel/canvas/UIUtilities.hpp"
#include "kernel/objects/AnimatorExtensions.hpp"
#include "kernel/objects/ComponentExtension.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "spare/kernel/objects/AnimatorSavedParameters.hpp"
#include "support/CanvasTest.hpp"
#include "ui/motion/DoMoveBezierAnchoredConfig.hpp"
#include "ui/motion/TweeningExtensions.hpp"

class KernelObjectsTest : public CanvasTest {
public:
    SceneObject& object = SceneObject::Create("object");
};

TEST_F(KernelObjectsTest, ARoutineIsCalledEachFrame)
{
    std::vector<float> heard;
    Component& host = ComponentExtension::EnsureComponent<ModelRenderer>(object);
    // Asking again must give the component that the first call made, not a second one.
    EXPECT_EQ(&ComponentExtension::EnsureComponent<ModelRenderer>(object), &host);
    const RoutineId routine = ComponentExtension::UpdateCall(host, [&](float seconds) { heard.push_back(seconds); });
    // The callback runs at once with 0 and then once a frame with the time since the start, so
    // after two frames it hears 0.04 and not 0.02. The frames after StopRoutine add nothing, which
    // leaves 1 + 2 = 3 calls.
    EXPECT_EQ(heard, std::vector<float>{0});
    Frames(2);
    host.StopRoutine(routine);
    Frames(2);
    ASSERT_EQ(heard.size(), 3u);
    EXPECT_FLOAT_EQ(heard[2], 0.04f);
}

TEST_F(KernelObjectsTest, AnimatorsSayWhatTheyPlay)
{
    AnimationClip walk, strike;
    walk.name = "WalkClip";
    walk.isLooping = true;
    strike.length = 0.5f;
    AnimatorGraph graph;
    graph.parameters = {{"speed", AnimatorParameter::Kind::Float, 1}, {"hit", AnimatorParameter::Kind::Trigger, 0}};
    AnimatorState walking, striking;
    walking.name = "Walk";
    // A state holds the address of its clip, not a copy, so the clips have to live as long as the
    // animator plays them.
    walking.clips = {&walk};
    striking.name = "Strike";
    striking.tag = "attack";
    striking.clips = {&strike};
    graph.layers.resize(1);
    graph.layers[0].states = {walking, striking};
    graph.Prepare();
    auto& animator = object.AddComponent<Animator>();
    animator.SetGraph(&graph);

    // The looping clip is 1 second long, so 2.6 seconds put it at 0.6 of its third round. That is
    // past 0.5 but not 0.7, and frame 18 is 0.6 of 30 frames.
    animator.Update(2.6f);
    EXPECT_TRUE(AnimatorExtensions::IsAnimationPlaying(&animator, "Walk"));
    EXPECT_TRUE(AnimatorExtensions::IsAnimationPlayedUntil(&animator, "Walk", 0.5f)) << "in each round";
    EXPECT_FALSE(AnimatorExtensions::IsAnimationPlayedUntil(&animator, "Walk", 0.7f));
    EXPECT_EQ(AnimatorExtensions::GetAnimationName(&animator), "WalkClip");
    EXPECT_EQ(AnimatorExtensions::GetAnimationFrame(&animator), 18);
    EXPECT_NEAR(AnimatorExtensions::GetAnimationPercent(&animator), 0.6f, 1e-3f);
    EXPECT_EQ(AnimatorExtensions::GetAnimationLength(&animator, "WalkClip"), 1);

    animator.CrossFade("Strike", 0.3f);
    // After 0.1 of the 0.3 seconds the change is still under way. Walk still counts as playing,
    // while the tag and attack checks already see Strike, the state that is coming.
    animator.Update(0.1f);
    EXPECT_TRUE(AnimatorExtensions::IsAnimationPlaying(&animator, "Walk"));
    EXPECT_TRUE(AnimatorExtensions::IsAnimationPlayingTag(&animator, "attack"));
    EXPECT_TRUE(AnimatorExtensions::IsPlayAttackAnimation(&animator, "Strike", 0));
    EXPECT_FALSE(AnimatorExtensions::IsPlayAttackAnimation(&animator, "Walk", 0));
    EXPECT_FALSE(AnimatorExtensions::IsAnyAnimationPlaying(nullptr));
    EXPECT_EQ(AnimatorExtensions::GetAnimationFrame(nullptr), 0);

    EXPECT_TRUE(AnimatorExtensions::HasParameter(&animator, "hit", AnimatorParameter::Kind::Trigger));
    EXPECT_FALSE(AnimatorExtensions::HasParameter(&animator, "speed", AnimatorParameter::Kind::Trigger));
    animator.SetTrigger("hit");
    animator.SetFloat("speed", 3);
    // The copy is taken while the trigger is set and speed is 3. After the graph is set anew,
    // Apply brings back 3 instead of the graph's 1 but leaves the trigger down, so an old hit
    // isn't played again.
    const AnimatorSavedParameters saved(animator);
    AnimatorExtensions::ResetAllTriggers(animator);
    animator.SetGraph(&graph);
    saved.Apply(animator);
    EXPECT_EQ(animator.GetFloat("speed"), 3);
    EXPECT_FALSE(animator.GetBool("hit"));
}

TEST_F(KernelObjectsTest, AnObjectFliesAfterAMovingTarget)
{
    SceneObject& target = SceneObject::Create("target");
    target.SetPosition({4, 0, 0});
    // With linear easing half the time is half the way: x is 2, and y is 0.5 on the way to the
    // offset of 1 plus the full arc height of 2, so 2.5.
    TweeningExtensions::MoveToTransform(object, target, Vector3::up, 0.2f, 2).Ease(Linear);
    Frames(5);
    EXPECT_NEAR(object.GetPosition().x, 2, 0.01f);
    EXPECT_NEAR(object.GetPosition().y, 2.5f, 0.01f);
    // The target moves in mid-flight. The object must end at the new place plus the offset, which
    // means the goal is read during the flight and not just at its start.
    target.SetPosition({0, 0, 8});
    Frames(5);
    EXPECT_EQ(object.GetPosition(), (Vector3{0, 1, 8}));

    // The scale reaches 2 at half time and is back at exactly 1 when the 0.2 seconds are over; the
    // sixth frame steps past the end.
    TweeningExtensions::DOBounce(object, 2, 1, 0.2f);
    Frames(5);
    EXPECT_NEAR(object.GetLocalScale().x, 2, 0.01f);
    Frames(6);
    EXPECT_EQ(object.GetLocalScale().x, 1);
}

TEST_F(KernelObjectsTest, ThingsFlashAndBlink)
{
    auto& mesh = object.AddComponent<ModelRenderer>();
    const auto value = [&mesh] { return mesh.material.GetFloat("_Lerp"); };
    // The peak of 0.5 comes after 0.1 seconds, and by 0.34 seconds the value has returned to
    // exactly 0.
    TweenUtilities::FlashMaterial(mesh, 0.5f, 0.1f);
    Frames(5);
    EXPECT_NEAR(value(), 0.5f, 0.01f);
    Frames(12);
    EXPECT_EQ(value(), 0);

    const Color red{1, 0, 0};
    Sequence endless = TweenUtilities::BlinkMaterials(mesh, 0.5f, 0.1f, -1, red);
    // A count of -1 repeats without end. One blink takes 0.2 seconds, so 105 frames, or 2.1
    // seconds, are ten whole blinks and a half: the value is at its peak again.
    Frames(105);
    EXPECT_NEAR(value(), 0.5f, 0.05f);
    // Killing the sequence sets the value back to 0 but leaves the blink colour in the material.
    endless.Kill();
    EXPECT_EQ(value(), 0);
    EXPECT_EQ(mesh.material.GetColor("_ColorLerp"), red);
    // Two blinks take 0.4 seconds and 25 frames are 0.5. A blink that runs to its end also resets
    // the colour to the default, though it was red when this one began.
    TweenUtilities::BlinkMaterials(mesh, 0.5f, 0.1f, 2, red);
    Frames(25);
    EXPECT_EQ(value(), 0);
    EXPECT_EQ(mesh.material.GetColor("_ColorLerp"), Color());
}

TEST_F(KernelObjectsTest, ParticlesFadeAway)
{
    auto& particles = object.AddComponent<ParticleSystem>();
    // The gradient has one red key and an empty second list, so the fade has to bring in the
    // transparency itself while it keeps the red.
    particles.SetColors({{{0, {1, 0, 0}}}, {}});
    TweeningExtensions::Fade(particles, 0.2f);
    Frames(4);
    EXPECT_LT(particles.GetColors().Evaluate(0.5f).a, 1);
    Frames(8);
    EXPECT_EQ(particles.GetColors().Evaluate(0.5f), (Color{1, 0, 0, 0}));
}

TEST_F(KernelObjectsTest, APictureFliesInABow)
{
    DoMoveBezierAnchoredConfig config;
    config.CurveDirection = DoMoveBezierAnchoredConfig::DirectionType::Left;
    config.CurveIntensity = 20;
    Element& picture = Make(root, {}, {10, 10});
    // The middle of the flight fits a quadratic curve with its control point 20 to the left of the
    // straight line: half of -20 is -10, at half the height of 100.
    TweeningExtensions::DoMoveBezierAnchored(picture, {0, 0}, {0, 100}, 0.2f, config);
    Frames(5);
    EXPECT_NEAR(picture.GetAnchoredPosition().x, -10, 0.1f);
    EXPECT_NEAR(picture.GetAnchoredPosition().y, 50, 0.1f);
    Frames(5);
    EXPECT_EQ(picture.GetAnchoredPosition(), (Vector2{0, 100}));
}

TEST_F(KernelObjectsTest, AListScrollsToOneOfItsEntries)
{
    SceneObject& window = Read(root, R"({
        "components": [ { "Image": { "_size": [100, 100] } }, { "ScrollView": { "_content": "@list" } } ],
        "children": [ { "id": "list", "name": "list", "components": [ { "Element": {
            "_anchorMin": [0, 1], "_anchorMax": [1, 1], "_pivot": [0.5, 1], "_size": [0, 400] } } ] } ] })");
    ScrollView& view = window.Require<ScrollView>();
    // The entry lies inside a group, so its place must be worked out through both parents. Its
    // centre is 50 - 5 = 45 above the middle of the list, which is 155 below the top; its upper
    // edge is 10 higher, at 145.
    Element& entry = Make(Make(*view.GetContent(), {0, 50}, {80, 60}), {0, -5}, {80, 20});
    Frames(1);
    EXPECT_EQ(ScrollRectExtension::SnapToY(view, entry).y, 145);
    EXPECT_EQ(view.GetContent()->GetAnchoredPosition(), (Vector2{0, 145}));
    // Once the list has moved up by 145, the upper edges of entry and window meet.
    EXPECT_EQ(entry.ToScreen({0, 10}).y, view.GetElement().ToScreen({0, 50}).y);
}

TEST_F(KernelObjectsTest, ElementsStandOverPlacesInTheWorld)
{
    auto& camera = object.AddComponent<Camera>();
    object.SetPosition({0, 0, -10});
    Element &marker = Make(root, {}, {10, 10}), &icon = Make(Make(root, {100, 0}, {10, 10}), {0, 50}, {10, 10});
    // The camera stands 10 behind the world's origin and looks straight at it, so the origin falls
    // on the middle of the screen.
    UIUtilities::AllignRectToWorldPoint(marker, {}, camera);
    Frames(1);
    EXPECT_NEAR(marker.ToScreen({}).x, 640, 0.5f);
    EXPECT_NEAR(marker.ToScreen({}).y, 360, 0.5f);
    // The two have different parents, so the same anchored numbers would mean different places;
    // the position has to be converted before it is set.
    marker.SetAnchoredPosition(UIUtilities::SwitchToRectTransform(icon, marker));
    EXPECT_NEAR(Distance(marker.ToScreen({}), icon.ToScreen({})), 0, 0.01f);
}
