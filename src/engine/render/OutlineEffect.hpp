#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"

/// A coloured line around everything that its object and those below it show.
class OutlineEffect final : public Component {
public:
    DESCRIBED(OutlineEffect);
    Color color;

    static const std::vector<Ref<OutlineEffect>>& GetLive();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};
