#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vacuum/VG_EquipView.hpp"

/// Lets his own gun flash red in his hand while the `Player_DiggingSand` beside it is overheated.
class OverheatingAnimationController final : public Component {
public:
    DESCRIBED(OverheatingAnimationController);

protected:
    void OnWake() override { _diggingSand = GetComponent<Player_DiggingSand>(); }

    void OnFrame() override
    {
        const bool isHot = _diggingSand->IsOverheated();
        if (std::exchange(_isPlayed, isHot) == isHot) return;
        if (isHot)
            _onHot();
        else
            _onCool();

        VG_EquipView* const view = _diggingSand->HasRequiredToolInHand() ? _diggingSand->ViewInHand() : nullptr;
        if (view && isHot) view->StartRedFlash();
        if (view && !isHot) view->StopRedFlash();
    }

private:
    SceneEvent<> _onHot, _onCool; ///< for steam and sounds, whichever gun he holds

    bool _isPlayed = false;
    Ref<Player_DiggingSand> _diggingSand;
};
DESCRIBE(OverheatingAnimationController) { FIELDS(_onHot, _onCool); }
