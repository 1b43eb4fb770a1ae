#pragma once
#include "ui/widgets/UIResourceSlot.hpp"
#include <functional>

struct MailData;

/// Gives the player what a letter holds. The `MailService` of each scene registers one.
class CollectMailAttachments final : public Object {
public:
    /// Whether it has given the item in a way of its own, such as a tool or VIP time; may be empty.
    std::function<bool(const std::string& key, int count)> OnGetSpecialItem;

    /// False in a scene without the player's bag: no letter may be claimed there.
    static bool CanCollect();
    /// Gives the items, and saves the game.
    void Collect(const std::vector<UIResourceSlot::UIResourceSlotInfo>& slots, const MailData& data) const;

private:
    bool GetSpecialItem(const std::string& key, int count) const
    {
        return OnGetSpecialItem && OnGetSpecialItem(key, count);
    }
};
