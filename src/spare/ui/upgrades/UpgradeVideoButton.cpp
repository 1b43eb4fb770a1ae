#include "config/ads/AdvertisingAdapter.hpp"
#include "spare/ui/upgrades/UIUpgrades.hpp"

/// Asks for the video of a row of `UIUpgrades`, and tells the window how it went.
class UpgradeVideoButton final : public Component {
public:
    DESCRIBED(UpgradeVideoButton);
    void Watch()
    {
        const auto tell = [window = Ref(Owner().GetComponentInParent<UIUpgrades>())](bool success) {
            if (window) window->OnRvWatched(success);
        };
        // The answer may come at once, and the window hears of the tap after this component.
        Tween::Call(*this, 0, [this, tell] { AdvertisingAdapter::ShowRewardedAd(tell, _adPlacement); }).Unscaled();
    }

private:
    std::string _adPlacement;
};
DESCRIBE(UpgradeVideoButton)
{
    FIELDS(_adPlacement);
    OPERATIONS(Watch);
}
