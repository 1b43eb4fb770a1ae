/*
 * Starting the action asks the search for the nodes of `_resource` and gives each one that has
 * renderers endless tweens and a damage listener. Both are tracked in `_blinking`, through which a
 * hit ends one node's blinking and `FireAction` ends whatever is left.
 */
#include "engine/platform/Log.hpp"
#include "engine/render/Visual.hpp"
#include "items/elements/InventoryElement.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// While the step is open, every node that gives an item blinks until it is hit.
class AddBlinkToResources final : public GameAction {
public:
    DESCRIBED(AddBlinkToResources);

    void OnStartAction(SceneObject&) override
    {
        const Ref search = DiNodeExternal::Get<Player_FindResources>();
        if (!search) return;
        for (ExtractableResource* node : search->GetNeededResources(_resource.Get())) {
            if (node->renderers().empty())
                Log::Error("Item renders is null", node);
            else
                Blink(*node);
        }
    }

    void FireAction() override
    {
        for (Blinking& blinking : _blinking) Stop(blinking);
    }
    bool EndsWithStep() const override { return true; }

private:
    struct Blinking {
        Ref<ExtractableResource> node;
        std::vector<Tween> tweens;
    };

    void Blink(ExtractableResource& node)
    {
        constexpr float strength = 0.5f, seconds = 0.5f;
        // This reference holds until the end of the method only because nothing else is added to
        // `_blinking` meanwhile.
        Blinking& blinking = _blinking.emplace_back(Blinking{&node, {}});
        for (const Ref<Visual>& part : node.renderers())
            if (part)
                blinking.tweens.push_back(
                    TweenUtilities::BlinkMaterials(*part, strength, seconds, Tween::endless, Color()));
        node.onDamaged.Add(this, &AddBlinkToResources::OnDamaged);
    }

    void OnDamaged(ExtractableResource* node)
    {
        // Stopped entries stay in the list, so it doesn't change during the loop.
        for (Blinking& blinking : _blinking)
            if (blinking.node == node) Stop(blinking);
    }

    // Runs twice for a node that was hit: from `OnDamaged`, then from `FireAction`.
    void Stop(Blinking& blinking)
    {
        // The exchange leaves the list empty, so a second call has no tweens to kill.
        for (Tween& tween : std::exchange(blinking.tweens, {})) tween.Kill();
        if (blinking.node) blinking.node->onDamaged.Remove(this, &AddBlinkToResources::OnDamaged);
    }

    Ref<InventoryElement> _resource;

    std::vector<Blinking> _blinking;
};
DESCRIBE(AddBlinkToResources) { FIELDS(_resource); }
