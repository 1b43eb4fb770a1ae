#pragma once
#include "engine/object/Describe.hpp"

enum class HorizontalAlignment { Left, Center, Right };
ENUM_NAMES(HorizontalAlignment, Left, Center, Right)

enum class VerticalAlignment { Top, Middle, Bottom };
ENUM_NAMES(VerticalAlignment, Top, Middle, Bottom)

/// What happens to text that does not fit into its box.
enum class TextOverflow { Visible, Ellipsis };
ENUM_NAMES(TextOverflow, Visible, Ellipsis)

/// How a text is set into its box. Sizes are canvas units.
struct TextStyle {
    DESCRIBED(TextStyle);
    bool operator==(const TextStyle&) const = default;

    float size = 24;
    float minSize = 0; ///< above 0: a text that doesn't fit shrinks, but not below this size
    bool isBold = false;
    bool hasMarkup = true; ///< false: shows tags as plain letters, for texts that players write
    bool wraps = true;     ///< breaks lines at the box's width
    float lineSpacing = 1; ///< factor for the font's own line height
    HorizontalAlignment horizontal = HorizontalAlignment::Left;
    VerticalAlignment vertical = VerticalAlignment::Middle;
    TextOverflow overflow = TextOverflow::Visible;
};
