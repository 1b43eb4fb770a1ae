#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

/// Opens the board that is nearest to the player, and closes all others. `Board`: a class of things that open when he
/// comes near, such as upgrade panels. Each needs a collider on its object.
template <class Board> class NearbyFinder : public Component {
protected:
    virtual bool Opens(Board& board) const = 0;

    void OnFrame() override
    {
        if ((_timer += Time::Delta()) < _delayUpdate) return;
        _timer = 0;
        FindBoards();
        UpdateUpgradePanels();
    }

    float DistanceTo(const Board& board) const { return Distance(board.Owner().GetPosition(), Owner().GetPosition()); }

    float _delayUpdate = 0.2f; ///< seconds from one search to the next
    float _findRadius = 5;
    LayerMask _layerMask;

private:
    void FindBoards()
    {
        std::erase(_boards, nullptr);
        const int count = Physics::OverlapSphere(Owner().GetPosition(), _findRadius, _colliders, _layerMask);
        for (int i = 0; i < count; ++i)
            if (Board* const board = _colliders[i]->template GetComponent<Board>())
                if (std::ranges::count(_boards, Ref(board)) == 0) _boards.push_back(board);
    }

    void UpdateUpgradePanels()
    {
        std::ranges::stable_sort(_boards, {}, [this](const auto& board) { return DistanceTo(*board); });
        const auto chosen = std::ranges::find_if(_boards, [this](const auto& board) { return Opens(*board); });
        for (auto board = _boards.begin(); board != _boards.end(); ++board)
            if (*board) board == chosen ? (*board)->Show() : (*board)->Hide();
    }

    std::array<Ref<Collider>, 128> _colliders;
    std::vector<Ref<Board>> _boards;
    float _timer = 0;
};
