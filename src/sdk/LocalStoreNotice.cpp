#include "engine/object/Component.hpp"
#include "sdk/LocalStore.hpp"

/// Stands beside the words that no real money is taken: they are there only while the `LocalStore` sells.
class LocalStoreNotice final : public Component {
public:
    DESCRIBED(LocalStoreNotice);

protected:
    void OnWake() override { Owner().SetActive(dynamic_cast<LocalStore*>(&Store::Get()) != nullptr); }
};
DESCRIBE(LocalStoreNotice) {}
