/*
 * Pins down the exact results of the general helpers: numbers and names as text, shuffling by
 * seed, lists and grids, copies, and files beside the saves. Many checks run over tables of input
 * and expected output, with the limits chosen so that a value on either side behaves differently.
 * Expected texts and orders are written out in full, so a change of rounding, of a limit or of the
 * random arithmetic shows up here.
 */
#include "kernel/utilities/Utilities.hpp"
#include "engine/Engine.hpp"
#include "engine/data/TestContent.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/collections/DeepCopyExtensions.hpp"
#include "kernel/objects/TransformExtensions.hpp"
#include "kernel/space/VectorUtilities.hpp"
#include "kernel/time/DetailedTime.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "save/storage/SaveFileRuntimeUtility.hpp"
#include <gtest/gtest.h>
#include <map>
#include <numeric>

TEST(KernelUtilitiesTest, NumbersAreWrittenTheSameEverywhere)
{
    // Plain digits are used from 0.0001 up to below 1E+15; outside of that an exponent with at
    // least two digits appears.
    const std::pair<double, const char*> doubles[] = {
        {0, "0"},           {-12.5, "-12.5"}, {1e14, "100000000000000"}, {1e15, "1E+15"}, {0.0001, "0.0001"},
        {0.00001, "1E-05"}, {NAN, "NaN"},     {-INFINITY, "-Infinity"}};
    for (const auto& [number, text] : doubles) EXPECT_EQ(InvariantNumber::Write(number), text);
    // A float gets seven significant digits.
    EXPECT_EQ(InvariantNumber::Write(123456.789f), "123456.8");

    // A comma is a separator of groups, not a decimal point, and is skipped wherever it stands
    // before the point. After the point it makes the number unreadable, as "1.5,0" below shows.
    EXPECT_EQ(InvariantNumber::Read("1,5"), 15);
    EXPECT_EQ(InvariantNumber::Read(" +1.5E2\n"), 150);
    for (const char* text : {"", " ", "+", "+-1", "1.5,0", "0x10", "1 2"})
        EXPECT_FALSE(InvariantNumber::Read(text)) << text;
}

TEST(KernelUtilitiesTest, AmountsAreShortened)
{
    // Shortening starts at 10000, and M only above a million, so a million itself is still
    // 1000.0K. Halves are rounded up: 12250 is 12.25K and becomes 12.3K.
    const std::pair<int, const char*> cases[] = {{-3, "-3"},           {999, "999"},     {9999, "9999"},
                                                 {10000, "10.0K"},     {12250, "12.3K"}, {12345, "12.3K"},
                                                 {1000000, "1000.0K"}, {1500000, "1.5M"}};
    for (const auto& [money, text] : cases) EXPECT_EQ(StringUtilities::GetFormatedMoneysText(money), text);
    // Two decimals, and a limit of 100 instead of 10000.
    EXPECT_EQ(StringUtilities::GetFormatedMoneysText(1234, 2, 100), "1.23K");
    // The limit itself is not shortened here, although the text for 10000 above already is.
    EXPECT_EQ(StringUtilities::GetFormatedMoneys(10000).suffix, "");
    EXPECT_FLOAT_EQ(StringUtilities::GetFormatedMoneys(10001).value, 10.001f);
    EXPECT_EQ(StringUtilities::GetFormatedMoneys(10001).suffix, "K");
}

TEST(KernelUtilitiesTest, NamesAreRewritten)
{
    // The flag decides about runs of capitals. Without it HTMLText stays in one piece; with it the
    // last capital of the run starts a new word.
    EXPECT_EQ(StringUtilities::AddSpacesToSentence("thisIsHTMLText", false), "this Is HTMLText");
    EXPECT_EQ(StringUtilities::AddSpacesToSentence("thisIsHTMLText", true), "this Is HTML Text");
    EXPECT_EQ(StringUtilities::AddSpacesToSentence(" \n", true), "");
    // A run of whitespace becomes a single replacement, and the no-break space and the em space
    // belong to it, too.
    EXPECT_EQ(StringUtilities::ReplaceWhitespaceRegex(" a\t\u00A0b \u2003", "-"), "-a-b-");
    EXPECT_EQ(StringUtilities::RemoveWhitespace(" дом \n 1"), "дом1");
    EXPECT_EQ(StringUtilities::ToLowerAndUnderscore("Main Quest 1"), "main_quest_1");
    EXPECT_EQ(StringUtilities::ExportNumbersToString({3, -1, 2}), "3,-1,2");
    EXPECT_EQ(StringUtilities::ReturnIntegerSuffix(3), "RD");
    EXPECT_EQ(StringUtilities::ReturnIntegerSuffix(21), "TH");
}

TEST(KernelUtilitiesTest, ASeedAlwaysGivesTheSameOrder)
{
    SeededRandom random(0);
    // These samples and the order below are fixed: changing how a seed is used, or how many
    // samples a shuffle draws, gives other results for seeds already in use.
    for (int sample : {1559595546, 1755192844, 1649316166}) EXPECT_EQ(random.NextSample(), sample);
    std::vector<int> list(10);
    std::iota(list.begin(), list.end(), 0);
    std::vector<int> again = list, large = list;
    EXPECT_EQ(CollectionsExtensions::Shuffle(list, 0), (std::vector<int>{0, 4, 5, 8, 2, 1, 3, 6, 9, 7}));
    // The sign of a seed makes no difference. Shuffle works on the list it is given, so the lambda
    // shuffles a copy of the untouched numbers.
    EXPECT_EQ(CollectionsExtensions::Shuffle(again, 1551255), [&] {
        std::vector<int> negative = large;
        return CollectionsExtensions::Shuffle(negative, -1551255);
    }());
    // The smallest int has no positive counterpart. Samples must stay at zero or above even so, as
    // a negative one would be of no use as an index.
    for (int seed : {1000000000, std::numeric_limits<int>::min()}) { // its arithmetic wraps around
        SeededRandom wrapping(seed);
        for (int i = 0; i < 200; ++i) EXPECT_GE(wrapping.NextSample(), 0);
        // 0 to 9 add up to 45. In the second round this looks at the list as the first seed has
        // shuffled it.
        EXPECT_EQ(std::accumulate(large.begin(), large.end(), 0), 45);
        CollectionsExtensions::Shuffle(large, seed);
    }
}

TEST(KernelUtilitiesTest, ListsOfNumbersAreRead)
{
    // Spaces and a plus sign are accepted. A text without anything is an empty list, but an empty
    // place between commas or after the last one is an error.
    EXPECT_EQ(StringUtilities::ImportNumbersFromString("3, -1 ,+2"), (std::vector<int>{3, -1, 2}));
    EXPECT_TRUE(StringUtilities::ImportNumbersFromString("").empty());
    // std::logic_error is the base of both std::invalid_argument and std::out_of_range, so a
    // number too large for an int is covered as well.
    for (const char* text : {"1,,2", "1,", "1.5", "x", "99999999999"})
        EXPECT_THROW(StringUtilities::ImportNumbersFromString(text), std::logic_error) << text;
}

TEST(KernelUtilitiesTest, AGridKeepsWhatLiesWithinBothSizes)
{
    CollectionsExtensions::Grid<int> grid;
    CollectionsExtensions::ResizeThreeDimArrayWithElements(grid, 2, 2, 2);
    // Only the first of these two cells lies within the new size; the other goes with the layer
    // that is cut off. Cells added in the last dimension are zero.
    grid[0][1][1] = grid[1][1][1] = 7;
    CollectionsExtensions::ResizeThreeDimArrayWithElements(grid, 1, 2, 3);
    EXPECT_EQ(grid, (CollectionsExtensions::Grid<int>{{{0, 0, 0}, {0, 7, 0}}}));
}

TEST(KernelUtilitiesTest, TextsStandBesideTheSaves)
{
    const TestContent content;
    // Nothing has been written yet, and a missing file is no error.
    EXPECT_FALSE(SaveFileRuntimeUtility::TryReadFile("remotes", ".json"));
    SaveFileRuntimeUtility::WriteFile("remotes", R"({"hour":2})", ".json");
    EXPECT_TRUE(std::filesystem::exists(Folders::Persistent() / "Saves" / "remotes.json"));
    EXPECT_EQ(SaveFileRuntimeUtility::TryReadFileJson<DetailedTime>("remotes")->hour, 2);
    // The text starts with a UTF-8 byte order mark, which must be skipped before the JSON is read.
    SaveFileRuntimeUtility::WriteFile("remotes", "\xEF\xBB\xBF{\"hour\":3}", ".json");
    EXPECT_EQ(SaveFileRuntimeUtility::TryReadFileJson<DetailedTime>("remotes").value_or(DetailedTime()).hour, 3)
        << "an editor has saved it";
    // Broken JSON gives no value instead of an exception, and an empty file counts as no file.
    SaveFileRuntimeUtility::WriteFile("remotes", "{", ".json");
    EXPECT_FALSE(SaveFileRuntimeUtility::TryReadFileJson<DetailedTime>("remotes"));
    SaveFileRuntimeUtility::WriteFile("remotes", "", ".json");
    EXPECT_FALSE(SaveFileRuntimeUtility::TryReadFile("remotes", ".json"));
}

namespace {
class TestOrder final : public Object {
public:
    DESCRIBED(TestOrder);
    std::vector<int> amounts;
    Ref<TestOrder> next;
};
DESCRIBE(TestOrder) { FIELDS(amounts, next); }
}

TEST(KernelUtilitiesTest, CopiesShareOnlyWhatOthersOwn)
{
    const Engine engine;
    TestOrder asset;
    std::vector<std::shared_ptr<TestOrder>> steps{MakeOwned<TestOrder>(), nullptr};
    // The same object stands in the list twice, so the copy must hold one new object twice, not
    // two.
    steps.push_back(steps[0]);
    steps[0]->amounts = {1, 2};
    steps[0]->next = &asset;
    const auto copies = DeepCopyExtensions::DeepCopy(steps);
    // Changed after copying: the copy keeps its 1, since it has its own amounts.
    steps[0]->amounts[0] = 9;
    ASSERT_EQ(copies.size(), 3u);
    EXPECT_EQ(copies[2], copies[0]);
    EXPECT_EQ(copies[0]->amounts, (std::vector<int>{1, 2}));
    // A Ref does not own its target, so the copy refers to the same object as the original does.
    EXPECT_EQ(copies[0]->next, &asset);
    EXPECT_EQ(copies[1], nullptr);
}

TEST(KernelUtilitiesTest, ListsAndPlaces)
{
    Engine engine;
    using Counts = std::map<char, int>;
    // 'k' is in both maps and keeps the value from the first.
    EXPECT_EQ(Utilities::MergeDictionaries(Counts{{'k', 1}}, Counts{{'k', 2}, {'m', 3}}), (Counts{{'k', 1}, {'m', 3}}));
    std::vector<std::vector<int>> grid{{1, 2}, {3, 4}};
    // Three rows of one column: the second column is cut off, and the new row is filled with zero.
    Utilities::ResizeTwoDimArrayWithElements(grid, 3, 1);
    EXPECT_EQ(grid, (std::vector<std::vector<int>>{{1}, {3}, {0}}));
    // The order is random, so only the content can be compared.
    EXPECT_TRUE(std::ranges::is_permutation(CollectionsExtensions::ShuffleCopy(grid), grid));

    const Quaternion east = Quaternion::Euler({0, 90, 0});
    // Seen from (1, 0, 0) and facing along x, the place (3, 0, 0) is 2 straight ahead.
    const Vector3 ahead = VectorUtilities::GetRelativePositionToOrigin({1, 0, 0}, east, {3, 0, 0});
    EXPECT_LT(Distance(ahead, {0, 0, 2}), 1e-5f);
    EXPECT_LT(Distance(VectorUtilities::GetWorldPositionToLocalOrigin({1, 0, 0}, east, ahead), {3, 0, 0}), 1e-5f);
    // With 90 degrees, twice as wide as high, the limits at distance 5 are 5 up and 10 sideways.
    const Frustum view = VectorUtilities::CalculateFrustum({}, Vector3::right, 1.5708f, 2, 10);
    EXPECT_TRUE(view.Contains({5, 4.9f, 9.9f}));
    for (const Vector3 outside : {Vector3{5, 5.1f, 0}, {0.2f, 0, 0}, {10.1f, 0, 0}})
        EXPECT_FALSE(view.Contains(outside));

    SceneObject& parent = SceneObject::Create("parent");
    SceneObject& child = SceneObject::Create("child", &parent);
    parent.SetActive(false);
    EXPECT_TRUE(TransformExtensions::IsAnyParentInactive(child));
    // Only objects above it are asked, so an inactive object without a parent gives false.
    EXPECT_FALSE(TransformExtensions::IsAnyParentInactive(parent));
}
