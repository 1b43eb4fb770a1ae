#pragma once
#include "engine/object/Component.hpp"

/// Stands beside the player's animator and tells the code of the moments that his clips call.
class PlayerAnimationEvents final : public Component {
public:
    DESCRIBED(PlayerAnimationEvents);
    Event<> onExtraction; ///< the tool strikes
    Event<> onAnimEnds, onAttack, onAttackReady;
    Event<const std::string&> onAnimEnd; ///< with the name that the clip gives

    void OnExtraction() { onExtraction(); }
    void OnAnimEnds() { onAnimEnds(); }
    void OnAnimAttack() { onAttack(); }
    void OnAttackReady() { onAttackReady(); }
    void OnAnimEnd(const std::string& name) { onAnimEnd(name); }
};
