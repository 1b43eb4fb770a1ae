#include "backend/mail/CollectMailAttachments.hpp"
#include "backend/offers/BuyOfferLoot.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/rewards/OfferToolsEquipHandler.hpp"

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
        return [self = Ref(this), source](const std::string& key, int count) {
            return self && DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip(key, count, source);
        };
    }
};

DESCRIBE(AttachmentReciver) {}
