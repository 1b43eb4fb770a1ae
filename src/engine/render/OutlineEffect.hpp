#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"

/// A line around its object, and around all objects below it; but not around what they throw, such as confetti.
class OutlineEffect final : public Component {
public:
    DESCRIBED(OutlineEffect);
    Color color;

    static const std::vector<Ref<OutlineEffect>>& GetLive();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};
