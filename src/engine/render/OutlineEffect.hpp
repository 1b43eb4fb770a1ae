#pragma once
#include "engine/math/Color.hpp"
#include "engine/object/Component.hpp"

/// Highlights its object, and all objects below it, in a colour.
class OutlineEffect final : public Component {
public:
    DESCRIBED(OutlineEffect);
    enum class Kind {
        Line,      ///< around it
        Silhouette ///< only where something else hides it
    };
    Kind kind = Kind::Line;
    Color color;

    static const std::vector<Ref<OutlineEffect>>& GetLive();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};
ENUM_NAMES(OutlineEffect::Kind, Line, Silhouette)
