/*
 * Tries out helpers that stand on their own: a table written as CSV, a blur for pictures, and
 * small functions for lists, directions and scene objects. Most inputs are small enough to work
 * out the expected result by hand. Where scene objects or the blur are used, an Engine is created
 * first and outlives them in the test.
 */
#include "engine/Engine.hpp"
#include "engine/time/Gradient.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/objects/TransformExtensions.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/space/VectorUtilities.hpp"
#include "kernel/utilities/Utilities.hpp"
#include "spare/kernel/objects/Extensions.hpp"
#include "spare/kernel/search/SearchObjectsUtility.hpp"
#include "spare/kernel/states/MonoState.hpp"
#include "spare/kernel/tools/CsvExport.hpp"
#include "spare/kernel/tools/ParallelGaussianBlur.hpp"
#include <gtest/gtest.h>
#include <map>

TEST(CsvExport, TheFileEndsAShortRowWithASeparatorAndTheTextDoesNot)
{
    CsvExport table;
    // A cell belongs to the row added last, so there has to be one.
    EXPECT_THROW(table.Set("Name", "early"), std::logic_error);
    table.AddRow();
    table.Set("Name", "a,b");
    table.Set("Count", 3);
    table.AddRow();
    table.Set("Name", "x");
    EXPECT_EQ(table.Export(), "sep=,\r\nName,Count\r\n\"a,b\",3\r\nx\r\n");
    // The bytes start with the UTF-8 byte order mark. The second row has no Count: here a
    // separator stands for the empty cell, while the text above simply ends.
    EXPECT_EQ(table.ExportToBytes(), "\xEF\xBB\xBFsep=,\r\nName,Count\r\n\"a,b\",3\r\nx,\r\n");

    // The second argument leaves out the line that names the separator. Columns are taken from the
    // members of the records.
    CsvExport records(";", false);
    records.AddRows(std::vector<Gradient::AlphaKey>{{0.5f, 0.25f}});
    EXPECT_EQ(records.Export(), "time;alpha\r\n0.5;0.25\r\n");
}

TEST(CsvExport, CellsAreTrimmedQuotedAndCutBetweenLetters)
{
    std::string letters;
    // In UTF-8 this letter takes two bytes. The case with 30001 of them must lose exactly one
    // whole letter, not half of one.
    for (int i = 0; i < 30000; ++i) letters += "я";
    const std::pair<CsvExport::Value, std::string> cases[] = {
        {{}, ""},
        {"  a ", "a"},
        {"say \"a\"", "\"say \"\"a\"\"\""},
        {1.5f, "1.5"},
        {letters + "я", letters},
        {CsvExport::Moment(std::chrono::seconds(86400)), "1970-01-02"},
        {CsvExport::Moment(std::chrono::seconds(86401)), "1970-01-02 00:00:01"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(CsvExport::MakeValueCsvFriendly(value, ","), text);
}

TEST(Blur, AWhitePixelSpreadsOverNineAndATinyPictureStays)
{
    Engine engine;
    Bitmap picture{5, 5, std::vector<Bitmap::Pixel>(25)};
    // Index 12 is the middle of the 5 by 5 picture. Its 255 is shared by nine pixels, 255 / 9 =
    // 28.3, which is cut to 28.
    picture.pixels[12] = {255, 255, 255, 255};
    ParallelGaussianBlur::GaussianBlur(picture);
    for (int i = 0; i < 25; ++i)
        EXPECT_EQ(picture.pixels[i][2], std::abs(i % 5 - 2) <= 1 && std::abs(i / 5 - 2) <= 1 ? 28 : 0) << i;

    Bitmap tiny{1, 1, {{1, 50, 200, 255}}};
    // The boxes are wider than the picture here, so reading beyond its edges must not change the
    // only pixel.
    ParallelGaussianBlur::GaussianBlur(tiny, 3);
    EXPECT_EQ(tiny.pixels[0], (Bitmap::Pixel{1, 50, 200, 255}));
    // A box of width w has the variance (w * w - 1) / 12. These give 2 + 2 + 4 = 8, close to the
    // wanted 3 * 3.
    EXPECT_EQ(ParallelGaussianBlur::boxesForGauss(3, 3), (std::vector{5, 5, 7}));
}

TEST(Toolbox, ListsAndPlaces)
{
    Engine engine;
    using Counts = std::map<char, int>;
    // The first map wins where both have a key.
    EXPECT_EQ(Utilities::MergeDictionaries(Counts{{'k', 1}}, Counts{{'k', 2}, {'m', 3}}), (Counts{{'k', 1}, {'m', 3}}));
    std::vector<std::vector<int>> grid{{1, 2}, {3, 4}};
    Utilities::ResizeTwoDimArrayWithElements(grid, 3, 1);
    EXPECT_EQ(grid, (std::vector<std::vector<int>>{{1}, {3}, {0}}));
    EXPECT_TRUE(std::ranges::is_permutation(CollectionsExtensions::ShuffleCopy(grid), grid));
    // 6 is binary 110, which is three bits long.
    EXPECT_EQ(Extensions::GetIndexFromLayerMask({6}), 3);

    const Quaternion east = Quaternion::Euler({0, 90, 0});
    // Turned by 90 degrees, forward points along x. The place is 2 away from the origin in that
    // direction, so it lies 2 ahead; the second function undoes this.
    const Vector3 ahead = VectorUtilities::GetRelativePositionToOrigin({1, 0, 0}, east, {3, 0, 0});
    EXPECT_LT(Distance(ahead, {0, 0, 2}), 1e-5f);
    EXPECT_LT(Distance(VectorUtilities::GetWorldPositionToLocalOrigin({1, 0, 0}, east, ahead), {3, 0, 0}), 1e-5f);
    // The angle is 90 degrees and the view is twice as wide as high. At distance 5 it reaches 5 up
    // and 10 sideways. The last two points outside are too near and too far.
    const Frustum view = VectorUtilities::CalculateFrustum({}, Vector3::right, 1.5708f, 2, 10);
    EXPECT_TRUE(view.Contains({5, 4.9f, 9.9f}));
    for (const Vector3 outside : {Vector3{5, 5.1f, 0}, {0.2f, 0, 0}, {10.1f, 0, 0}})
        EXPECT_FALSE(view.Contains(outside));

    SceneObject& parent = SceneObject::Create("parent");
    SceneObject& child = SceneObject::Create("child", &parent);
    parent.SetActive(false);
    EXPECT_TRUE(TransformExtensions::IsAnyParentInactive(child));
    // An object's own state does not count, only that of those above it.
    EXPECT_FALSE(TransformExtensions::IsAnyParentInactive(parent));
    parent.AddComponent<MonoState>();
    MonoState& state = child.AddComponent<MonoState>();
    const EventBus& bus = child.AddComponent<EventBus>();
    const std::vector<Ref<SceneObject>> both{&parent, nullptr, &child};
    // The parent lacks an EventBus and the empty reference is skipped, so only the child is found.
    // Naming its bus as excluded removes it, too.
    EXPECT_EQ((SearchObjectsUtility::GetFilteredComponent<MonoState, EventBus>(both)), std::vector{&state});
    EXPECT_TRUE((SearchObjectsUtility::GetFilteredComponent<MonoState, EventBus>(both, {&bus}).empty()));
}
