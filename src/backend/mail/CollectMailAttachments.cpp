/*
 * Hands out a letter's gifts: each slot is offered to the special-item hook first, what it
 * declines goes into the inventory, and the game is saved once at the end.
 */
#include "backend/mail/CollectMailAttachments.hpp"
#include "backend/mail/MailData.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"

bool CollectMailAttachments::CanCollect() { return Shopper::Inventory() != nullptr; }

void CollectMailAttachments::Collect(const std::vector<UIResourceSlot::UIResourceSlotInfo>& slots,
                                     const MailData& data) const
{
    if (!CanCollect()) return;
    const std::string source = "mail_" + data.id + "_" + StringUtilities::ToLower(data.title);
    // The hook is asked whatever the count is; only the inventory needs one above zero.
    for (const auto& slot : slots)
        if (!GetSpecialItem(slot.key, slot.count) && slot.count > 0)
            Shopper::Inventory()->AddAnyway(slot.item, slot.count, source);
    User::GetData().SaveData();
}
