#pragma once
#include "ui/widgets/UIResourceSlot.hpp"
#include <functional>

struct MailData;

/// Gives the player the gifts in a letter. The `MailService` of a scene registers it in `DiNodeExternal`.
class CollectMailAttachments final : public Object {
public:
    /// Optional. Called first for each item. Returns true if it has given the item itself, such as a tool or VIP time.
    /// All other items go into the player's bag.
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
