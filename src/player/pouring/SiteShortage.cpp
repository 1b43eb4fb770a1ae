#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/Flat.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/sites/UiResourcePanel.hpp"

/// Tells on the board of a site what the player lacks: those amounts are red, and the board pulses while he stands
/// there with nothing to give.
class SiteShortage final : public Component {
public:
    DESCRIBED(SiteShortage);

protected:
    void OnEnabled() override { _isLacking.clear(); }

    void OnFrame() override
    {
        if (!_player) _player = DiNodeExternal::TryGet<PlayerRoot>();
        if (!_player) return;
        const CharacterInventoryCollection& bag = _player->Require<CharacterInventory>().Collection();
        const int count = std::min(_site->GetRequiredResourcesNonAlloc(_missing), _panel->GetSlotsCount());
        _isLacking.resize(count);
        bool canGive = false;
        for (int i = 0; i < count; ++i) {
            const int carried = bag.GetAmount(_missing[i].resource.Get());
            canGive = canGive || carried > 0;
            ShowLack(i, carried < _missing[i].neededCount);
        }
        const bool isThere = Flat(_player->Owner().GetPosition() - _site->Owner().GetPosition()).Length() < _radius;
        using enum UiResourcePanel::State;
        _panel->SetState(isThere && !canGive ? NotEnoughResources : Default);
    }

private:
    void ShowLack(int slot, bool isLacking)
    {
        if (_isLacking[slot] == isLacking) return;
        _isLacking[slot] = isLacking;
        isLacking ? _panel->GetSlot(slot).TextBounceColorRed_Play() : _panel->GetSlot(slot).TextBounceColorRed_Stop();
    }

    // Authored
    Ref<CraftableObject> _site;
    Ref<UiResourcePanel> _panel;
    float _radius = 2.2f; ///< metres within which he stands there

    Ref<PlayerRoot> _player;
    std::vector<RequiredResourceInfo> _missing;
    std::vector<bool> _isLacking; ///< for each slot: whether it is red
};
DESCRIBE(SiteShortage) { FIELDS(_site, _panel, _radius); }
