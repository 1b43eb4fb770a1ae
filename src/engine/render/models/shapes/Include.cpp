#include "engine/render/models/Assembly.hpp"

namespace {

/// Another model as a part: the lamp on a wall, the body of a villager.
class Include final : public ModelPart {
public:
    DESCRIBED(Include);
    Ref<Model> model;
    float scale = 1;
    std::vector<Repaint> repaint;

protected:
    void Add(Assembly& assembly, const Place& place) const override
    {
        assembly.Include(*model, {place.pose * Matrix4::Pose({}, {}, Vector3::one * scale), place.joint}, repaint);
    }
};
DESCRIBE(Include) { FIELDS(model, scale, repaint); }

}
