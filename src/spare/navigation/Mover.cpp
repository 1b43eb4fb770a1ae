#include "engine/object/Component.hpp"

/// When it is switched on, it fetches the point that a hint leads to.
class Mover final : public Component {
public:
    DESCRIBED(Mover);

protected:
    void OnEnabled() override
    {
        smh->SetParent(&Owner());
        smh->SetLocalPosition({});
    }

private:
    Ref<SceneObject> smh;
};
DESCRIBE(Mover) { FIELDS(smh); }
