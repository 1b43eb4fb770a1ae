/*
 * Goes through the elements shown on the screen and gathers what looks wrong into one text, which
 * stays empty if nothing does.
 */
#include "support/Flaws.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/platform/Screen.hpp"
#include "support/Shown.hpp"
#include "ui/UIManager.hpp"
#include <cstdio>
#include <set>

/// Boxes that need no picture have a colour of their own.
static bool LacksPicture(const Element& element)
{
    const auto* const image = dynamic_cast<const Image*>(&element);
    return image && !image->GetSprite() && image->GetColor() == Color{};
}

/// "40/10" in red, or "0/10" in green.
static bool HasWrongColor(const Text& text)
{
    int held = 0, needed = 0;
    // Text that does not begin with two numbers around a slash is no price.
    if (std::sscanf(text.GetText().c_str(), "%d/%d", &held, &needed) != 2) return false;
    const Color color = text.GetColor();
    // Red has to be more than twice green, or the reverse: 0.9 against 0.3 is red, while white is
    // neither and passes.
    return held >= needed ? color.r > 2 * color.g : color.g > 2 * color.r;
}

static bool IsName(std::string_view text)
{
    // Bytes above 127 belong to letters outside ASCII, so such names count; bare numbers may
    // repeat.
    return std::ranges::any_of(text, [](unsigned char letter) { return letter > 127 || std::isalpha(letter); });
}

std::string FindFlaws()
{
    if (!UIManager::GetInstance()) return {}; // a bare canvas of a test needs no pictures
    std::string flaws;
    std::set<std::pair<const SceneObject*, std::string>> names; // each with the object that holds the row
    for (const Element* element : ShownElements()) {
        if (!Rect{{}, Screen::Size()}.Contains(PixelOf(*element))) continue;
        const SceneObject& object = element->Owner();
        if (LacksPicture(*element)) flaws += object.GetPath() + " has no picture. ";
        const auto* const text = dynamic_cast<const Text*>(element);
        if (!text) continue;
        const std::string& words = text->GetText();
        if (HasWrongColor(*text)) flaws += object.GetPath() + " shows " + words + " in the wrong colour. ";
        // The same words under different parents are fine. A second insertion under one parent
        // fails, and that is the repetition.
        if (IsName(words) && !names.emplace(object.GetParent(), words).second)
            flaws += object.GetPath() + " repeats what stands beside it: " + words + ". ";
    }
    return flaws;
}
