#include "backend/mail/CollectMailAttachments.hpp"
#include "backend/offers/BuyOfferLoot.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/rewards/OfferToolsEquipHandler.hpp"
#include "shop/store/IAPHandler.hpp"
#include <map>

/// Gives those gifts of letters and offers that do not go into the bag: tools and VIP time.
class AttachmentReciver final : public Component {
public:
    DESCRIBED(AttachmentReciver);

protected:
    void OnWake() override
    {
        if (auto* const mail = DiNodeExternal::TryGet<CollectMailAttachments>()) mail->OnGetSpecialItem = Hook("mail");
        if (auto* const offers = DiNodeExternal::TryGet<BuyOfferLoot>()) offers->OnGetSpecialItem = Hook("offer");
    }

private:
    std::function<bool(const std::string&, int)> Hook(const std::string& source)
    {
        return
            [self = Ref(this), source](const std::string& key, int count) { return self && Grant(key, source, count); };
    }

    static bool Grant(const std::string& key, const std::string& source, int count)
    {
        if (count > 0 && DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip(key, count, source))
            return true;

        static const std::map<std::string, int> vipHours = {
            {"VIP1hour", 1},     {"VIP5hour", 5},       {"VIP1day", 24},      {"VIP3day", 3 * 24},
            {"VIP7day", 7 * 24}, {"VIP14day", 14 * 24}, {"VIP30day", 30 * 24}};
        const auto vip = vipHours.find(key);
        if (vip == vipHours.end()) return false;
        IAPHandler::EnableVIP(true, vip->second * 3600, true);
        return true;
    }
};

DESCRIBE(AttachmentReciver) {}
