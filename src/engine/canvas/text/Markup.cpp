/*
 * Cuts a text at its valid tags into runs, each with the look that the open marks add up to at its
 * place. ReadMarkup finds the tags and lets OpenMarks open or close a mark for each. Runs and mark
 * names are views into the given text, so it must outlive them.
 */
#include "engine/canvas/text/Markup.hpp"
#include <algorithm>
#include <charconv>

namespace {

struct NamedColor {
    std::string_view name;
    std::uint32_t rgb;
};
/// In the interface's own tones, readable on its paper.
constexpr NamedColor namedColors[] = {{"black", 0x4E342C},  {"white", 0xFFFFFF}, {"grey", 0x8A6A55},
                                      {"red", 0xC2452F},    {"green", 0x3F7F30}, {"blue", 0x2F7FB5},
                                      {"yellow", 0xF5AE34}, {"orange", 0xE8812E}};

std::optional<Color> FindColor(std::string_view text)
{
    for (const NamedColor& color : namedColors)
        if (color.name == text) return Color::Hex(color.rgb);
    return Color::Read(text);
}

/// The marks that are open at one place of the text.
class OpenMarks {
public:
    /// False when it is no mark.
    bool Read(std::string_view mark)
    {
        if (mark.starts_with('/')) return Close(mark.substr(1));
        TextRun look;
        const std::size_t equals = std::min(mark.find('='), mark.size());
        const std::string_view name = mark.substr(0, equals);
        const std::string_view value = mark.substr(std::min(equals + 1, mark.size()));
        if (mark == "b") {
            look.isBold = true;
        } else if (name == "size") {
            const char* const end = value.data() + value.size();
            const auto [stop, error] = std::from_chars(value.data(), end, look.size);
            // The number must fill the whole value, so "30px" is no tag. Zero is refused because
            // it stands for no size of its own.
            if (error != std::errc() || stop != end || look.size <= 0) return false;
        } else if (name == "color") {
            look.color = FindColor(value);
            if (!look.color) return false;
        } else {
            return false;
        }
        _open.push_back({name, look});
        return true;
    }

    TextRun Look(std::string_view text) const
    {
        TextRun all{.text = text};
        // Later marks win: with size=30 and then size=20 open, the size is 20, and closing the
        // inner one brings back 30.
        for (const Mark& mark : _open) {
            all.isBold |= mark.look.isBold;
            if (mark.look.size > 0) all.size = mark.look.size;
            if (mark.look.color) all.color = mark.look.color;
        }
        return all;
    }

private:
    struct Mark {
        std::string_view name;
        TextRun look;
    };

    bool Close(std::string_view name)
    {
        // Searches from the last opened mark, so marks may close in any order and the others stay
        // open.
        const auto last =
            std::find_if(_open.rbegin(), _open.rend(), [&](const Mark& mark) { return mark.name == name; });
        if (last == _open.rend()) return false;
        _open.erase(std::next(last).base());
        return true;
    }

    std::vector<Mark> _open;
};

}

std::vector<TextRun> ReadMarkup(std::string_view text)
{
    std::vector<TextRun> runs;
    OpenMarks marks;
    std::size_t runStart = 0, search = 0;
    while (true) {
        const std::size_t markStart = text.find('<', search);
        // Without a '<', markStart is npos and this search finds nothing either, so one test ends
        // the loop.
        const std::size_t markEnd = text.find('>', markStart);
        if (markEnd == text.npos) break;
        // After a refused tag the search goes on right behind its '<', while runStart stays, so
        // the tag remains part of the run.
        search = markStart + 1;
        // Must come before Read, which changes the marks, while this text still belongs to the old
        // ones.
        const TextRun run = marks.Look(text.substr(runStart, markStart - runStart));
        if (!marks.Read(text.substr(markStart + 1, markEnd - markStart - 1))) continue;
        if (!run.text.empty()) runs.push_back(run);
        runStart = search = markEnd + 1;
    }
    // An empty text, or one of tags only, still gives one run with empty text.
    if (runStart < text.size() || runs.empty()) runs.push_back(marks.Look(text.substr(runStart)));
    return runs;
}
