#include "engine/math/Vector2.hpp"
#include "engine/math/Vector3.hpp"
#include <charconv>
#include <ostream>
#include <string_view>

/// With as many digits as it takes that two vectors never read alike unless they are equal.
static std::ostream& WriteNumbers(std::ostream& out, std::initializer_list<float> numbers)
{
    std::string_view before = "(";
    for (const float number : numbers) {
        char digits[16];
        const char* const end = std::to_chars(digits, std::end(digits), number).ptr;
        out << before << std::string_view(digits, end);
        before = ", ";
    }
    return out << ')';
}

std::ostream& operator<<(std::ostream& out, Vector2 vector) { return WriteNumbers(out, {vector.x, vector.y}); }
std::ostream& operator<<(std::ostream& out, Vector3 vector)
{
    return WriteNumbers(out, {vector.x, vector.y, vector.z});
}
