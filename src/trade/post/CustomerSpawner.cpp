#include "engine/time/Tween.hpp"
#include "trade/post/ShopBase.hpp"

/// Sends customers to a stall that stands, from its own place. They are its children while they are about.
class CustomerSpawner final : public Component {
public:
    DESCRIBED(CustomerSpawner);

protected:
    void OnEnabled() override { StartRoutine(SendCustomers()); }
    void OnDisabled() override { StopAllRoutines(); }

private:
    void OnAfterRead() const
    {
        if (_customers.empty()) throw std::invalid_argument("CustomerSpawner needs its _customers");
    }

    Routine SendCustomers()
    {
        constexpr float growTime = 0.3f; // seconds
        for (std::size_t sent = 0;; ++sent) {
            while (!_shop->IsOpened() || std::ssize(Owner().GetChildren()) >= _most) co_await NextFrame{};
            SceneObject& customer = _customers.at(sent % _customers.size())->Copy(&Owner());
            customer.SetActive(true);
            Tween::Scale(customer, 1, growTime).From(0.f).Ease(OutBack);
            co_await Seconds{_interval};
        }
    }

    Ref<ShopBase> _shop;
    std::vector<Ref<SceneObject>> _customers; ///< the originals, which are switched off; copied in turn
    float _interval = 20;                     ///< seconds
    int _most = 3;                            ///< how many customers are about at a time
};
DESCRIBE(CustomerSpawner) { FIELDS(_shop, _customers, _interval, _most); }
