#include "buildings/farming/PlantCell.hpp"
#include "buildings/farming/WateringCanBehaviour.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include <algorithm>

/// While the player stands still with a dry crop cell in its trigger, his can is out and waters all cells there.
class WateringPlants final : public Component, public ITriggerListener {
public:
    DESCRIBED(WateringPlants);

    void OnTriggerEnter(Collider& other) override
    {
        if (auto* const cell = other.GetComponent<PlantCell>()) _plants.emplace_back(cell);
    }

    void OnTriggerExit(Collider& other) override
    {
        const auto* const cell = other.GetComponent<PlantCell>();
        if (const auto listed = std::find(_plants.begin(), _plants.end(), cell); listed != _plants.end())
            _plants.erase(listed);
    }

protected:
    void OnWake() override
    {
        _gameplayAttributes = Owner().GetComponentInParent<GameplayAttributes>();
        _wateringCanBehaviour = DiNodeExternal::Get<WateringCanBehaviour>();
    }

    void OnFrame() override
    {
        std::erase_if(_plants, [](const Ref<PlantCell>& cell) { return !cell; });
        const bool isWanted = IsCanWanted();
        if (std::exchange(_isActive, isWanted) != isWanted) _wateringCanBehaviour->SetEnable(isWanted);
        if (!isWanted) return;
        for (const Ref<PlantCell>& cell : _plants) cell->Watering(_wateringSpeed * Time::Delta());
    }

private:
    bool IsCanWanted() const
    {
        if (std::ranges::none_of(_plants, [](const Ref<PlantCell>& cell) { return cell->CanWateting(); })) return false;
        const bool isUsedElsewhere = !_isActive && _gameplayAttributes->HasTag(GameplayTag::WateringCanActive);
        return !isUsedElsewhere && !_gameplayAttributes->HasTag(GameplayTag::CharacterIsMoving);
    }

    float _wateringSpeed = 1; ///< progress a second, for each cell

    std::vector<Ref<PlantCell>> _plants; ///< a cell stands here once for each of its colliders in reach
    bool _isActive = false;              ///< whether the can is out
    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<WateringCanBehaviour> _wateringCanBehaviour;
};
DESCRIBE(WateringPlants) { FIELDS(_wateringSpeed); }
