#pragma once
#include "engine/object/Describe.hpp"

class IConditionProgressCount;
class Slider;
class Text;

/// The part of the quest panel that shows how far a step is: a bar, and "3/4" or "75%".
class QuestProgressBar {
public:
    DESCRIBED(QuestProgressBar);
    using Counts = std::vector<Ref<IConditionProgressCount>>;
    /// Shows "3/4" as the sum of all `counts` or, without any, `progress` as a percentage. `progress`: 0 to 1, or
    /// `QuestInfo::noProgress` for an empty text.
    void Show(float progress, const Counts& counts) const;
    /// For another step: the bar then grows from its beginning, however full that of the step before was.
    void Empty() const;

private:
    static std::string GetFigure(float progress, const Counts& counts);
    void MoveSliders(float progress) const;

    Ref<Text> _progressText;   ///< may be missing
    Ref<Slider> _slider;       ///< glides to the progress; may be missing
    Ref<Slider> _smoothSlider; ///< behind `_slider`; despite the name, jumps to the progress at once
};
