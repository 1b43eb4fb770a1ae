/*
 * Turns what the main camera and the interface show at this moment into rows that can be compared
 * between two recordings. Things of the world come first, then texts and sprites. For both, a
 * name, a kind, raw bytes that stand for the look, and corners on the screen are gathered, and one
 * shared step makes a row of them. The bytes are hashed, so a row tells that something has
 * changed, but not what.
 */
#include "FilmedThings.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Line.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Sky.hpp"
#include "engine/render/models/Model.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include <map>

namespace {

template <class T> std::string BytesOf(std::span<const T> values)
{
    return {reinterpret_cast<const char*>(values.data()), values.size_bytes()};
}

// Shortens bytes of any length to one decimal number. Equal bytes give equal numbers; different
// ones could, rarely, do so too.
std::string Digest(const std::string& bytes) { return std::to_string(std::hash<std::string>()(bytes)); }

/// Changes with its shape and colours.
const std::string& LookOf(const Model& model)
{
    // Kept by address as long as the program runs, so that each mesh is hashed once. An empty text
    // marks a model not yet hashed, as a digest has at least one digit.
    static std::map<const Model*, std::string> looks;
    std::string& look = looks[&model];
    if (look.empty()) look = Digest(BytesOf<Vertex>(model.GetMesh().vertices));
    return look;
}

Json Describe(const std::string& name, const std::string& kind, const std::string& look,
              std::span<const Vector2> corners)
{
    // There must be at least one corner. Whole points come back, compared by one coordinate, so
    // only x counts here, and only y in the next line.
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vector2::x);
    const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vector2::y);
    const float height = Screen::Size().y;
    Json thing = Json::List();
    // The digest takes the corners as exact floats, so it also changes with a move too small to
    // change the whole pixels below.
    for (const std::string& text : {name, kind, Digest(name + look + BytesOf(corners))})
        thing.Items().emplace_back(text);
    // The corners count y from the bottom, the picture from the top: at a height of 270, corners
    // from y = 200 to 250 give a top of 20 and a bottom of 70.
    for (const float end : {left.x, height - top.y, right.x, height - bottom.y}) thing.Items().emplace_back(int(end));
    return thing;
}

// ---- In the world

std::vector<Vector2> FindCorners(const Bounds& bounds)
{
    std::vector<Vector2> corners;
    for (const float x : {-1, 1})
        for (const float y : {-1, 1})
            for (const float z : {-1, 1}) {
                // The extents are half sizes: a centre of 5 and an extent of 2 give 3 and 7.
                const Vector3 corner = bounds.center + bounds.extents * Vector3{x, y, z};
                const Vector3 pixel = Camera::Main()->WorldToScreen(corner);
                corners.push_back({pixel.x, pixel.y});
            }
    return corners;
}

const Model* FindModel(const Visual& visual)
{
    const auto* const renderer = dynamic_cast<const ModelRenderer*>(&visual);
    return renderer ? Ref(renderer->GetModel()).Get() : nullptr;
}

// A part of a resource takes the name of the whole, else the model's name goes before that of the
// scene object.
std::string NameOf(const Visual& visual)
{
    if (const auto* const tree = visual.Owner().GetComponentInParent<ExtractableResource>())
        return tree->Owner().name; // it has many parts
    const Model* const model = FindModel(visual);
    return model ? model->name : visual.Owner().name;
}

std::string LookOf(const Visual& visual)
{
    const auto* const line = dynamic_cast<const Line*>(&visual);
    const Model* const model = FindModel(visual);
    // Says nothing of the place, which the corners add later. A line needs its points here, since
    // two different lines can fill the same bounds.
    return BytesOf<Material>({&visual.material, 1}) + (line ? BytesOf<Vector3>(line->GetPoints()) : "") +
           (model ? LookOf(*model) : "");
}

void AddVisuals(Json& things)
{
    const Camera& camera = *Camera::Main();
    const Frustum view = camera.GetFrustum();
    const Vector3 toSun = Sky::CurrentLight().toSun;
    for (const Visual* visual : Scenes::FindComponents<Visual>()) {
        if (!camera.layers.Contains(visual->Owner().layer)) continue;
        const Bounds& body = visual->GetBounds();
        // Slides the bounds along the light until their centre lies at height 0; toSun.y must not
        // be 0. A centre of (0, 2, 0) and a toSun of (0.6, 0.8, 0) give 2 / 0.8 = 2.5 and so a
        // shadow around (-1.5, 0, 0).
        const Bounds shadow{body.center - toSun * (body.center.y / toSun.y), body.extents};
        for (const Bounds& place : {body, shadow}) {
            // Tested for each place by itself, so a thing outside the picture is still listed when
            // its shadow falls into it.
            if (!view.Intersects(place)) continue;
            // Wherever something new stands in the way, all who walk go elsewhere.
            const bool isWalker = visual->Owner().GetComponentInParent<NavigationAgent>();
            const std::string name = NameOf(*visual), kind = isWalker ? "Walker" : name;
            things.Items().push_back(Describe(name, kind, LookOf(*visual), FindCorners(place)));
        }
    }
}

// ---- On the interface

std::string LookOf(const Sprite& sprite)
{
    std::string look;
    for (const SpriteLayer& layer : sprite.GetLayers()) {
        look += BytesOf<Color>(layer.colors);
        if (layer.icon && layer.icon->model) look += LookOf(*layer.icon->model);
    }
    return look;
}

void AddElements(Json& things)
{
    for (const Element* element : Canvas::GetVisibleElements()) {
        const auto* const text = dynamic_cast<const Text*>(element);
        const auto* const image = dynamic_cast<const Image*>(element);
        const Ref sprite = image ? image->GetSprite() : nullptr;
        // Elements that only arrange others, and images without a sprite, have nothing to show.
        if (!text && !sprite) continue;
        const Color color = dynamic_cast<const ColoredElement*>(element)->GetColor();
        const Rect rect = element->GetRect();
        // Two opposite corners are enough, in whichever order, as Describe looks for the smallest
        // and largest values.
        const Vector2 corners[] = {element->ToScreen(rect.position), element->ToScreen(rect.Max())};
        const std::string name = text ? '"' + text->GetText() + '"' : sprite->name;
        const std::string look = BytesOf<Color>({&color, 1}) + (sprite ? LookOf(*sprite) : "");
        // A text's kind is the name of its scene object, which stays when its words change, as a
        // counter's do.
        things.Items().push_back(Describe(name, text ? element->Owner().name : name, look, corners));
    }
}

}

Json ListFilmedThings()
{
    Json things = Json::List();
    AddVisuals(things);
    AddElements(things);
    return things;
}
