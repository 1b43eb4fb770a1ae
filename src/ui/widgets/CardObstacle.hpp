#pragma once
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"
#include <optional>

class Element;

/// A part of the interface that cards in the world must not cover. If there is a `Group` on the same object, the part
/// fades to make room for a card that is too tall.
class CardObstacle final : public Component {
public:
    DESCRIBED(CardObstacle);
    /// Its area, in units from the lower left corner of the screen; none while it can't be seen.
    std::optional<Rect> GetArea() const;
    bool CanGiveWay() const;
    /// Fades the part for as long as this is called in each frame.
    void GiveWay() { _givesWay = true; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    Ref<Element> _area; ///< cards keep clear of this element

    bool _givesWay = false;
};
