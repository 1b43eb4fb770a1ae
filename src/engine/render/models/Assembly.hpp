#pragma once
#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/ModelPart.hpp"
#include "engine/render/models/PaletteColor.hpp"

class ModelShape;

/// Replaces one colour of an included model by another.
struct Repaint {
    Ref<PaletteColor> from, to;
    DESCRIBED(Repaint);
};

/// A shape at its place in the whole model, with all that a thread needs to make its mesh.
struct PlacedShape {
    const ModelShape* shape;
    ModelPart::Place place;
    Color color, topColor;
};

/// Lays out the parts of a model: rows, mirror images, included models.
class Assembly {
public:
    explicit Assembly(const Model& model) : _model(model) { Include(model, {}, {}); }
    std::vector<PlacedShape> shapes;
    std::vector<ModelJoint> joints;

    int FindJoint(const std::string& name) const;
    void Include(const Model& model, const ModelPart::Place& place, const std::vector<Repaint>& repaints);
    Color GetColor(const Ref<PaletteColor>& color) const;
    FixedRandom random;

private:
    const Model& _model;
    /// The repaints of all models that are being included at the moment, the outermost model first.
    std::vector<const std::vector<Repaint>*> _repaints;
};
