/*
 * Turns a symbol's path into straight pieces once it has been read, and these into a distance
 * field on request. The reader follows one command at a time with a pen and breaks curves into
 * lines; each line goes through `LineTo`, which stores it and moves the pen. A thickness of 0
 * selects filling, for which the reader closes each part of the path; otherwise the pieces become
 * strokes.
 */
#include "engine/canvas/drawing/Symbol.hpp"
#include <charconv>
#include <stdexcept>

DESCRIBE(Symbol) { FIELDS(_path, _thickness); }

namespace {

/// Reads a path into straight pieces: parts of the symbol's size, y up.
class PathReader {
public:
    PathReader(std::string_view path, bool isFilled)
        : _at(path.data()), _end(path.data() + path.size()), _isFilled(isFilled)
    {}

    std::vector<Segment> Read()
    {
        while (SkipSeparators()) {
            // Digits, signs and dots come before 'A', so a number here repeats the last command:
            // "L 1 2 3 4" draws two lines.
            if (*_at >= 'A') _command = *_at++;
            Follow();
        }
        if (_isFilled) LineTo(_start);
        return std::move(_pieces);
    }

private:
    void Follow()
    {
        switch (_command) {
        case 'M':
            // The part before this one has to be closed while `_start` still holds its beginning.
            if (_isFilled) LineTo(_start);
            _pen = _start = ReadPoint();
            _command = 'L'; // further points go on from there
            return;
        case 'L':
            return LineTo(ReadPoint());
        case 'H':
            return LineTo({ReadNumber(), _pen.y});
        case 'V':
            return LineTo({_pen.x, ReadNumber()});
        case 'Z':
            return LineTo(_start);
        case 'Q': {
            const Vector2 control = ReadPoint(), end = ReadPoint();
            // A quadratic curve equals the cubic one whose inner points lie two thirds of the way
            // to its control point: 0, 3, 6 becomes 0, 2, 4, 6.
            return CurveTo(Lerp(_pen, control, 2 / 3.0f), Lerp(end, control, 2 / 3.0f), end);
        }
        case 'C': {
            const Vector2 first = ReadPoint(), second = ReadPoint();
            return CurveTo(first, second, ReadPoint());
        }
        default:
            Fail();
        }
    }

    void LineTo(Vector2 end)
    {
        _pieces.push_back({ToPart(_pen), ToPart(end)});
        _pen = end;
    }
    void CurveTo(Vector2 first, Vector2 second, Vector2 end)
    {
        constexpr int pieces = 8;
        const Vector2 start = _pen;
        for (int i = 1; i <= pieces; ++i) {
            const float t = float(i) / pieces;
            const Vector2 middle = Lerp(first, second, t);
            LineTo(Lerp(Lerp(Lerp(start, first, t), middle, t), Lerp(middle, Lerp(second, end, t), t), t));
        }
    }
    // Scales to the range 0 to 1 and turns y around: (6, 6) becomes (0.25, 0.75).
    static Vector2 ToPart(Vector2 point) { return {point.x / Symbol::side, 1 - point.y / Symbol::side}; }

    bool SkipSeparators()
    {
        while (_at < _end && (*_at == ' ' || *_at == ',')) ++_at;
        return _at < _end;
    }
    float ReadNumber()
    {
        SkipSeparators();
        float number = 0;
        // Reading stops where the number ends, so "3-2" gives 3 and then -2 without a separator.
        const auto [end, error] = std::from_chars(_at, _end, number);
        if (error != std::errc()) Fail();
        _at = end;
        return number;
    }
    Vector2 ReadPoint()
    {
        const float x = ReadNumber();
        return {x, ReadNumber()};
    }
    [[noreturn]] void Fail() const
    {
        throw std::invalid_argument("The path cannot be read from \"" + std::string(_at, _end) + "\" on");
    }

    const char *_at, *const _end;
    const bool _isFilled; ///< then every part of the path is closed
    char _command = 0;
    Vector2 _start, _pen;
    std::vector<Segment> _pieces;
};

}

void Symbol::OnAfterRead() { _pieces = PathReader(_path, _thickness == 0).Read(); }

DistanceField Symbol::MakeField() const
{
    return _thickness > 0 ? DistanceField::FromStrokes(_pieces, _thickness / side)
                          : DistanceField::FromContours(_pieces);
}
