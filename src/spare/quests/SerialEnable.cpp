/*
 * Restarts a group of step objects by switching all of them off before the first comes on again.
 */
#include "spare/quests/SerialEnable.hpp"
#include "quests/actions/GameActionOnValidation.hpp"

DESCRIBE(SerialEnable) { OPERATIONS(EnableAll); }

void SerialEnable::Restart(SceneObject::Search search) const
{
    // Collected before anything is switched off, since an active-only search would miss the
    // objects afterwards.
    const auto actions = Owner().GetComponentsInChildren<GameActionOnValidation>(search);
    for (const auto* holder : actions) holder->Owner().SetActive(false);
    for (const auto* holder : actions) holder->Owner().SetActive(true);
}
