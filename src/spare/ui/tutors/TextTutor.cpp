/*
 * Puts up a line of advice, with a new text if one is given, and makes it swell and shrink in a
 * loop.
 */
#include "spare/ui/tutors/TextTutor.hpp"
#include "engine/canvas/Text.hpp"

DESCRIBE(TextTutor) { FIELDS(tutorialText); }

void TextTutor::ShowTutorialText(const std::optional<std::string>& text)
{
    static constexpr float swell = 0.6f; // seconds, each way
    Show();
    if (text) tutorialText->SetText(*text);
    Loop(2 * swell, [this](float time) {
        // The share climbs from 0 to 1 in the first 0.6 seconds and falls back in the next 0.6, so
        // each round ends at scale 1, where the next begins.
        const float share = Progress(time, 0, swell, InOutSine) - Progress(time, swell, swell, InOutSine);
        tutorialText->Owner().SetLocalScale(Vector3::one * Lerp(1, 1.1f, share));
    }).Unscaled();
}
