#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/flamethrower/FlamethrowerFuelUI.hpp"
#include "player/PlayerRoot.hpp"

/// Beside the flamethrower's slot in the tool row: its ring follows the fuel bar, and its level gives way to a notice
/// once that has run out.
class FlamethrowerDisplayEquipSlotUI final : public Component {
public:
    DESCRIBED(FlamethrowerDisplayEquipSlotUI);

protected:
    void OnWake() override
    {
        _flamethrowerFuel = PlayerRoot::FindPart<FlamethrowerFuel>();
        _flamethrowerFuelUI = PlayerRoot::FindPart<FlamethrowerFuelUI>();
        SetShowEmptyText(false);
    }

    void OnFrame() override
    {
        _fillImage->SetFill(_flamethrowerFuelUI->FillAmountValue());
        SetShowEmptyText(_flamethrowerFuel->IsEmpty() && _fillImage->GetFill() == 0);
    }

private:
    void SetShowEmptyText(bool isShow)
    {
        if (std::exchange(_isShow, isShow) == isShow) return;
        _emptyText->Owner().SetActive(isShow);
        _levelText->Owner().SetActive(!isShow);
    }

    Ref<Text> _emptyText, _levelText;
    Ref<Image> _fillImage;

    bool _isShow = true; ///< the notice
    Ref<FlamethrowerFuel> _flamethrowerFuel;
    Ref<FlamethrowerFuelUI> _flamethrowerFuelUI;
};
DESCRIBE(FlamethrowerDisplayEquipSlotUI) { FIELDS(_emptyText, _levelText, _fillImage); }
