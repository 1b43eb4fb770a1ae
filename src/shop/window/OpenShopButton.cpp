#include "kernel/services/DiNodeExternal.hpp"
#include "shop/window/IAPPopupsShowService.hpp"
#include "shop/window/UI_IAP_Shop.hpp"

/// The plus beside a counter. It stays away until the shop's buttons have come.
class OpenShopButton final : public UIElement {
public:
    DESCRIBED(OpenShopButton);

    void OpenShopGems() { UI_IAP_Shop::ShowGems("currency_button"); }
    void OpenShopCoins() { OpenShopGems(); }

protected:
    void OnFirstFrame() override
    {
        const Ref service = DiNodeExternal::Get<IAPPopupsShowService>();
        if (!service || service->ShopButtonsEnabled) return;
        InstantHide();
        service->OnShopButtonsShowed.Add(this, &UIElement::Show);
    }
};
DESCRIBE(OpenShopButton) { OPERATIONS(OpenShopGems, OpenShopCoins); }
