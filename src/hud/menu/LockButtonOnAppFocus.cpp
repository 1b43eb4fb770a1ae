#include "engine/Engine.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/time/Tween.hpp"

/// Keeps the touch that brings the player back to the game from pressing the button beside it.
class LockButtonOnAppFocus final : public Component {
public:
    DESCRIBED(LockButtonOnAppFocus);

protected:
    void OnWake() override { Engine::Get().onFocus.Add(this, &LockButtonOnAppFocus::OnFocus); }

private:
    void OnFocus(bool hasFocus)
    {
        if (!hasFocus) return;
        Require<Button>().SetLocked(true);
        _lock.Kill();
        _lock = Tween::Call(*this, _lockTime, [this] { Require<Button>().SetLocked(false); }).Unscaled();
    }

    float _lockTime = 1; ///< unscaled seconds

    Tween _lock; ///< also runs out while the button is hidden
};

DESCRIBE(LockButtonOnAppFocus) { FIELDS(_lockTime); }
