#pragma once

/// A condition that can show the player what to do, when he presses the hint button.
class IConditionTutorial {
public:
    virtual ~IConditionTutorial() = default;
    virtual void ShowTutorial() = 0;
};
