/*
 * Turns a text and its style into placed glyphs and keeps recent results. TextLayout::Of asks the
 * shared cache, which on a miss runs a TextSetter: its constructor shapes the runs into letters at
 * full size, then Set breaks lines, shrinks, shortens and places, in this order. Lines are index
 * ranges into the letters and stay in full-size units; the scale takes effect when sizes are
 * compared with the box and in Place.
 */
#include "engine/canvas/text/TextLayout.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/text/Fonts.hpp"
#include "engine/canvas/text/Markup.hpp"
#include <algorithm>
#include <cmath>
#include <unordered_map>

namespace {

/// Sets one text: shapes it once at full size, then breaks it into lines as often as shrinking needs.
class TextSetter {
public:
    TextSetter(std::string_view text, const TextStyle& style, Vector2 box) : _text(text), _style(style), _box(box)
    {
        if (style.hasMarkup)
            for (const TextRun& run : ReadMarkup(text)) Shape(run);
        else
            Shape({.text = text});
    }

    TextLayout Set()
    {
        BreakLines(1);
        if (_style.minSize > 0 && !Fits()) Shrink();
        if (_style.overflow == TextOverflow::Ellipsis) Shorten();
        return Place();
    }

private:
    struct Letter {
        TextLayout::Glyph glyph; ///< its position is the offset from the place that the advances give
        char firstByte;
    };
    struct Line {
        std::size_t begin, end; ///< in the letters
        float width;            ///< without the spaces at its end
        float size;             ///< of its largest letter
    };

    void Shape(const TextRun& run)
    {
        Fonts& fonts = Engine::Get().Shared<Fonts>();
        const float size = run.size > 0 ? run.size : _style.size;
        const bool isBold = run.isBold || _style.isBold;
        // The run is a view into _text, so the pointers give its offset. Glyph bytes therefore
        // count the tags too: in a text that starts with a bold tag of three characters, the first
        // letter has byte 3.
        const std::size_t start = run.text.data() - _text.data(), end = start + run.text.size();
        for (std::size_t from = start; from < end;) {
            const std::size_t lineEnd = std::min(_text.find('\n', from), end);
            for (const Fonts::ShapedGlyph& shaped : fonts.Shape(_text.substr(from, lineEnd - from), isBold)) {
                const std::size_t byte = from + shaped.byte;
                _letters.push_back({{shaped.index, std::uint32_t(byte), shaped.offset * size, shaped.advance * size,
                                     size, isBold, run.color},
                                    _text[byte]});
            }
            // A newline is not shaped. It becomes a letter without advance that BreakLines takes
            // as a line's end and leaves out of both lines.
            if (lineEnd < end) _letters.push_back({{.byte = std::uint32_t(lineEnd), .size = size}, '\n'});
            from = lineEnd + 1;
        }
    }

    /// As if the text had its full size and the box were larger.
    void BreakLines(float scale)
    {
        _scale = scale;
        _lines.clear();
        _isWordBroken = false;
        // At scale 0.5 a box 100 wide has room for 200 units of full-size letters. Without
        // wrapping only newlines end a line.
        const float room = _style.wraps ? _box.x / scale + tolerance : INFINITY;
        // wordStart is the last place where the line may break: after a space or a hyphen, or the
        // start of the line if it has neither yet.
        std::size_t lineStart = 0, wordStart = 0;
        float x = 0;
        for (std::size_t i = 0; i < _letters.size(); ++i) {
            const Letter& letter = _letters[i];
            if (letter.firstByte == '\n') {
                AddLine(lineStart, i);
                lineStart = wordStart = i + 1;
                x = 0;
                continue;
            }
            x += letter.glyph.advance;
            // A space never starts a new line, even beyond the edge. It hangs over, and AddLine
            // leaves it out of the width.
            if (letter.firstByte == ' ') {
                if (!EndsAmount(i)) wordStart = i + 1;
            } else if (x > room && i > lineStart) {
                // No break place in this line, so the word is cut before this letter. The check
                // against lineStart leaves at least one letter in a line, however narrow the box
                // is.
                if (wordStart == lineStart) {
                    wordStart = i;
                    _isWordBroken = true;
                }
                AddLine(lineStart, wordStart);
                lineStart = wordStart;
                x = 0;
                // The letters since the break move to the new line. With a room of 100 and letters
                // 10 wide, "hello world" reaches 110 at its "d": the first line gets six letters
                // and width 50, and x goes on from 50.
                for (std::size_t k = lineStart; k <= i; ++k) x += _letters[k].glyph.advance;
            } else if (letter.firstByte == '-') {
                wordStart = i + 1;
            }
        }
        // Added even when it is empty, so there is at least one line, and a newline at the end of
        // the text opens another.
        AddLine(lineStart, _letters.size());
    }

    /// The space between a number and its word, at which no line ends: "10 wood".
    bool EndsAmount(std::size_t space) const
    {
        // At either end of the text a neighbour is missing. Between two numbers, as in "10 20", a
        // line may end.
        if (space == 0 || space + 1 == _letters.size()) return false;
        const auto isDigit = [](const Letter& letter) { return letter.firstByte >= '0' && letter.firstByte <= '9'; };
        return isDigit(_letters[space - 1]) && !isDigit(_letters[space + 1]);
    }

    void AddLine(std::size_t begin, std::size_t end)
    {
        // An empty line has no letters to measure, so it takes the style's size and keeps its
        // height.
        Line line{begin, end, 0, begin < end ? 0 : _style.size};
        float x = 0;
        for (std::size_t i = begin; i < end; ++i) {
            const Letter& letter = _letters[i];
            x += letter.glyph.advance;
            if (letter.firstByte != ' ') line.width = x;
            line.size = std::max(line.size, letter.glyph.size);
        }
        _lines.push_back(line);
    }

    float HeightOf(const Line& line) const { return line.size * Fonts::lineHeight * _style.lineSpacing; }

    Vector2 Size() const
    {
        Vector2 size;
        for (const Line& line : _lines) size = {std::max(size.x, line.width), size.y + HeightOf(line)};
        return size * _scale;
    }

    bool Fits() const
    {
        const Vector2 size = Size();
        // A word broken in two counts as not fitting, so Shrink looks for a size at which words
        // stay whole.
        return !_isWordBroken && size.x <= _box.x + tolerance && size.y <= _box.y + tolerance;
    }

    void Shrink()
    {
        constexpr float precision = 0.25f; // canvas units
        // Halves the range between a size taken as fitting and one known to be too large. From 12
        // to 24 it tries 18 first and is done after six tries. The lower end is not tested: if
        // nothing fits, the text gets the smallest size and exceeds the box.
        float fitting = std::min(_style.minSize, _style.size), tooLarge = _style.size;
        while (tooLarge - fitting > precision) {
            const float size = (fitting + tooLarge) / 2;
            BreakLines(size / _style.size);
            (Fits() ? fitting : tooLarge) = size;
        }
        // The last try may have been too large, so the lines must be broken once more.
        BreakLines(fitting / _style.size);
    }

    /// Drops the lines that do not fit, and ends with dots what had to be cut.
    void Shorten()
    {
        // The lines are measured at full size, so the box is brought to that size too.
        const Vector2 room = _box / _scale + Vector2{tolerance, tolerance};
        float height = 0;
        std::size_t fitting = 0;
        while (fitting < _lines.size() && (height += HeightOf(_lines[fitting])) <= room.y) ++fitting;
        // One line stays even if the box is too low for it, because later steps need a line.
        fitting = std::max(fitting, std::size_t(1));
        const bool isCut = fitting < _lines.size();
        _lines.resize(fitting);
        for (Line& line : _lines)
            if (line.width > room.x || (isCut && &line == &_lines.back())) EndWithDots(line, room.x);
    }

    void EndWithDots(Line& line, float room)
    {
        const TextLayout::Glyph& first = _letters[line.begin].glyph;
        const Fonts::ShapedGlyph dots = Engine::Get().Shared<Fonts>().Shape("…", first.isBold).front();
        const float dotsWidth = dots.advance * first.size;
        float width = 0;
        // Counts the spaces at the end, unlike line.width, because the loop below takes them off
        // one by one.
        for (std::size_t i = line.begin; i < line.end; ++i) width += _letters[i].glyph.advance;
        // Also drops spaces before the dots. With letters and dots 10 wide and a room of 50, seven
        // letters become four and the dots. If even the dots are too wide, they stand alone.
        while (line.end > line.begin && (width + dotsWidth > room || _letters[line.end - 1].firstByte == ' '))
            width -= _letters[--line.end].glyph.advance;

        // The dots take the slot of the first letter cut and keep its byte.
        TextLayout::Glyph& replaced = _letters[line.end++].glyph; // there is one: something was cut
        replaced = {dots.index, replaced.byte, {}, dotsWidth, first.size, first.isBold, first.color};
        line.width = width + dotsWidth;
    }

    TextLayout Place() const
    {
        TextLayout layout;
        layout.size = Size();
        layout.fontSize = _style.size * _scale;
        // An infinite side takes the text's own length. Otherwise the free room would be infinite,
        // and infinity times a share of 0 is not a number.
        const Vector2 box{std::isinf(_box.x) ? layout.size.x : _box.x, std::isinf(_box.y) ? layout.size.y : _box.y};
        const Vector2 free = box - layout.size;
        // The top of the text, since y points up and the lines are set downwards. A text 40 high
        // in the middle of a box of 100 starts at 70 and ends at 30. If it exceeds the box, the
        // free room is negative and it sticks out equally on both sides.
        float bottom = box.y - free.y * Share(_style.vertical);
        layout.glyphs.reserve(_letters.size());
        for (const Line& line : _lines) {
            const float height = HeightOf(line) * _scale;
            bottom -= height;
            const float middleOfCapitals = Fonts::capitalHeight * line.size * _scale / 2;
            // Puts the middle of the capitals on the middle of the line. At size 24 and normal
            // spacing the line is 32.7 high and a capital 16.9, so the baseline lies 7.9 above the
            // line's bottom.
            Vector2 pen{(box.x - line.width * _scale) * Share(_style.horizontal),
                        bottom + height / 2 - middleOfCapitals};
            // Must come before the line's glyphs are added. For an empty last line firstGlyph
            // equals the number of glyphs, which CaretAt relies on.
            layout.lines.push_back({layout.glyphs.size(), line.width * _scale, pen});
            for (std::size_t i = line.begin; i < line.end; ++i) {
                TextLayout::Glyph& glyph = layout.glyphs.emplace_back(_letters[i].glyph);
                glyph.position = pen + glyph.position * _scale;
                glyph.advance *= _scale;
                glyph.size *= _scale;
                pen.x += glyph.advance;
            }
        }
        return layout;
    }

    /// Of the free room that comes before the text.
    template <class Alignment> static float Share(Alignment alignment) { return float(alignment) / 2; }

    static constexpr float tolerance = 0.01f; // canvas units

    // A view and a reference, so the setter must not outlive its arguments. The cache uses it
    // within one expression.
    const std::string_view _text;
    const TextStyle& _style;
    const Vector2 _box;
    std::vector<Letter> _letters;
    std::vector<Line> _lines;
    float _scale = 1;
    bool _isWordBroken = false;
};

/// The layouts of the last frames, by the hash of what was asked for.
class TextLayoutCache {
public:
    std::shared_ptr<const TextLayout> Get(std::string_view text, const TextStyle& style, Vector2 box)
    {
        const std::size_t hash = Hash(text, style, box);
        // Different requests can share a hash, so the entry itself is compared as well.
        if (const auto found = _recent.find(hash); found != _recent.end() && found->second.Is(text, style, box))
            return found->second.layout;
        Entry entry;
        if (const auto found = _older.find(hash); found != _older.end() && found->second.Is(text, style, box))
            entry = std::move(found->second);
        else
            entry = {std::string(text), style, box, std::make_shared<TextLayout>(TextSetter(text, style, box).Set())};
        // Two generations: when the recent one is full it becomes the older one, and what nobody
        // asked for since the last change is dropped. The entry was taken out before, so it
        // survives the change.
        if (_recent.size() >= capacity) _older = std::exchange(_recent, {});
        return (_recent[hash] = std::move(entry)).layout;
    }

private:
    static constexpr std::size_t capacity = 1000;

    struct Entry {
        std::string text;
        TextStyle style;
        Vector2 box;
        std::shared_ptr<const TextLayout> layout;

        bool Is(std::string_view otherText, const TextStyle& otherStyle, Vector2 otherBox) const
        {
            return text == otherText && style == otherStyle && box == otherBox;
        }
    };

    // Leaves out the other fields of the style. Is tells such entries apart, and the later one
    // replaces the earlier.
    static std::size_t Hash(std::string_view text, const TextStyle& style, Vector2 box)
    {
        std::size_t hash = std::hash<std::string_view>()(text);
        for (const float value : {style.size, style.minSize, box.x, box.y})
            hash = hash * 31 + std::hash<float>()(value);
        return hash;
    }

    std::unordered_map<std::size_t, Entry> _recent, _older;
};

}

std::shared_ptr<const TextLayout> TextLayout::Of(std::string_view text, const TextStyle& style, Vector2 box)
{
    return Engine::Get().Shared<TextLayoutCache>().Get(text, style, box);
}

Vector2 TextLayout::CaretAt(std::size_t byte) const
{
    for (const Glyph& glyph : glyphs)
        if (glyph.byte >= byte) return glyph.position;
    const Line& last = lines.back();
    // The text is empty or ends with a newline, so the caret stands at the start of the empty last
    // line. This also keeps back() below from an empty list.
    if (last.firstGlyph == glyphs.size()) return last.position;
    return {glyphs.back().position.x + glyphs.back().advance, last.position.y};
}
