/*
 * Looks at the kitchen at short intervals and switches one marker on or off: the slot of the first
 * `CornEmpty` entry, picked on waking. The marker is on while the cook is at work and no input
 * slot of the corn factory is occupied.
 */
#include "buildings/work_places/Kitchen.hpp"
#include "engine/time/Time.hpp"
#include "resources/production/ResourcesFactory.hpp"

/// Shows over the kitchen that its cook has no corn.
class UIKitchenRequires final : public Component {
public:
    DESCRIBED(UIKitchenRequires);
    struct KitchenRequired {
        enum class Type : int { Water, CornEmpty, CornMax, SoupMax, TomatoEmpty, TomatoMax };
        Type _type = Type::CornEmpty; ///< only this one is ever shown
        Ref<SceneObject> slot;
        DESCRIBED(KitchenRequired);
    };

protected:
    void OnWake() override
    {
        for (const KitchenRequired& required : _slots) {
            if (!_cornSlot && required._type == KitchenRequired::Type::CornEmpty) _cornSlot = required.slot;
            required.slot->SetActive(false);
        }
    }

    void OnFrame() override
    {
        _timer += Time::Delta();
        if (_timer <= _delay || !_cornSlot) return;
        // The remainder is dropped, so the pause is a little longer than `_delay`. With frames of
        // 0.06 seconds the look comes at the fourth, at 0.24, and counting starts again from zero.
        _timer = 0;
        _cornSlot->SetActive(_kitchen->IsNpsOnWork() && _kitchen->CornFactory()->GetInputOccupiedSlotsCount() == 0);
    }

private:
    Ref<Kitchen> _kitchen;
    std::vector<KitchenRequired> _slots;
    float _delay = 0.2f; ///< seconds between two looks

    float _timer = 0;
    Ref<SceneObject> _cornSlot;
};
ENUM_NAMES(UIKitchenRequires::KitchenRequired::Type, Water, CornEmpty, CornMax, SoupMax, TomatoEmpty, TomatoMax)
DESCRIBE(UIKitchenRequires) { FIELDS(_kitchen, _slots, _delay); }
DESCRIBE(UIKitchenRequires::KitchenRequired) { FIELDS(_type, slot); }
