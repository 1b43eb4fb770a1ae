#pragma once
#include "engine/object/Component.hpp"

/// Stands beside the player's animator and raises an event when one of his clips reaches a marked moment.
class PlayerAnimationEvents final : public Component {
public:
    DESCRIBED(PlayerAnimationEvents);
    Event<> onExtraction; ///< raised when the tool strikes
    Event<> onAnimEnds, onAttack, onAttackReady;
    Event<const std::string&> onAnimEnd; ///< near a clip's end; the clip passes a name, such as "pickup"

    void OnExtraction() { onExtraction(); }
    void OnAnimEnds() { onAnimEnds(); }
    void OnAnimAttack() { onAttack(); }
    void OnAttackReady() { onAttackReady(); }
    void OnAnimEnd(const std::string& name) { onAnimEnd(name); }
};
