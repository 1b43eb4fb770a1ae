/*
 * Draws small scenes into a headless window and judges them by the pixels read back. The fixture
 * sets up a ground, a camera that looks north and down at the origin, and one cube model that the
 * tests place, stretch and paint as they need. A colour is measured by running a frame and reading
 * the pixel where the camera shows a given place, so each measurement sees the latest changes and
 * also moves time on. Many tests compare one spot before and after a change rather than with a
 * fixed value.
 */
#include "engine/render/Renderer.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ClearView.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "engine/render/PictureQuality.hpp"
#include "engine/render/RenderTexture.hpp"
#include "engine/render/ground/LooseSand.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/ModelPart.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Time.hpp"
#include "spare/player/looks/Water.hpp"
#include <epoxy/gl.h>
#include <gtest/gtest.h>

namespace {

constexpr Color red = Color::Hex(0xE04040), blue = Color::Hex(0x4040E0), white = Color::Hex(0xE0E0E0);

/// A small picture of cubes on a ground, seen from the south and above.
struct RendererTest : testing::Test {
    static constexpr int size = 96; ///< pixels
    Engine engine;
    // Members are built from top to bottom and destroyed in reverse, so the window is there before
    // the renderer and outlives it.
    Window window{Window::Kind::Headless, "test", {size, size}};
    Renderer renderer;
    Model cube; ///< 1 metre
    Camera& camera = SceneObject::Create("camera").AddComponent<Camera>();

    template <class T, class Owner> static T& Member(Owner& owner, std::string_view name)
    {
        // In gives an untyped pointer and the cast cannot check it, so T has to be exactly the
        // field's type, and a field of that name has to exist.
        return *static_cast<T*>(TypeInfo::Of(typeid(Owner)).FindField(name)->In(&owner));
    }
    RendererTest()
    {
        Member<std::vector<std::shared_ptr<ModelPart>>>(cube, "_parts")
            .emplace_back(dynamic_cast<ModelPart*>(TypeInfo::Find("Box")->create()));
        camera.Owner().SetPosition({0, 20, -10});
        camera.Owner().LookAt({});
        SceneObject::Create("ground").AddComponent<Ground>();
    }
    ModelRenderer& Add(Vector3 place, Color color)
    {
        SceneObject& object = SceneObject::Create("cube");
        object.SetPosition(place);
        auto& renderer = object.AddComponent<ModelRenderer>();
        renderer.SetModel(&cube);
        renderer.material.Set("_Color", color);
        return renderer;
    }
    /// From the lower left pixel on.
    std::vector<Color> TakePicture()
    {
        engine.RunFrame(0.02);
        std::vector<std::uint8_t> bytes(size * size * 4);
        glReadPixels(0, 0, size, size, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
        std::vector<Color> picture;
        for (std::size_t i = 0; i < bytes.size(); i += 4)
            picture.push_back({bytes[i] / 255.0f, bytes[i + 1] / 255.0f, bytes[i + 2] / 255.0f});
        return picture;
    }
    std::vector<Color> TakeLaterPicture(int frames)
    {
        while (--frames > 0) engine.RunFrame(0.02);
        return TakePicture();
    }
    Color ColorAt(Vector3 place)
    {
        // glReadPixels starts with the bottom row, so y counted from below gives the row directly.
        // The place has to lie within the picture for the index to be valid.
        const Vector3 pixel = camera.WorldToScreen(place);
        return TakePicture()[int(pixel.y) * size + int(pixel.x)];
    }
    static float Brightness(Color color) { return color.r + color.g + color.b; }
};

TEST_F(RendererTest, WhatRestsLooksAsBeforeAndStillFollowsItsObject)
{
    ModelRenderer &moved = Add({-2, 0.5f, 0}, {}), &painted = Add({2, 0.5f, 0}, {});
    moved.Owner().SetRotation(Quaternion::Euler({0, 30, 0}));
    const std::vector<Color> first = TakePicture();
    const Color ground = ColorAt({-2, 1, -4}), cubeTop = ColorAt({-2, 1, 0});
    // Frames without length: time stands still, so whatever differs afterwards comes from how
    // things at rest are drawn.
    for (int frame = 0; frame < 25; ++frame) engine.RunFrame(0);
    const std::vector<Color> rested = TakePicture();
    int changed = 0;
    for (std::size_t i = 0; i < first.size(); ++i)
        changed += std::abs(Brightness(first[i]) - Brightness(rested[i])) > 0.1f;
    EXPECT_LT(changed, 4);

    moved.Owner().SetPosition({-2, 0.5f, -4});
    painted.material.Set("_Color", blue);
    // Before the move the first spot showed ground and the second the cube; now it is the other
    // way round, so nothing kept from the resting picture may remain.
    EXPECT_NE(ColorAt({-2, 1, -4}), ground);
    EXPECT_LT(ColorAt({-2, 1, 0}).b, cubeTop.b - 0.1f);
    EXPECT_GT(ColorAt({2, 1, 0}).b, 1.5f * ColorAt({2, 1, 0}).r);
}

TEST_F(RendererTest, MoreIconsThanTheirTextureHoldsTakeTurnsInIt)
{
    const CanvasRenderer canvasRenderer(renderer);
    SceneObject& canvas = SceneObject::Create("canvas");
    canvas.AddComponent<Element>();
    canvas.AddComponent<Canvas>();
    const auto addImage = [&canvas](float x) -> Image& {
        Image& image = SceneObject::Create("image", &canvas).AddComponent<Image>();
        image.SetAnchoredPosition({x, 0});
        image.SetSize({360, 360});
        return image;
    };
    Image &staying = addImage(-180), &changing = addImage(180);
    const auto colorIn = [this](int x) { return TakePicture()[size / 2 * size + x]; };

    // Seen from the front or from above, a cube is a square of one shade.
    std::vector<Icon> icons(140);
    for (Icon& icon : icons) {
        icon.model = &cube;
        icon.fromRight = icon.fromAbove = 0;
    }
    // Three icons show the top and all others the front, so a mix-up of places in the texture is
    // seen as the wrong shade.
    icons[0].fromAbove = icons[1].fromAbove = icons.back().fromAbove = 90;
    staying.SetSprite(&icons[0]);
    const Color top = colorIn(size / 4);
    changing.SetSprite(&icons[2]);
    const Color front = colorIn(3 * size / 4);
    ASSERT_NE(top, front);

    // The changing image runs through all 140 icons while icon 0 stays in view. Icon 1 loses its
    // place on the way and has to be drawn again, but the place of icon 0 must not be given away.
    for (Icon& icon : icons) {
        changing.SetSprite(&icon);
        ASSERT_EQ(colorIn(3 * size / 4), icon.fromAbove == 0 ? front : top) << &icon - icons.data();
    }
    changing.SetSprite(&icons[1]);
    EXPECT_EQ(colorIn(3 * size / 4), top) << "one that had lost its place";
    EXPECT_EQ(colorIn(size / 4), top) << "one that was shown all the time";
}

TEST_F(RendererTest, AWindowShowsWhatAnotherCameraSees)
{
    const CanvasRenderer canvasRenderer(renderer);
    // 200 metres off, so that no blue can come from the main camera's own view.
    const Vector3 farAway{0, 0.5f, -200};
    SceneObject& model = Add(farAway, blue).Owner();
    auto& other = SceneObject::Create("other").AddComponent<Camera>();
    other.Owner().SetPosition(farAway + Vector3{0, 0, -3});
    RenderTexture target;
    other.SetTarget(&target);

    SceneObject& canvas = SceneObject::Create("canvas");
    Image& image = canvas.AddComponent<Image>();
    canvas.AddComponent<Canvas>();
    Sprite sprite;
    Member<std::vector<SpriteLayer>>(sprite, "_layers").push_back({.picture = &target});
    image.SetSprite(&sprite);
    const auto isBlue = [this] {
        const Color middle = TakePicture()[size / 2 * size + size / 2];
        return middle.b > 1.5f * middle.r;
    };
    EXPECT_TRUE(isBlue());
    model.SetActive(false);
    EXPECT_FALSE(isBlue());
}

TEST_F(RendererTest, ShadersAreCompiledOneAFrameBeforeAnythingNeedsThem)
{
    const auto countMissing = [] { return std::ranges::count_if(AllLive<Shader>(), std::not_fn(&Shader::IsCompiled)); };
    const std::vector<Color> first = TakePicture();
    // Each TakePicture runs one frame, which has to compile exactly one shader, so the loop's own
    // count goes down in step. The first picture is taken before counting, so what the scene
    // itself needs is compiled by then.
    for (auto missing = countMissing(); missing > 0; --missing) {
        ASSERT_EQ(countMissing(), missing);
        EXPECT_EQ(TakePicture(), first) << "what they draw to get ready is not seen";
    }
}

TEST_F(RendererTest, ThePictureIsNotMirrored)
{
    Add({-2, 0.5f, 0}, red);
    Add({2, 0.5f, 0}, blue);
    float redColumns = 0, blueColumns = 0, reds = 0, blues = 0;
    const std::vector<Color> picture = TakePicture();
    for (int i = 0; i < size * size; ++i) {
        const float column = float(i % size);
        if (picture[i].r > picture[i].g + 0.35f) redColumns += column, ++reds;
        if (picture[i].b > picture[i].r + 0.35f) blueColumns += column, ++blues;
    }
    // The average column tells the side: below 43 for red, above 53 for blue. If one of the
    // colours were missing, 0 / 0 would give NaN, with which its comparison fails.
    EXPECT_LT(redColumns / reds, size / 2.0f - 5) << "who looks north has the west on the left";
    EXPECT_GT(blueColumns / blues, size / 2.0f + 5);
}

TEST_F(RendererTest, ThingsThrowShadowsAwayFromTheSun)
{
    const Vector3 northEast{1, 0, 0.7f}, southWest{-1, 0, -0.7f}; // the sun stands in the south-west
    ModelRenderer& thing = Add({0, 0.5f, 0}, white);
    const float dark = Brightness(ColorAt(northEast)), bright = Brightness(ColorAt(southWest));
    EXPECT_LT(dark, bright * 0.8f);
    // Taking the cube away shows that the spot was dark because of its shadow and not by itself.
    thing.Owner().SetActive(false);
    EXPECT_GT(Brightness(ColorAt(northEast)), dark * 1.2f);
}

TEST_F(RendererTest, WhatIsOutOfViewStillThrowsItsShadowIntoIt)
{
    // Down from a height of 3 metres the shadow is carried about 2.6 to the east and 1.75 to the
    // north: -8 + 2.6 = -5.4.
    const Vector3 onGround{-5.4f, 0, 1.75f};
    const float bright = Brightness(ColorAt(onGround));
    const ModelRenderer& thing = Add({-8, 3, 0}, white);
    EXPECT_LT(Brightness(ColorAt(onGround)), bright * 0.8f);
    EXPECT_FALSE(thing.IsSeen());
}

TEST_F(RendererTest, AGroundThatChangesLooksAsIfItHadAlwaysBeenSo)
{
    Ground& ground = *AllLive<Ground>().front();
    void* const litter = ground.GetType().FindField("_litter")->In(&ground);
    static_cast<std::vector<Ground::Litter>*>(litter)->push_back({.model = &cube, .density = 0.1f, .green = {0.5f, 1}});
    const std::vector<Color> bare = TakeLaterPicture(40);
    ground.Paint(GroundCover::Green, {3, 2}, 4);
    Add({0, 0.5f, 0}, white); // where four squares of the ground's shade meet
    const std::vector<Color> changed = TakeLaterPicture(40);
    EXPECT_NE(changed, bare);
    // This renderer is built when the ground is already green, so it has nothing left over from
    // the bare one. Equal pictures show that the first renderer had renewed all that the change
    // touched.
    const Renderer fresh;
    EXPECT_EQ(TakeLaterPicture(40), changed);
}

TEST_F(RendererTest, LooseSandAndWaterCoverTheirGroundAndNothingElse)
{
    constexpr int width = 4, depth = 1, samples = LooseSand::samplesPerMetre;
    const auto expectBlueGround = [this](const char* cover) {
        // The points lie half a metre from the edges, at -0.5, 0.5 and so on, clear of any blur
        // there: 6 × 3 of them, 4 of which are inside.
        for (float x = -0.5f; x < width + 1; ++x)
            for (float z = -0.5f; z < depth + 1; ++z) {
                const Color color = ColorAt({x, 0, z});
                EXPECT_EQ(color.b > color.r, x > 0 && x < width && z > 0 && z < depth) << cover << " " << x << " " << z;
            }
    };
    auto& sand = SceneObject::Create("sand").AddComponent<LooseSand>();
    sand.material.Set("_Color", blue);
    sand.SetThickness(0.1f);
    sand.SetHeights(width * samples, depth * samples,
                    std::vector<std::uint8_t>(width * depth * samples * samples, 255));
    expectBlueGround("sand");

    sand.Owner().SetActive(false);
    auto& water = SceneObject::Create("water").AddComponent<Water>();
    // The sand starts at its object's corner, but water lies around its object's middle, hence
    // half the size here.
    water.Owner().SetPosition({width / 2.0f, 0, depth / 2.0f});
    Member<Vector2>(water, "_size") = {width, depth};
    water.ownLook = WaterLook{.waterColor = blue, .farColor = blue, .waterMinAlpha = 1, .borderColor = blue};
    expectBlueGround("water");
}

TEST_F(RendererTest, AParticleShrinksInTheCourseOfItsWholeLife)
{
    auto& puff = SceneObject::Create("puff").AddComponent<ParticleSystem>();
    Member<Curve>(puff, "_growth") = Curve::Straight(0, 1, 1, 0);
    Member<float>(puff, "_hardness") = 1;
    const auto covers = [&](float fromItsMiddle) {
        const Color color = ColorAt({fromItsMiddle, 0, 0});
        return color.b > color.r;
    };
    puff.Emit({.lifetime = 4, .size = 4, .color = blue});
    EXPECT_TRUE(covers(3));
    // 100 frames of 0.02 are 2 of its 4 seconds. The growth curve has then fallen from 1 to a
    // half, which leaves size 2 in place of 4.
    TakeLaterPicture(100);
    EXPECT_TRUE(covers(1) && !covers(3)) << "after half of it";
}

TEST_F(RendererTest, WhatIsBuiltDarkensTheGroundAlsoBesideABoatThatBobs)
{
    const Vector3 west{-0.65f, 0, 0}; // the sun shines there
    SceneObject& boat = Add({-4, 0.5f, 0}, white).Owner();
    // Moving in every frame, the boat keeps the scene from coming to rest. The shade beside the
    // new cube has to appear all the same within the 500 frames, or 10 seconds, below.
    engine.onInput.Add(&boat, [&] { boat.SetPosition({-4, 0.5f + 0.1f * float(std::sin(Time::Now())), 0}); });
    const float bright = Brightness(ColorAt(west));
    Add({0, 0.5f, 0}, white);
    TakeLaterPicture(500);
    EXPECT_LT(Brightness(ColorAt(west)), bright - 0.05f);
}

TEST_F(RendererTest, TheGameCanLowerTheQuality)
{
    const Vector3 northEast{1, 0, 0.7f};
    Add({0, 0.5f, 0}, white);
    const float dark = Brightness(ColorAt(northEast));
    PictureQuality::Get().resolution = 0.5f;
    EXPECT_NEAR(Brightness(ColorAt(northEast)), dark, 0.1f) << "the same picture";
    PictureQuality::Get().shadows = ShadowQuality::Hard;
    EXPECT_NEAR(Brightness(ColorAt(northEast)), dark, 0.1f);
    PictureQuality::Get().shadows = ShadowQuality::None;
    EXPECT_GT(Brightness(ColorAt(northEast)), dark * 1.2f);
}

TEST_F(RendererTest, AnOutlineLiesAroundThingsAndNotOnThem)
{
    const Vector3 top{0, 1, 0};
    ModelRenderer& thing = Add({0, 0.5f, 0}, white);
    const Color plain = ColorAt(top);
    auto& outline = thing.Owner().AddComponent<OutlineEffect>();
    outline.color = Color::Hex(0x0000FF);
    EXPECT_GT(std::ranges::count(TakePicture(), outline.color), 20);
    EXPECT_EQ(ColorAt(top), plain);
    // The line from the camera to the cube's top passes height 4.5 at about z -1.8, so this slab,
    // 3 metres wide and deep, hides the cube.
    SceneObject& roof = Add({0, 4.5f, -2}, red).Owner();
    roof.SetLocalScale({3, 1, 3});
    EXPECT_EQ(std::ranges::count(TakePicture(), outline.color), 0) << "it shines through a roof";
    // Out of the way again, so that the last count is 0 because the outline is off and not because
    // it is hidden.
    roof.SetActive(false);
    outline.SetEnabled(false);
    EXPECT_EQ(std::ranges::count(TakePicture(), outline.color), 0);
}

TEST_F(RendererTest, HeIsSeenThroughAllHighPartsOfTheHouseThatHidesHim)
{
    const Vector3 head{0, 1.5f, 0}, gable{2.2f, 5, -2}, wall{4, 1.8f, -1.5f};
    PictureQuality::Get().shadows = ShadowQuality::None;
    SceneObject& he = Add({}, blue).Owner();
    he.SetLocalScale({1, 3.2f, 1});
    // Measured before the house is there: this is what the faded roof has to let through.
    const Color own = ColorAt(head), ground = ColorAt(gable);
    SceneObject& house = Add({0, 4.5f, -2}, red).Owner();
    house.SetLocalScale({3, 1, 3});
    // A separate part joined to the house. It does not cover his head but has to fade together
    // with the roof that does.
    Add({1.9f, 4.5f, -2}, red).Owner().SetParent(&house);
    Add({4, 1, -1}, white).Owner().SetLocalScale({1, 2, 1});
    const Color solidRoof = ColorAt(head), solidGable = ColorAt(gable), solidWall = ColorAt(wall);

    constexpr float left = 0.25f;
    engine.Shared<ClearView>().subject = &he;
    // One long frame of a whole second lets the fading finish.
    engine.RunFrame(1);
    // A quarter of the roof is left, so the pixel is 0.75 × his colour + 0.25 × the roof's.
    EXPECT_NEAR(ColorAt(head).b, Lerp(own, solidRoof, left).b, 0.02f);
    EXPECT_NEAR(ColorAt(gable).g, Lerp(ground, solidGable, left).g, 0.02f);

    he.SetPosition({4, 0, 0});
    engine.RunFrame(1);
    EXPECT_EQ(ColorAt(gable), solidGable);
    EXPECT_EQ(ColorAt(wall), solidWall) << "he would run against it";
}

TEST_F(RendererTest, ConfettiHasNotTheOutlineOfItsThrower)
{
    constexpr Vector3 beside{3, 0.5f, 0};
    SceneObject& thrower = Add({0, 0.5f, 0}, white).Owner();
    auto& outline = thrower.AddComponent<OutlineEffect>();
    outline.color = Color::Hex(0x0000FF);
    const auto countPixels = [&] { return std::ranges::count(TakePicture(), outline.color); };
    const auto aroundHim = countPixels();
    auto& confetti = thrower.AddComponent<ParticleSystem>();
    confetti.SetModel(&cube);
    confetti.Emit({.position = beside, .lifetime = 9, .size = 1, .color = red});
    // More pixels would mean that the confetti has an outline too. At 3 metres from him it does
    // not cover his own, which would make them fewer.
    EXPECT_EQ(countPixels(), aroundHim);
}

TEST_F(RendererTest, AFadedThingLetsTheBackgroundThrough)
{
    const Vector3 top{0, 1, 0};
    ModelRenderer& thing = Add({0, 0.5f, 0}, blue);
    const Color solid = ColorAt(top);
    thing.material.Set("_Alpha", 0.5f);
    const Color faded = ColorAt(top);
    // At 0 the thing is still there but lets everything through, which gives the ground's share of
    // the mean: at 0.5 the colour is (solid + ground) / 2.
    thing.material.Set("_Alpha", 0);
    const Color ground = ColorAt(top);
    EXPECT_NEAR(faded.b, (solid.b + ground.b) / 2, 0.02f);
    EXPECT_NEAR(faded.r, (solid.r + ground.r) / 2, 0.02f);

    thing.material.Set("_Alpha", 1);
    thing.material.Set("_Lerp2Color", Color{0, 0, 0});
    thing.material.Set("_Lerp2", 1);
    EXPECT_LT(ColorAt(top).b, solid.b / 2) << "what is locked is dark";
}

TEST_F(RendererTest, PartsOfAModelFollowTheirJoints)
{
    Member<std::vector<ModelJoint>>(cube, "_joints") = {{"Body", "", {}}, {"Arm", "Body", {2, 0, 0}}};
    auto& parts = Member<std::vector<std::shared_ptr<ModelPart>>>(cube, "_parts");
    // Set before the second box is put in front, after which parts[0] is that one.
    parts[0]->joint = "Arm";
    parts.emplace(parts.begin(), dynamic_cast<ModelPart*>(TypeInfo::Find("Box")->create()))->get()->position.z = -3;
    const Vector3 rest{0, 1, 0}, turned{4, 1, 0};
    ModelRenderer& thing = Add({0, 0.5f, 0}, blue);
    EXPECT_GT(ColorAt(rest).b, ColorAt(turned).b + 0.2f);
    SceneObject* arm = thing.GetJoint("Arm");
    EXPECT_EQ(arm, thing.Owner().FindChild("Body/Arm"));
    EXPECT_EQ(arm->GetPosition(), (Vector3{2, 0.5f, 0}));
    arm->SetLocalRotation(Quaternion::Euler({0, 180, 0}));
    // Half a turn around the pivot at x 2 takes the box from x 0 to 2 + 2 = 4.
    EXPECT_GT(ColorAt(turned).b, ColorAt(rest).b + 0.2f);
}

}
