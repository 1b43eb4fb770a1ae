/*
 * Checks that a collection read from a content file finds its values by type and by key together.
 */
#include "spare/kernel/assets/ValueCollection.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/TestContent.hpp"
#include <gtest/gtest.h>

struct Values : testing::Test, TestContent {};

TEST_F(Values, ValueCollectionsAreAskedByTypeAndName)
{
    Write("assets/values.json", R"([ { "ValueCollectionSO": { "_collection": { "_valueCollection": [
        { "IntValue": { "key": "speed", "value": 3 } }, { "FloatValue": { "key": "height", "value": 1.5 } },
        { "FloatValue": { "key": "speed", "value": 2.5 } } ] } }, "name": "values" } ])");
    const ValueCollection& values = Assets::Require<ValueCollectionSO>("values").Collection();
    EXPECT_EQ(values.Count(), 3);
    // Without a key the first of that type answers: 1.5, not 2.5.
    EXPECT_EQ(values.Get<float>(), 1.5f);
    EXPECT_EQ(values.Get<float>("speed"), 2.5f);
    // That key holds a float, so asking for an int gives 0.
    EXPECT_EQ(values.Get<int>("height"), 0);
}
