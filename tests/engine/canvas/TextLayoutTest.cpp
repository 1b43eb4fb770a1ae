/*
 * Checks how text is broken into lines, aligned, shrunk, cut, styled by markup and given a caret.
 * Each test lays out a string with a style and a box, by default 200 by 60, and inspects the
 * glyphs and lines that result. Glyphs refer to the source by byte offset, so the fixture keeps
 * the string last laid out, and its helpers read letters from there.
 */
#include "engine/canvas/text/TextLayout.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include <cmath>
#include <gtest/gtest.h>

namespace {

struct TextLayoutTest : testing::Test {
    Engine engine;
    std::string text;

    std::shared_ptr<const TextLayout> Lay(std::string words, const TextStyle& style = {}, Vector2 box = {200, 60})
    {
        // Lines and the tests look glyph bytes up in this string, so a layout must be read before
        // the next call replaces it.
        text = std::move(words);
        return TextLayout::Of(text, style, box);
    }
    /// The lines, separated by "|".
    std::string Lines(const TextLayout& layout) const
    {
        std::string lines;
        for (std::size_t i = 0; i < layout.glyphs.size(); ++i) {
            // Goes through all lines for each glyph, since an empty line can start at the same
            // glyph as the line after it; each then adds its own bar.
            for (std::size_t line = 1; line < layout.lines.size(); ++line)
                if (layout.lines[line].firstGlyph == i) lines += '|';
            // A piece runs up to the next glyph's byte, so letters of several bytes stay whole,
            // and anything without a glyph goes with the letter before it.
            const std::size_t next = i + 1 < layout.glyphs.size() ? layout.glyphs[i + 1].byte : text.size();
            lines += text.substr(layout.glyphs[i].byte, next - layout.glyphs[i].byte);
        }
        return lines;
    }
};

TEST_F(TextLayoutTest, TextBreaksAtSpacesHyphensAndLineEnds)
{
    TextStyle wide;
    wide.wraps = false;
    // The space or hyphen at a break stays at the end of the upper line.
    EXPECT_EQ(Lines(*Lay("Build the new well")), "Build the new |well");
    EXPECT_EQ(Lines(*Lay("Збудуй новий колодязь")), "Збудуй новий |колодязь");
    EXPECT_EQ(Lines(*Lay("Workbench: 10 wood")), "Workbench: |10 wood");
    EXPECT_EQ(Lines(*Lay("Верстак: 10 древесины")), "Верстак: |10 древесины");
    EXPECT_EQ(Lines(*Lay("Half-buried-treasure")), "Half-buried-|treasure");
    // With no place to break, a word that is too wide is split between letters.
    EXPECT_EQ(Lay("Unbreakablebutfartoolong")->lines.size(), 2u);
    EXPECT_EQ(Lines(*Lay("Build the new well", wide)), "Build the new well");
    // The empty line in the middle counts, and so does the one after the final line end. Even an
    // empty text has one line.
    EXPECT_EQ(Lay("One\n\ntwo\n")->lines.size(), 4u);
    EXPECT_EQ(Lay("")->lines.size(), 1u);
}

TEST_F(TextLayoutTest, TextStandsWhereItsStyleSays)
{
    TextStyle style;
    const float left = Lay("Well", style)->lines[0].position.x;
    const float middle = Lay("Well", style)->lines[0].position.y;
    const float width = Lay("Well", style)->size.x;
    EXPECT_EQ(left, 0);
    // y points up and the line's position is its baseline. Capitals are 0.705 of the size, 16.92
    // at 24, so the baseline is half of that below the middle at 30.
    EXPECT_NEAR(middle + 24 * 0.705f / 2, 30, 0.1f); // capitals stand in the middle of the box

    style.horizontal = HorizontalAlignment::Right;
    style.vertical = VerticalAlignment::Top;
    const auto corner = Lay("Well  ", style); // spaces at the end take no room
    EXPECT_NEAR(corner->lines[0].position.x, 200 - width, 0.01f);
    // Moving from the middle to the top raises the baseline by half of the free height.
    EXPECT_NEAR(corner->lines[0].position.y, middle + (60 - corner->size.y) / 2, 0.01f);

    // An endless box has no right edge to align to, so the line starts at 0 in spite of the style.
    const auto free = Lay("Build the new well", style, {INFINITY, INFINITY});
    EXPECT_EQ(free->lines.size(), 1u);
    EXPECT_NEAR(free->lines[0].position.x, 0, 0.01f);
    EXPECT_GT(free->size.x, 200);
    EXPECT_EQ(Lay("Build the new well", style, {200, INFINITY})->size.y, 2 * free->size.y);
}

TEST_F(TextLayoutTest, TextShrinksUntilItFits)
{
    TextStyle style;
    // Setting a smallest size lets the text shrink from 24 down to 12.
    style.minSize = 12;
    EXPECT_EQ(Lay("Well", style)->fontSize, 24);
    const auto shrunk = Lay("Reinforced workshop foundations", style);
    EXPECT_GT(shrunk->fontSize, 12);
    EXPECT_LT(shrunk->fontSize, 24);
    EXPECT_LE(shrunk->size.x, 200.1f);
    EXPECT_LE(shrunk->size.y, 60.1f);
    style.horizontal = HorizontalAlignment::Right;
    // Alignment works with the shrunk widths, so the end of the text meets the right edge of the
    // box.
    EXPECT_NEAR(Lay(text, style)->CaretAt(text.size()).x, 200, 0.1f);
    // Too wide even at the smallest size, so shrinking stops there.
    EXPECT_EQ(Lay("Warehouse" + std::string(30, 'm'), style)->fontSize, 12);
    // The word that is split at full size stays whole here, because shrinking is enough to make it
    // fit.
    EXPECT_EQ(Lines(*Lay("Unbreakablebutfartoolong", style)), "Unbreakablebutfartoolong");
}

TEST_F(TextLayoutTest, TextThatIsCutEndsWithDots)
{
    TextStyle style;
    style.overflow = TextOverflow::Ellipsis;
    const auto cut = Lay("Reinforced workshop foundations", style, {200, 34});
    EXPECT_EQ(cut->lines.size(), 1u);
    EXPECT_LE(cut->size.x, 200);
    // Compares the font's glyph index, so the last glyph is the single "…" character and not three
    // dots.
    EXPECT_EQ(cut->glyphs.back().index, Lay("…")->glyphs.back().index);
    EXPECT_EQ(Lay("Well", style, {200, 10})->glyphs.size(), 4u); // one line stays, however low the box
    // Even a box without any room leaves one glyph.
    EXPECT_EQ(Lay("Well", style, {0, 0})->glyphs.size(), 1u);
}

TEST_F(TextLayoutTest, MarkupChangesColorSizeAndWeight)
{
    // Writes each letter followed by "!" if bold, its size if not 24, and its color if it has one.
    // Spaces are left out.
    const auto look = [&](std::string words) {
        std::string looks;
        for (const TextLayout::Glyph& glyph : Lay(std::move(words))->glyphs) {
            if (text[glyph.byte] == ' ') continue;
            looks += text[glyph.byte];
            if (glyph.isBold) looks += '!';
            if (glyph.size != 24) looks += std::to_string(int(glyph.size));
            if (glyph.color) looks += glyph.color->b > 0.9f ? "(blue)" : "(other)";
        }
        return looks;
    };
    EXPECT_EQ(look("a<b>b<size=30>c</size>d</b>e"), "ab!c!30d!e");
    // A closing tag returns to the color around it, so d is blue again.
    EXPECT_EQ(look("a<color=#0000FF>b<color=green>c</color>d</color>e"), "ab(blue)c(other)d(blue)e");
    // Closing the bold tag leaves the size that was opened within it in force, so c is still 30.
    EXPECT_EQ(look("<b>a<size=30>b</b>c"), "a!b!30c30");
    // Tags that cannot be read, and a closing tag with nothing to close, stay in the text as
    // letters.
    EXPECT_EQ(look("a<b<c>d</b><size=x><size=1e99><color=#12>"), "a<b<c>d</b><size=x><size=1e99><color=#12>");
    TextStyle plain;
    plain.hasMarkup = false;
    EXPECT_EQ(Lay("<b>a</b>", plain)->glyphs.size(), 8u);
}

TEST_F(TextLayoutTest, AMissingLetterIsABoxAndNamedOnce)
{
    std::vector<std::string> warnings;
    Log::AddSink([&](const Log::Message& message) { warnings.push_back(message.text); });
    const auto boxes = Lay("木 木");
    EXPECT_EQ(boxes->glyphs.size(), 3u);
    EXPECT_GT(boxes->glyphs[0].advance, 0);
    // The letter occurs twice but is reported once.
    EXPECT_EQ(warnings, std::vector<std::string>{"The font has no letter \"木\""});

    // English, Russian, Ukrainian, Kazakh
    Lay("Fix the workshop, 1/20 + 3% × “£€”? — Подъём, ёж, №5 «Ы»! Їжак, ґанок, є, Євген… Әке, ғарыш, қала, ңұүһөі "
        "ӘҒҚҢҰҮҺӨІ");
    // The count has not grown, so the font has a glyph for each letter of the text above.
    EXPECT_EQ(warnings.size(), 1u);
}

TEST_F(TextLayoutTest, TheCaretStandsBetweenLetters)
{
    const auto field = Lay("їжа ");
    EXPECT_EQ(field->CaretAt(0), field->glyphs[0].position);
    // Offsets are bytes: each of the three letters takes two, so byte 2 is the second letter and 7
    // is the end.
    EXPECT_EQ(field->CaretAt(2), field->glyphs[1].position);
    // The caret goes past a space at the end, although such a space does not count in alignment.
    EXPECT_FLOAT_EQ(field->CaretAt(7).x, field->glyphs[3].position.x + field->glyphs[3].advance);
    EXPECT_EQ(Lay("")->CaretAt(0), Lay("")->lines[0].position);
}

}
