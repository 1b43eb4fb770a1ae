#pragma once
#include "engine/object/Describe.hpp"

class Buyer;
class SceneObject;

/// The line of customers at a stall.
class CustomersShopQueue {
public:
    DESCRIBED(CustomersShopQueue);

    void EnterQueue(const Buyer& buyer);
    void ExitQueue(); ///< the first one leaves
    bool IsNpcFirstInQueue(const Buyer& buyer) const;
    /// The counter for one who is not in the line; the last point for all beyond it.
    SceneObject& GetPointInQueue(const Buyer& buyer) const;
    SceneObject& GetPointInArray(std::size_t index) const;

private:
    std::vector<Ref<SceneObject>> _shopQueuePoints; ///< the first is at the counter

    std::vector<Ref<const Buyer>> _queue;
};
