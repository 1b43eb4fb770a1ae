#pragma once
#include "spare/ui/tutors/LoopingTutor.hpp"

class Text;

/// A line of advice that pulses, also while the game is paused.
class TextTutor final : public LoopingTutor {
public:
    DESCRIBED(TextTutor);
    /// Without `text`, the last text stays.
    void ShowTutorialText(const std::optional<std::string>& text = {});

private:
    Ref<Text> tutorialText;
};
