#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"

/// Highlights its object, and all objects below it; but not what they throw, such as confetti.
class OutlineEffect final : public Component {
public:
    DESCRIBED(OutlineEffect);
    enum class Kind {
        Line,      ///< a line around the objects
        Silhouette ///< shows the objects where something else hides them, as if that let them through
    };
    Kind kind = Kind::Line;
    Color color; ///< of the line; multiplies the colours of a silhouette, whose opacity is its alpha

    static const std::vector<Ref<OutlineEffect>>& GetLive();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};
ENUM_NAMES(OutlineEffect::Kind, Line, Silhouette)
