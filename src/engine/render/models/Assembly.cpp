/*
 * Flattens a model and the models it includes into one list of shapes and one of joints. `Include`
 * adds the joints, then lets each part lay itself out, with the model's repaints on a stack for
 * `GetColor` to search meanwhile.
 */
#include "engine/render/models/Assembly.hpp"

DESCRIBE(Repaint) { FIELDS(from, to); }
DESCRIBE(PaletteColor) { FIELDS(color); }

void Assembly::Include(const Model& model, const ModelPart::Place& place, const std::vector<Repaint>& repaints)
{
    // Nine levels may nest; the tenth is taken for an endless loop.
    if (_repaints.size() > 8) throw std::runtime_error("Model " + _model.name + " includes itself");
    _repaints.push_back(&repaints);
    for (const ModelJoint& joint : model._joints)
        joints.push_back({joint.name, joint.parent, place.pose.TransformPoint(joint.pivot)});
    // Checked after all joints are in, so a parent may come later in the list than its child.
    for (const ModelJoint& joint : model._joints)
        if (!joint.parent.empty()) FindJoint(joint.parent); // or it would hang loose
    for (const auto& part : model._parts) part->LayOut(*this, place);
    _repaints.pop_back();
}

int Assembly::FindJoint(const std::string& name) const
{
    const auto found = std::ranges::find(joints, name, &ModelJoint::name);
    if (found == joints.end()) throw std::runtime_error("Model " + _model.name + " has no joint " + name);
    return int(found - joints.begin());
}

// Works from the innermost model outwards, each level seeing the result of the one before: red to
// blue inside and blue to green outside give green.
Color Assembly::GetColor(const Ref<PaletteColor>& color) const
{
    Ref<PaletteColor> painted = color;
    for (auto repaints = _repaints.rbegin(); repaints != _repaints.rend(); ++repaints) {
        const auto found = std::ranges::find(**repaints, painted, &Repaint::from);
        if (found != (*repaints)->end()) painted = found->to;
    }
    return painted ? painted->color : Color{};
}
