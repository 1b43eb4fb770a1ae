/*
 * Finds packs in a list, reads and writes the quest range of an offer, and remembers purchases
 * that await an answer. A pending purchase stores a product id and the pack's position in the
 * list, so it can be saved without a pointer. `Find` turns that pair back into a pack, and
 * `Remove` needs the same pack to hit the same entry.
 */
#include "shop/packs/PackSequence.hpp"
#include <algorithm>
#include <ranges>
#include <stdexcept>

DESCRIBE(PackOffer) { FIELDS(Enabled, QuestRange); }

void PackOffer::Read(const std::string& cell)
{
    const std::vector<std::string> parts = Split(cell, '|', 3);
    // With "True|16|2000" the parts are "True", "16" and "2000". Any text but exactly "False"
    // enables the offer, even an empty part.
    Enabled = parts[0] != "False";
    CellText::Read(parts[1], QuestRange.x);
    CellText::Read(parts[2], QuestRange.y);
}

std::string PackOffer::Write() const
{
    return CellText::Write(Enabled) + "|" + CellText::Write(QuestRange.x) + "|" + CellText::Write(QuestRange.y);
}

std::vector<std::string> PackOffer::Split(const std::string& cell, char separator, std::size_t leastParts)
{
    // Starts with one empty part, so an empty cell gives one part, and "a||b" gives three with the
    // middle one empty.
    std::vector<std::string> parts(1);
    for (const char letter : cell) letter == separator ? void(parts.emplace_back()) : parts.back().push_back(letter);
    if (parts.size() < leastParts) throw std::invalid_argument("\"" + cell + "\" lacks a " + separator);
    return parts;
}

// ---- The packs

DESCRIBE(PackSequence) { FIELDS(_configs); }

PackConfig* PackSequence::GetConfigByIndex(int index) const
{
    return index >= 0 && index < int(_configs.size()) ? _configs[index].Get() : nullptr;
}

PackConfig* PackSequence::GetConfigByName(std::string_view packName) const
{
    for (const auto& pack : _configs)
        if (pack && pack->name == packName) return pack.Get();
    return nullptr;
}

PackConfig* PackSequence::GetConfigByProduct(std::string_view productId) const
{
    for (const auto& pack : _configs)
        if (pack && pack->ProductId() == productId) return pack.Get();
    return nullptr;
}

int PackSequence::GetIndexOfConfig(const PackConfig* config) const
{
    const auto found = std::find(_configs.begin(), _configs.end(), config);
    return found == _configs.end() ? -1 : int(found - _configs.begin());
}

// ---- Purchases under way

DESCRIBE(PendingPurchases::PurchaseData) { FIELDS(PurchaseId, ConfigIndex); }
DESCRIBE(PendingPurchases) { FIELDS(PurchaseDatas); }

void PendingPurchases::Add(const PackSequence& packs, const PackConfig& pack)
{
    PurchaseDatas.push_back({pack.ProductId(), packs.GetIndexOfConfig(&pack)});
}

void PendingPurchases::Remove(const PackSequence& packs, const std::string& purchaseId, const PackConfig& pack)
{
    // Erases at most one entry: if the same pack is pending twice, the other stays.
    const auto found = std::ranges::find(PurchaseDatas, PurchaseData{purchaseId, packs.GetIndexOfConfig(&pack)});
    if (found != PurchaseDatas.end()) PurchaseDatas.erase(found);
}

PackConfig* PendingPurchases::Find(const PackSequence& packs, const std::string& purchaseId) const
{
    // Newest first: with {A, 3} and {A, 5} remembered, product A gives the pack at 5. The pack's
    // present product is compared too, since the saved position may by now hold a pack sold as
    // another product.
    for (const PurchaseData& purchase : PurchaseDatas | std::views::reverse)
        if (PackConfig* const pack = packs.GetConfigByIndex(purchase.ConfigIndex);
            pack && purchase.PurchaseId == purchaseId && pack->ProductId() == purchaseId)
            return pack;
    return packs.GetConfigByProduct(purchaseId);
}
