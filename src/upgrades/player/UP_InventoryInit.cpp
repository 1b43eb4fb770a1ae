/*
 * On waking, gathers the panel holders of the active scene, both those found directly and those
 * that modules supply. Three frames later it gives them the inventory's collection and draws their
 * panels. From then on, a change of the collection runs `UpdateContent` over the same list. The
 * list is filled once, so a holder created afterwards is not in it.
 */
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "upgrades/UpgradePanelModule.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "world/World.hpp"

/// Binds all upgrade panels of the scene to the player's bag, and refreshes them whenever that changes.
class UP_InventoryInit final : public Component {
public:
    DESCRIBED(UP_InventoryInit);
    static constexpr int order = -4;

    void UpdateContent()
    {
        ForEachHolder([](IUpgradePanelHolder& holder) { holder.upgradePanel()->UpdateContent(); });
    }

protected:
    void OnWake() override
    {
        if (!_inventory) {
            Log::Error("Инвентарь = null", this);
            return SetEnabled(false);
        }
        const SceneObject& scene = Engine::Get().ActiveScene();
        for (auto* holder : scene.GetComponentsInChildren<IUpgradePanelHolder>(SceneObject::Search::All))
            holders.push_back(holder);
        // A module is initialised before it is asked for its holders. Nothing filters duplicates:
        // a holder found both ways is handled twice.
        for (auto* module : scene.GetComponentsInChildren<UpgradePanelModule>(SceneObject::Search::All)) {
            module->Init();
            for (IUpgradePanelHolder* holder : module->GetHolders()) holders.push_back(holder);
        }
        if (holders.empty()) return;
        if (!World::GetActualWorld()) return Log::Error("World = null!", this);
        ::StartRoutine(*this, Bind());
    }

private:
    Routine Bind()
    {
        constexpr int framesForHoldersToLoad = 3;
        for (int i = 0; i < framesForHoldersToLoad; ++i) co_await NextFrame{};
        // The collection comes first, so that neither the subscription nor the first drawing
        // reaches a panel whose holder has no inventory yet.
        ForEachHolder([this](IUpgradePanelHolder& holder) { holder.SetInfo(&_inventory->Collection()); });
        _inventory->Collection().OnChanged.Add(this, &UP_InventoryInit::UpdateContent);
        ForEachHolder([](IUpgradePanelHolder& holder) { holder.upgradePanel()->UpdateContent({}, true); });
    }

    /// A holder that fails does not hold the others up.
    void ForEachHolder(const std::function<void(IUpgradePanelHolder&)>& action) const
    {
        for (const Ref<IUpgradePanelHolder>& holder : holders) {
            if (!holder) continue;
            try {
                // A holder without a panel is logged and passed over whatever the action is, so it
                // does not receive the inventory either.
                if (holder->upgradePanel())
                    action(*holder);
                else
                    Log::Error("Панель = null", dynamic_cast<Object*>(holder.Get()));
            } catch (const std::exception& error) {
                Log::Error(std::string("Не удалось инициализировать панель ") + error.what(),
                           holder->upgradePanel().Get());
            }
        }
    }

    Ref<CharacterInventory> _inventory;
    std::vector<Ref<IUpgradePanelHolder>> holders;
};

DESCRIBE(UP_InventoryInit) { FIELDS(_inventory); }
