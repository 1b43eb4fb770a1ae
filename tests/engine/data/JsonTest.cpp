/*
 * Parses JSON texts, changes and writes them, and compares the result letter by letter. Numbers
 * keep the spelling they were read with, and members keep their order, so a document that was not
 * changed comes back the same apart from spaces and equivalent escapes. Wrong texts and wrong
 * kinds of value must throw a JsonError whose message gives the place.
 */
#include "engine/data/Json.hpp"
#include <gtest/gtest.h>

namespace {

TEST(JsonTest, ADocumentKeepsItsOrderItsNumbersAndItsTexts)
{
    const std::string text = R"({"z":1.50,"a":[1E+2,-0,{}],"":null,"b":"\"\\\u0085\u2028\u2029\n\u0001Привет – \/",)"
                             R"("c":{"x":true,"y":false}})";
    Json json = Json::Parse(text);
    // Differs from the text above only in "\/", which is read as a slash and written without the
    // backslash. 1.50, 1E+2 and -0 keep their spelling.
    const std::string written = R"({"z":1.50,"a":[1E+2,-0,{}],"":null,"b":"\"\\\u0085\u2028\u2029\n\u0001Привет – /",)"
                                R"("c":{"x":true,"y":false}})";
    EXPECT_EQ(json.Write(), written);
    EXPECT_EQ(Json::Parse(json.WriteIndented()).Write(), written);

    // An existing key keeps its place when it gets a new value, even one of another kind; new keys
    // go to the end.
    json.Set("a", "new");
    json.Set("d", 7);
    json.Set("e", 0.5);
    EXPECT_TRUE(json.Remove("b"));
    EXPECT_FALSE(json.Remove("b"));
    EXPECT_EQ(json.Write(), R"({"z":1.50,"a":"new","":null,"c":{"x":true,"y":false},"d":7,"e":0.5})");
}

TEST(JsonTest, AnIndentedDocumentHasTwoSpacesALevel)
{
    EXPECT_EQ(Json::Parse(R"({"a":{},"b":{"saveVersion":null,"list":[1,[]]}})").WriteIndented(), R"({
  "a": {},
  "b": {
    "saveVersion": null,
    "list": [
      1,
      []
    ]
  }
})");
}

TEST(JsonTest, EscapesAreReadAsUtf8AndHalfPairsAsTheReplacementCharacter)
{
    // Two matching halves make one character, a lone half becomes U+FFFD. What follows a lone half
    // must not be swallowed with it, hence the x and the A in the results.
    const std::pair<const char*, const char*> cases[] = {{R"("\u0041\u00e9\u20ac\ud83d\ude00")", "Aé€😀"},
                                                         {R"("\ud83d")", "\ufffd"},
                                                         {R"("\ud83dx\ude00")", "\ufffdx\ufffd"},
                                                         {R"("\ud83d\u0041")", "\ufffdA"}};
    for (const auto& [text, expected] : cases) EXPECT_EQ(Json::Parse(text).AsText(), expected) << text;
    EXPECT_EQ(Json::Parse("\"\xff\xc3\"").Write(), "\"\xff\xc3\"") << "what is no UTF-8 is kept";
}

TEST(JsonTest, WhereverALetterStandsItIsEscapedAndReadBack)
{
    // The last pair must stay unescaped: in UTF-8, U+2013 begins with the same two bytes as
    // U+2029, so the third byte has to decide.
    const std::pair<std::string, std::string> cases[] = {{"\"", "\\\""},        {"\\\\", "\\\\\\\\"},
                                                         {"\x1f", "\\u001f"},   {"\u0085", "\\u0085"},
                                                         {"\u2029", "\\u2029"}, {"\u00c2é\u2013", "\u00c2é\u2013"}};
    // Moves the letter through 600 offsets while the filling stays 600 letters long, so a writer
    // or reader that works in blocks is tested at its borders too.
    for (const auto& [plain, escaped] : cases)
        for (int length = 0; length < 600; ++length) {
            const std::string before(length, 'a'), after(600 - length, 'b');
            const std::string written = Json(before + plain + after).Write();
            ASSERT_EQ(written, '"' + before + escaped + after + '"');
            ASSERT_EQ(Json::Parse(written).AsText(), before + plain + after);
        }
}

TEST(JsonTest, MembersAreFoundByKeyHoweverManyThereAre)
{
    Json json = Json::Object();
    for (int i = 0; i < 20000; ++i) json.Set(std::to_string(i), i);
    for (int i = 0; i < 20000; i += 7) EXPECT_EQ(json.Find(std::to_string(i))->AsInt(), i);
    EXPECT_TRUE(json.Remove("100"));
    // Removing a member from the middle must not upset the lookup of those behind it, so the last
    // key is asked for next.
    EXPECT_EQ(json.Find("100"), nullptr);
    EXPECT_EQ(json.Find("19999")->AsInt(), 19999);
    EXPECT_EQ(Json::Parse(json.Write()).Write(), json.Write());
}

TEST(JsonTest, ADoubledKeyCountsWithItsLastValueInItsFirstPlace)
{
    EXPECT_EQ(Json::Parse(R"({"a":1,"b":2,"a":3})").Write(), R"({"a":3,"b":2})");
}

TEST(JsonTest, BrokenTextsAreRefusedWithTheirPlace)
{
    // Columns count from 1 and point at the first letter that does not fit, after spaces: in `
    // "b" 2}` that is the 2 at column 7. In "[01]" the number ends after the 0, so a bracket is
    // expected at column 3. The endless nesting is given up just after the 501st bracket instead
    // of being followed to its end.
    const std::pair<std::string, const char*> cases[] = {
        {"", "line 1, column 1: expected a value"},
        {"{\"a\": 1,\n  \"b\" 2}", "line 2, column 7: expected :"},
        {"{\"a\":1,}", "line 1, column 8: expected \""},
        {"[1 2]", "line 1, column 4: expected ]"},
        {"[01]", "line 1, column 3: expected ]"},
        {"[1.]", "line 1, column 4: expected a value"},
        {"{} x", "line 1, column 4: expected the end"},
        {"\"abc", "line 1, column 5: the text does not end"},
        {"\"a\nb\"", "line 1, column 3: control character in a text"},
        {"\"\\x\"", "line 1, column 3: unknown escape"},
        {"\"\\u12", "line 1, column 3: unknown escape"},
        {"nul", "line 1, column 1: expected null"},
        {std::string(100000, '['), "line 1, column 502: more than 500 levels"},
    };
    for (const auto& [text, message] : cases) {
        try {
            Json::Parse(text);
            ADD_FAILURE() << "accepted: " << text;
        } catch (const JsonError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
    // The object closes with its last letter, so a shorter beginning is never complete. The cuts
    // also fall inside the two bytes of é, inside an escape and inside words and numbers.
    const std::string whole = R"({"a":["text é",-1.5e3,true,null,{"b":"\n"}]})";
    for (std::size_t length = 0; length < whole.size(); ++length)
        EXPECT_THROW(Json::Parse(whole.substr(0, length)), JsonError);
}

TEST(JsonTest, AValueOfAnotherKindIsRefusedWithItsLine)
{
    // The giant number is kept as text: ToText returns all its digits, AsFloat rounds it, and
    // AsInt has to refuse it as it fits no int.
    const Json json = Json::Parse("{\n\"text\": \"12\",\n\"giant\": 123456789012345678901234567890}");
    EXPECT_EQ(json.Find("giant")->ToText(), "123456789012345678901234567890");
    EXPECT_FLOAT_EQ(json.Find("giant")->AsFloat(), 1.2345679e29f);
    // Returns an empty string when nothing is thrown, which then fails the comparison.
    const auto message = [](auto read) {
        try {
            read();
        } catch (const JsonError& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    EXPECT_EQ(message([&] { json.Find("text")->AsInt(); }), "line 2: expected a number, found a text");
    EXPECT_EQ(message([&] { json.Find("giant")->AsInt(); }),
              "line 3: no fitting number: 123456789012345678901234567890");
    // Asking a text for a member is an error, not the nullptr that a missing key of an object
    // gives.
    EXPECT_EQ(message([&] { json.Find("text")->Find("a"); }), "line 2: expected an object, found a text");
}

}
