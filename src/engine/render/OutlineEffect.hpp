#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"

/// Highlights its object, and all objects below it, in a colour; but not what they throw, such as confetti.
class OutlineEffect final : public Component {
public:
    DESCRIBED(OutlineEffect);
    enum class Kind {
        Line,      ///< a line around the objects
        Silhouette ///< fills and outlines the shape of the objects, but only where something else hides them
    };
    Kind kind = Kind::Line;
    Color color;

    static const std::vector<Ref<OutlineEffect>>& GetLive();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};
ENUM_NAMES(OutlineEffect::Kind, Line, Silhouette)
