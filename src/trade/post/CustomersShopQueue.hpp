#pragma once
#include "engine/object/Describe.hpp"

class Buyer;
class SceneObject;

/// The line of customers at a stall.
class CustomersShopQueue {
public:
    DESCRIBED(CustomersShopQueue);

    void EnterQueue(const Buyer& buyer);
    void ExitQueue(); ///< the first customer leaves the line
    bool IsNpcFirstInQueue(const Buyer& buyer) const;
    /// Where this customer has to stand. If the line is longer than the row of points, the rest stand at the last
    /// point. Somebody who is not in the line gets the point at the counter.
    SceneObject& GetPointInQueue(const Buyer& buyer) const;
    SceneObject& GetPointInArray(std::size_t index) const;

private:
    std::vector<Ref<SceneObject>> _shopQueuePoints; ///< the first is at the counter

    std::vector<Ref<const Buyer>> _queue;
};
