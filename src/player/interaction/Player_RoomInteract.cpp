#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "spots/Room.hpp"

/// Beside a collider of the player: tells rooms that he is inside.
class Player_RoomInteract final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_RoomInteract);

    void OnTriggerEnter(Collider& other) override
    {
        Room* const room = AsRoom(other);
        if (!room) return;
        room->SetTriggersCountToRenderers(1);
        _entered.emplace_back(room);
    }
    void OnTriggerStay(Collider& other) override
    {
        if (Room* const room = AsRoom(other)) room->UpdateStay();
    }
    void OnTriggerExit(Collider& other) override
    {
        Room* const room = AsRoom(other);
        const auto entry = std::ranges::find(_entered, Ref(room));
        if (!room || entry == _entered.end()) return;
        _entered.erase(entry);
        room->SetTriggersCountToRenderers(-1);
    }

protected:
    /// Who is switched off inside a room is not told that he has left it.
    void OnDisabled() override
    {
        for (const Ref<Room>& room : std::exchange(_entered, {}))
            if (room) room->SetTriggersCountToRenderers(-1);
    }

private:
    static Room* AsRoom(const Collider& other)
    {
        return other.Owner().tag == "Room" ? other.GetComponent<Room>() : nullptr;
    }

    std::vector<Ref<Room>> _entered; ///< one for each box of a room in which he is
};
DESCRIBE(Player_RoomInteract) {}
