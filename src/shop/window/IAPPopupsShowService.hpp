#pragma once
#include "kernel/services/IService.hpp"
#include "shop/window/ShowRules.hpp"

class PurchasesConfig;

/// Decides when the shop's buttons appear and when offers open by themselves. The locator knows it.
class IAPPopupsShowService final : public IService, public IServiceInit {
public:
    DESCRIBED(IAPPopupsShowService);

    void Init() override;

    bool ShopButtonsEnabled = false;
    Event<> OnShopButtonsShowed;

    /// From now on the offer of VIP opens after some videos.
    void EnableVipPopup();
    void ForceShowVipPopup();

    // The craft pack
    static bool CraftPackEnable();
    static void SetCraftPackEnable(bool isEnabled);
    void EnableStarterPackPopup();
    /// After so many seconds, as soon as the screen is free.
    void ForceShowStarterPackPopup(float delay);

private:
    ShowObjectsWithVideo& ButtonsRule() const { return *_showObjectsVideo.at(0); }
    ShowObjectsWithVideo& VipRule() const { return *_showObjectsVideo.at(2); }
    void OnButtonsShowed();

    Ref<PurchasesConfig> _config;
    std::vector<std::shared_ptr<ShowObjectsWithVideo>> _showObjectsVideo; ///< the buttons, one that is not used, VIP
};
