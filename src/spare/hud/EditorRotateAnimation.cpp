#include "engine/object/SceneObject.hpp"
#include "engine/time/Time.hpp"

/// Keeps its object turning, for whoever wants to see it from all sides.
class EditorRotateAnimation final : public Component {
public:
    DESCRIBED(EditorRotateAnimation);

protected:
    void OnFrame() override
    {
        Owner().SetLocalRotation(Owner().GetLocalRotation() * Quaternion::Euler(speed * Time::Delta()));
    }

private:
    Vector3 speed; ///< degrees a second
};

DESCRIBE(EditorRotateAnimation) { FIELDS(speed); }
