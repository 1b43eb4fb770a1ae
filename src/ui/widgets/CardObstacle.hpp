#pragma once
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"
#include <optional>

class Element;

/// A part of the interface that cards in the world keep clear of, as long as it can be seen. One with a `Group` beside
/// this leaves its place to a card that is too tall.
class CardObstacle final : public Component {
public:
    DESCRIBED(CardObstacle);
    /// In units from the lower left corner of the screen; none while nobody sees it.
    std::optional<Rect> GetArea() const;
    bool CanGiveWay() const;
    /// It is faded as long as this is called in each frame.
    void GiveWay() { _givesWay = true; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    Ref<Element> _area; ///< as large as what is seen

    bool _givesWay = false;
};
