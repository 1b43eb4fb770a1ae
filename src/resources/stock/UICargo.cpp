#include "engine/canvas/Text.hpp"
#include "engine/time/Time.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// The label of the stockpile above it in the tree: "17/20", or a marker when that is full. It rises with the pile.
class UICargo final : public Component {
public:
    DESCRIBED(UICargo);

    void OnActions()
    {
        const bool isFull = !_cargo->HasEmptySlot();
        _maxText->SetActive(isFull);
        _countText->Owner().SetActive(!isFull);
        _countText->SetText(std::to_string(_cargo->FillSlots()) + "/" + std::to_string(_cargo->MaxSlotsCount()));
        _height.reset();
    }

protected:
    void OnWake() override { _cargo = Owner().GetComponentInParent<ResourcesCargo>(); }

    void OnEnabled() override
    {
        for (Event<>* event : GetEvents()) event->Add(this, &UICargo::OnActions);
        OnActions();
    }

    void OnFirstFrame() override { OnActions(); }

    void OnFrame() override
    {
        constexpr float risePerLayer = 0.1f, smoothTime = 0.1f, closeEnough = 0.00001f;
        if (!_updateHeight) return;
        if (!_height) _height = float(_cargo->GetResourceHasMaxHeight()) * risePerLayer + _offsetY;
        Vector3 position = Owner().GetLocalPosition();
        if (std::abs(position.y - *_height) < closeEnough) return;
        position.y = SmoothDamp(position.y, *_height, _velocity, smoothTime, Time::Delta());
        Owner().SetLocalPosition(position);
    }

    void OnDisabled() override
    {
        for (Event<>* event : GetEvents()) event->Remove(this, &UICargo::OnActions);
    }

private:
    std::array<Event<>*, 8> GetEvents() const
    {
        ResourcesCargo& cargo = *_cargo;
        return {&cargo.OnInit,         &cargo.OnLoad,         &cargo.onResourceAdded,   &cargo.onResourceRemove,
                &cargo.onUpdateAmount, &cargo.onSlotsChanges, &cargo.onCapacityChanged, &cargo.onMoveInsideCargo};
    }

    // Authored
    bool _updateHeight = true;
    Ref<SceneObject> _maxText;
    Ref<Text> _countText;
    float _offsetY = 0.5f; ///< metres; its height over a pile of one layer

    Ref<ResourcesCargo> _cargo;
    std::optional<float> _height; ///< where it is going; found anew after a change, once in a frame
    float _velocity = 0;
};
DESCRIBE(UICargo)
{
    FIELDS(_updateHeight, _maxText, _countText, _offsetY);
    OPERATIONS(OnActions);
}
