/*
 * Fades the hand in or out and deactivates it once it has faded.
 */
#include "quests/panel/QuestPointingHand.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(QuestPointingHand) { FIELDS(_tutorialHand, _tutorialCanvas); }

void QuestPointingHand::SetTutorialState(bool isShown)
{
    constexpr float showTime = 0.1f, hideTime = 0.2f;
    // A repeated call with the same state leaves a running fade alone.
    if (!_tutorialCanvas || std::exchange(_isUsingTutorial, isShown) == isShown) return;
    // Otherwise a fade-out under way could still deactivate the hand after it is shown again.
    Tween::KillAllOf(*_tutorialCanvas);
    if (isShown) {
        _tutorialHand->SetActive(true);
        Tween::Alpha(*_tutorialCanvas, 1, showTime);
    } else {
        Tween::Alpha(*_tutorialCanvas, 0, hideTime).OnComplete([hand = _tutorialHand] { hand->SetActive(false); });
    }
}
