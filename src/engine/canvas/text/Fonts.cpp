/*
 * Opens two fonts with HarfBuzz, shapes text into glyphs with positions, and turns glyphs into
 * outlines of straight edges. The glyph numbers from `Shape` are those that `GetOutline` takes for
 * the same weight. Lengths leave here as shares of the font size, because each result is divided
 * by the scale that the fonts were given. The buffer and the list of shaped glyphs are reused from
 * call to call.
 */
#include "engine/canvas/text/Fonts.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include <cmath>
#include <hb-ot.h>
#include <stdexcept>

#if !HB_VERSION_ATLEAST(7, 0, 0)
#define hb_font_draw_glyph hb_font_get_glyph_shape // its name in Debian 12
#endif

namespace {

// HarfBuzz gives positions as whole numbers, so this sets their precision: a thousandth of the
// font size.
constexpr int unitsPerSize = 1000;

hb_font_t* OpenFont(const char* file)
{
    const std::string path = (Folders::Content() / "fonts" / file).string();
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(path.c_str());
    if (!blob) throw std::runtime_error("The font " + path + " cannot be read");
    hb_face_t* face = hb_face_create(blob, 0);
    hb_font_t* font = hb_font_create(face);
    hb_font_set_scale(font, unitsPerSize, unitsPerSize);
    // The font holds its own reference to the face, and the face to the blob, so only the
    // references taken here are given up.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return font;
}

/// Turns the curves of an outline into straight edges.
class OutlinePen {
public:
    explicit OutlinePen(std::vector<Segment>& edges) : _edges(edges) {}

    static hb_draw_funcs_t* Functions()
    {
        // Made once, at first use, and shared by all pens; the pen at work comes in as the `void*`
        // of each call.
        static hb_draw_funcs_t* const functions = [] {
            hb_draw_funcs_t* made = hb_draw_funcs_create();
            hb_draw_funcs_set_move_to_func(
                made, [](auto*, void* pen, auto*, float x, float y, void*) { Of(pen)._at = Point(x, y); }, nullptr,
                nullptr);
            hb_draw_funcs_set_line_to_func(
                made, [](auto*, void* pen, auto*, float x, float y, void*) { Of(pen).LineTo(Point(x, y)); }, nullptr,
                nullptr);
            // TrueType outlines contain no cubic curves, so no function is set for those.
            hb_draw_funcs_set_quadratic_to_func(
                made,
                [](auto*, void* pen, auto*, float controlX, float controlY, float x, float y, void*) {
                    Of(pen).CurveTo(Point(controlX, controlY), Point(x, y));
                },
                nullptr, nullptr);
            hb_draw_funcs_make_immutable(made);
            return made;
        }();
        return functions;
    }

private:
    static OutlinePen& Of(void* pen) { return *static_cast<OutlinePen*>(pen); }
    static Vector2 Point(float x, float y) { return Vector2{x, y} / unitsPerSize; }

    void LineTo(Vector2 end)
    {
        if (!(end == _at)) _edges.push_back({_at, end});
        _at = end;
    }
    void CurveTo(Vector2 control, Vector2 end)
    {
        constexpr float precision = 0.001f;
        const Vector2 start = _at;
        // The distance between the middle of the curve and that of its chord. Cutting the curve
        // into n pieces divides this error by n squared, hence the root below: 0.02 gives 1 + 4 =
        // 5 pieces, which are off by 0.02 / 25 = 0.0008.
        const float bend = (start - control * 2 + end).Length() / 4;
        const int pieces = 1 + int(std::sqrt(bend / precision));
        for (int i = 1; i <= pieces; ++i) {
            const float t = float(i) / float(pieces);
            LineTo(Lerp(Lerp(start, control, t), Lerp(control, end, t), t));
        }
    }

    std::vector<Segment>& _edges;
    Vector2 _at;
};

}

void Fonts::Release::operator()(hb_font_t* font) const { hb_font_destroy(font); }
void Fonts::Release::operator()(hb_buffer_t* buffer) const { hb_buffer_destroy(buffer); }

Fonts::Fonts() : _buffer(hb_buffer_create())
{
    _fonts[false].reset(OpenFont("Nunito-Bold.ttf"));
    _fonts[true].reset(OpenFont("Nunito-Black.ttf"));
}

// The returned list is valid only until the next call, which fills it anew.
const std::vector<Fonts::ShapedGlyph>& Fonts::Shape(std::string_view text, bool isBold)
{
    static const hb_language_t language = hb_language_from_string("en", -1);
    hb_buffer_t* const buffer = _buffer.get();
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf8(buffer, text.data(), int(text.size()), 0, int(text.size()));
    hb_buffer_set_language(buffer, language); // else it would follow the system's
    // Finds script and direction from the text; the language set above stays.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(_fonts[isBold].get(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    _shaped.clear();
    for (unsigned i = 0; i < count; ++i) {
        // Glyph 0 stands for a character that the font lacks. Since the text went in as UTF-8,
        // `cluster` is a byte offset into it.
        if (infos[i].codepoint == 0) ReportMissing(text, infos[i].cluster);
        _shaped.push_back({infos[i].codepoint, infos[i].cluster,
                           Vector2{float(places[i].x_offset), float(places[i].y_offset)} / unitsPerSize,
                           float(places[i].x_advance) / unitsPerSize});
    }
    return _shaped;
}

void Fonts::ReportMissing(std::string_view text, std::uint32_t byte)
{
    std::size_t end = byte + 1;
    while (end < text.size() && (text[end] & 0xC0) == 0x80) ++end; // the further bytes of a character
    const std::string_view character = text.substr(byte, end - byte);
    // `emplace` succeeds only for a character not yet in the set, so a text shaped again and again
    // gives one warning.
    if (_missing.emplace(character).second) Log::Warning("The font has no letter \"" + std::string(character) + '"');
}

std::vector<Segment> Fonts::GetOutline(std::uint32_t glyph, bool isBold) const
{
    std::vector<Segment> edges;
    OutlinePen pen(edges);
    // The pen appends to `edges` through its reference; a glyph without contours, such as a space,
    // leaves it empty.
    hb_font_draw_glyph(_fonts[isBold].get(), glyph, OutlinePen::Functions(), &pen);
    return edges;
}
