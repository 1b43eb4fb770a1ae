#pragma once
#include "kernel/services/IService.hpp"
#include "shop/window/ShowRules.hpp"

class PurchasesConfig;

/// Decides when the shop's buttons appear and when offers open by themselves. Found through `DiNodeExternal`.
class IAPPopupsShowService final : public IService, public IServiceInit {
public:
    DESCRIBED(IAPPopupsShowService);

    void Init() override;

    bool ShopButtonsEnabled = false;
    Event<> OnShopButtonsShowed;

    /// From now on, the VIP offer opens after some videos.
    void EnableVipPopup();
    void ForceShowVipPopup();

    // The craft pack
    static bool CraftPackEnable();
    static void SetCraftPackEnable(bool isEnabled);
    void EnableStarterPackPopup();
    /// Opens the craft pack's popup after `delay` seconds, or later if another popup is open then.
    void ForceShowStarterPackPopup(float delay);

private:
    ShowObjectsWithVideo& ButtonsRule() const { return *_showObjectsVideo.at(0); }
    ShowObjectsWithVideo& VipRule() const { return *_showObjectsVideo.at(2); }
    void OnButtonsShowed();

    Ref<PurchasesConfig> _config;
    /// Three rules, in this order: for the shop's buttons, for an offer that is no longer used, and for VIP.
    std::vector<std::shared_ptr<ShowObjectsWithVideo>> _showObjectsVideo;
};
