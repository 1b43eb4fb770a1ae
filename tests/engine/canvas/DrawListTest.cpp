/*
 * Checks what comes out when shapes and canvas content are made ready for drawing: outlines become
 * the texels of a distance field, and text, boxes and sprites become the quads of a DrawList. The
 * field tests build contours or a path and read single texels back as signed distances. The list
 * tests set opacity, clip or transform on the list first, because the Add calls that follow work
 * with that state, and then inspect the quads.
 */
#include "engine/canvas/drawing/DrawList.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/drawing/DistanceField.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/canvas/drawing/Symbol.hpp"
#include "engine/data/Assets.hpp"
#include <gtest/gtest.h>

namespace {

// Each edge starts where the one before it ended, and the last returns to the corner, so the
// contour is closed.
std::vector<Segment> Square(Vector2 corner, float side)
{
    const Vector2 right{side, 0}, up{0, side};
    return {{corner, corner + up},
            {corner + up, corner + up + right},
            {corner + up + right, corner + right},
            {corner + right, corner}};
}

/// In texels; above 0 inside.
float DistanceAt(const DistanceField& field, Vector2 place)
{
    // Truncation picks one texel without blending its neighbours, so a reading can be off by part
    // of a texel, which is why the tests compare with a tolerance. The place must lie within the
    // field.
    const Vector2 texel = (place - field.corner) * DistanceField::texelsPerSize;
    const int value = field.texels[int(texel.y) * field.width + int(texel.x)];
    // 0 stands for -spread and 255 for +spread, so a distance beyond the spread cannot be read
    // back.
    return (value / 255.0f - 0.5f) * 2 * DistanceField::spread;
}

TEST(DistanceFieldTest, ContoursThatOverlapAreOneShape)
{
    std::vector<Segment> contours = Square({0, 0}, 0.5f);
    for (const Segment& edge : Square({0.25f, 0.25f}, 0.5f)) contours.push_back(edge);
    const DistanceField field = DistanceField::FromContours(contours);
    constexpr float texel = 1.0f / DistanceField::texelsPerSize, precision = 0.6f;
    EXPECT_NEAR(DistanceAt(field, {0.25f, -3 * texel}), -3, precision);
    EXPECT_NEAR(DistanceAt(field, {0.2f, 4 * texel}), 4, precision);
    // The nearest outline of the joined shape is at (0.5, 0.25), 0.125 away, which is 7 texels at
    // 56 per size. If inner edges counted, this would be 0.
    EXPECT_NEAR(DistanceAt(field, {0.375f, 0.25f}), 7, precision); // on an edge that lies within the other square
    EXPECT_NEAR(DistanceAt(field, {0.25f, 0.5f}), 0, precision);
}

TEST(DistanceFieldTest, APathThatCannotBeReadIsRefused)
{
    const auto make = [](std::string path, float thickness) {
        Symbol symbol;
        const TypeInfo& type = symbol.GetType();
        *static_cast<std::string*>(type.FindField("_path")->In(&symbol)) = std::move(path);
        *static_cast<float*>(type.FindField("_thickness")->In(&symbol)) = thickness;
        // Runs after both fields are filled in, so that it sees the path and the thickness
        // together.
        type.afterRead(&symbol);
        return symbol.MakeField();
    };
    EXPECT_NEAR(DistanceAt(make("M4 12 H20", 4.8f), {0.5f, 0.5f}), 5.6f, 0.6f);
    // Further pairs after L continue the line, and commas separate as spaces do. The middle is
    // about 12.5 texels from the slanted sides, so the reading stops at its limit.
    EXPECT_NEAR(DistanceAt(make("M0 24 L12 0 24,24", 0), {0.5f, 0.5f}), 8, 0.6f);
    EXPECT_THROW(make("M4 12 A3 3 0 0 0 6 6", 4), std::invalid_argument);
    EXPECT_THROW(make("M4 12 L7", 4), std::invalid_argument);
}

struct DrawListTest : testing::Test {
    Engine engine;
    DrawList list;

    void AddText(std::string_view text, Color color, const TextOutline& outline = {})
    {
        list.AddText(*TextLayout::Of(text, {}, {300, 40}), {}, color, outline);
    }
};

TEST_F(DrawListTest, OutlinesLieBelowAllLetters)
{
    list.opacity = 0.5f;
    AddText("ab <color=#0000FF>c</color>", Color::Hex(0xFF0000), {Color::Hex(0x00FF00), 2});
    std::vector<std::uint32_t> colors;
    for (const Quad& quad : list.GetQuads()) colors.push_back(quad.upperColor);
    // Red sits in the lowest byte and alpha in the highest; half opacity becomes 0x80. The space
    // yields no quad, so three letters give three outlines and three fills.
    constexpr std::uint32_t red = 0x800000FF, green = 0x8000FF00, blue = 0x80FF0000;
    EXPECT_EQ(colors, (std::vector<std::uint32_t>{green, green, green, red, red, blue}));
    EXPECT_EQ(list.GetQuads()[0].growth, 2);
}

TEST_F(DrawListTest, WhatDoesNotShowIsLeftOut)
{
    list.clip = {{0, 0}, {100, 100}};
    list.AddBox({{90, 90}, {50, 50}}, {});
    EXPECT_EQ(list.GetQuads().size(), 1u);
    list.AddBox({{110, 0}, {50, 50}}, {});
    list.AddBox({{0, 0}, {0, 50}}, {});
    list.AddBox({{0, 0}, {50, 50}}, Color{}.WithAlpha(0));
    EXPECT_EQ(list.GetQuads().size(), 1u);
    // The clip does not move with the transform: the box from 110 to 160 lands at 70 to 120 and
    // now reaches into 0 to 100.
    list.transform = Matrix4::Pose({-40, 0, 0}, {});
    list.AddBox({{110, 0}, {50, 50}}, {});
    EXPECT_EQ(list.GetQuads().size(), 2u);
}

TEST_F(DrawListTest, SpritesFitThemselvesToTheirPlace)
{
    const auto sizeOf = [&](const char* sprite, Vector2 size, float fill, FillDirection direction) {
        list.Clear();
        list.AddSprite(Assets::Require<Sprite>(sprite), {{}, size}, {}, fill, direction);
        const Quad& quad = list.GetQuads().front();
        return Vector2{quad.shape[0], quad.shape[1]} * 2;
    };
    // Half of 204 is 102, and 2 less on each side leaves 98. At a fill of 0.01 that would fall
    // below zero, so the length stops at the thickness of 20.
    EXPECT_EQ(sizeOf("BarGreen", {204, 24}, 0.5f, FillDirection::Right), (Vector2{98, 20}));
    EXPECT_EQ(sizeOf("BarGreen", {204, 24}, 0.01f, FillDirection::Right), (Vector2{20, 20})); // keeps its round ends
    EXPECT_EQ(sizeOf("BarGreen", {24, 204}, 0.01f, FillDirection::Up), (Vector2{20, 20}));
    EXPECT_EQ(sizeOf("BarGreen", {24, 204}, 1, FillDirection::Right), (Vector2{20, 200}));

    const Icon icon;
    list.Clear();
    list.AddSprite(icon, {{}, {100, 40}}, {}, 0.25f);
    ASSERT_EQ(list.GetIcons().size(), 1u);
    EXPECT_EQ(list.GetIcons()[0].icon, &icon);
    // The square is 40 wide and spans 30 to 70, so its first quarter is 30 to 40 with the centre
    // at 35. For an icon, shape holds the shown part of the picture instead of half sizes.
    EXPECT_EQ(list.GetQuads()[0].center, (Vector2{35, 20})); // the left quarter of a square in the middle
    EXPECT_EQ(list.GetQuads()[0].shape, (std::array<float, 4>{0, 0, 0.25f, 1}));
}

}
