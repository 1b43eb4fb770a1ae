/*
 * Draws canvases in a headless window and checks single pixels of the result. Tests build their
 * elements with MakeCanvas and Add, change them, and call PixelAt, which runs one frame and reads
 * a pixel back. A change therefore shows in the next PixelAt, and every reading also moves the
 * engine on by a frame.
 */
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/input/Input.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Renderer.hpp"
#include <epoxy/gl.h>
#include <gtest/gtest.h>

namespace {

constexpr Color red = Color::Hex(0xFF0000), green = Color::Hex(0x00FF00), blue = Color::Hex(0x0000FF),
                black = Color::Hex(0);

/// On a screen whose pixels are the canvas's units.
struct CanvasRendererTest : testing::Test {
    Engine engine;
    Window window{Window::Kind::Headless, "test", {720, 720}};
    Renderer renderer;
    // Built from renderer, so it has to be declared after it; in reverse order both are gone
    // before the window is.
    CanvasRenderer interface{renderer};

    static SceneObject& MakeCanvas(std::string name, int order)
    {
        SceneObject& object = SceneObject::Create(std::move(name));
        object.AddComponent<Element>();
        object.AddComponent<Canvas>().SetSortingOrder(order);
        return object;
    }
    template <class T> static T& Add(SceneObject& parent, const Rect& rect, Color color)
    {
        T& element = SceneObject::Create("element", &parent).AddComponent<T>();
        // With pivot and anchors at zero, the position is the lower left corner, counted from that
        // of the parent. A rectangle {{100, 100}, {100, 50}} covers the pixels 100 to 199 across
        // and 100 to 149 upwards.
        element.SetPivot({0, 0});
        element.SetAnchors({0, 0}, {0, 0});
        element.SetAnchoredPosition(rect.position);
        element.SetSize(rect.size);
        element.SetColor(color);
        return element;
    }
    // Counts x and y from the lower left corner, as glReadPixels does. The clear wipes the
    // previous frame, so a pixel that nothing covers doesn't keep its old colour. Alpha is left
    // out of the result.
    Color PixelAt(int x, int y)
    {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        engine.RunFrame(0.02);
        std::uint8_t pixel[4];
        glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
        return {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f};
    }
};

TEST_F(CanvasRendererTest, HigherCanvasesCoverLowerOnesAndChangesShow)
{
    // The upper canvas is created first, so the sorting order and not the order of creation has to
    // decide.
    SceneObject& upper = MakeCanvas("upper", 2);
    SceneObject& lower = MakeCanvas("lower", 1);
    Image& above = Add<Image>(upper, {{100, 100}, {100, 50}}, red);
    Add<Image>(lower, {{150, 100}, {100, 50}}, green);
    EXPECT_EQ(PixelAt(100, 100), red);
    EXPECT_EQ(PixelAt(199, 149), red);
    // The first pixel to the right of the red image, still inside the green one, which reaches
    // from 150 to 249.
    EXPECT_EQ(PixelAt(200, 149), green);
    EXPECT_EQ(PixelAt(200, 150), black);

    above.SetColor(blue);
    EXPECT_EQ(PixelAt(199, 149), blue);
    above.SetAlpha(0.5f);
    EXPECT_NEAR(PixelAt(199, 149).b, 0.5f, 0.01f) << "half of what is above";
    EXPECT_NEAR(PixelAt(199, 149).g, 0.5f, 0.01f) << "half of what is below";
    upper.SetActive(false);
    EXPECT_EQ(PixelAt(199, 149), green);
}

TEST_F(CanvasRendererTest, AButtonLightsUpWhileTheMouseIsOnIt)
{
    SceneObject& canvas = MakeCanvas("canvas", 0);
    auto& button = Add<Image>(canvas, {{100, 100}, {200, 100}}, Color::Hex(0x804020)).Owner().AddComponent<Button>();
    const auto pointAt = [&](Vector2 pixel) {
        engine.Shared<Input>().Point(pixel);
        return PixelAt(150, 150);
    };
    const Color plain = PixelAt(150, 150);
    // The mouse is at 200 and the pixel read is at 150: both lie on the button, which lights up as
    // a whole.
    EXPECT_GT(pointAt({200, 150}).g, plain.g + 0.05f);
    EXPECT_EQ(pointAt({500, 500}), plain);
    button.SetInteractive(false);
    EXPECT_EQ(pointAt({200, 150}), plain);
}

TEST_F(CanvasRendererTest, LettersAppearWhenTheyAreFirstWritten)
{
    Text& text = Add<Text>(MakeCanvas("canvas", 0), {{100, 100}, {100, 100}}, red);
    text.SetFontSize(100);
    text.SetText("-");
    EXPECT_EQ(PixelAt(107, 130), black);
    // A frame without this letter has been drawn already, so it has to become available between
    // two frames.
    text.SetText("I");
    EXPECT_EQ(PixelAt(113, 130), red);
    EXPECT_EQ(PixelAt(113, 170), red);
}

TEST_F(CanvasRendererTest, ACanvasInTheWorldStandsBehindTheScreens)
{
    SceneObject& camera = SceneObject::Create("camera");
    camera.AddComponent<Camera>();
    SceneObject& board = SceneObject::Create("board");
    Image& image = board.AddComponent<Image>();
    image.SetColor(red);
    board.AddComponent<Canvas>().SetPlace(Canvas::Place::World);
    image.SetSize({1, 1});
    board.SetPosition({0, 0, 10});
    EXPECT_EQ(PixelAt(360, 360), red);
    // One unit wide and ten away, the board covers the middle of the screen but not a point 240
    // pixels above it.
    EXPECT_NE(PixelAt(360, 600), red);
    // Even a sorting order of -1 leaves a screen canvas in front of the board.
    Add<Image>(MakeCanvas("screen", -1), {{0, 0}, {720, 720}}, green);
    EXPECT_EQ(PixelAt(360, 360), green);
}

}
