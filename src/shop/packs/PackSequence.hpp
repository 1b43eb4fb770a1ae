#pragma once
#include "shop/gems/GetResourceCondition.hpp"
#include "shop/packs/PackConfig.hpp"

/// Says during which quests a pack is on offer. Tables write it as "True|16|2000": enabled, first quest, last quest.
struct PackOffer {
    bool Enabled = true;
    ::QuestRange QuestRange{0, 2000}; ///< both ends included
    DESCRIBED(PackOffer);

    bool IsInRange(int questId) const { return QuestRange.x <= questId && questId <= QuestRange.y; }
    void Read(const std::string& cell); ///< throws if the cell is not written as above
    std::string Write() const;
    /// Throws when the cell has fewer than `leastParts` parts.
    static std::vector<std::string> Split(const std::string& cell, char separator, std::size_t leastParts);
};

/// Lists all packs of one sort, and says during which quests each is on offer.
class PackSequence : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(PackSequence);

    // These return null, or -1, when there is no such pack
    PackConfig* GetConfigByIndex(int index) const;
    PackConfig* GetConfigByName(std::string_view packName) const;
    PackConfig* GetConfigByProduct(std::string_view productId) const;
    int GetIndexOfConfig(const PackConfig* config) const;

protected:
    /// An `Entry` for each column that is named after a pack.
    template <class Entry> std::vector<Entry> ReadEntries(const TableDataRow& row) const
    {
        std::vector<Entry> entries;
        for (const auto& [column, cell] : row.Columns())
            if (PackConfig* const pack = GetConfigByName(column)) {
                Entry& entry = entries.emplace_back();
                entry.Config = dynamic_cast<decltype(entry.Config.Get())>(pack);
                entry.Read(cell);
            }
        return entries;
    }
    template <class Entry> static void WriteEntries(TableDataRow& row, const std::vector<Entry>& entries)
    {
        for (const Entry& entry : entries)
            if (entry.Config) row.AddColumn(entry.Config->name, entry.Write());
    }

private:
    std::vector<Ref<PackConfig>> _configs; ///< never reorder this list: saves know a pack by its position
};

/// Remembers which packs the player is buying, oldest first: the store only knows the product, and several packs can be
/// sold as the same product.
struct PendingPurchases {
    struct PurchaseData {
        std::string PurchaseId;
        int ConfigIndex = -1;
        DESCRIBED(PurchaseData);
        bool operator==(const PurchaseData&) const = default;
    };
    std::vector<PurchaseData> PurchaseDatas;
    DESCRIBED(PendingPurchases);

    void Add(const PackSequence& packs, const PackConfig& pack);
    void Remove(const PackSequence& packs, const std::string& purchaseId, const PackConfig& pack);
    /// The pack that was bought last or, if nothing was remembered, the first pack sold as this product. An older
    /// purchase may never have had an answer, as the game was killed.
    PackConfig* Find(const PackSequence& packs, const std::string& purchaseId) const;
};
