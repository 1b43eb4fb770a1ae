/*
 * Turns the elements below a canvas into an ordered list, a draw list and answers to touches.
 * Marks only clear flags; Update later does the work, first the order, then the appearances, and
 * GetDrawList draws anew if either changed something. A canvas inside another keeps its own list
 * or leaves its elements to the outer one, which Of decides when an element settles. All canvases
 * share one List, held by the engine.
 */
#include "engine/canvas/Canvas.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/Camera.hpp"
#include <algorithm>

DESCRIBE(Canvas)
{
    FIELDS(_place, _sortingOrder, _sortsItself, _coversWorld, _isPainted);
    OPERATIONS(SetSortingOrder, SetSortsItself);
}

/// All canvases that ever woke.
struct Canvas::List {
    std::vector<Ref<Canvas>> canvases;
    float boardsAlpha = 1;
};

void Canvas::OnWake()
{
    Engine::Get().Shared<List>().canvases.emplace_back(this);
    Engine::Get().Shared<TouchRouter>(); // from now on there is something to touch
    Screen::OnChanged().Add(this, &Canvas::FollowScreen);
}

void Canvas::OnEnabled() { Resettle(); }

void Canvas::OnDisabled()
{
    if (_outer) _outer->MarkOrderChanged();
}

void Canvas::OnDestroyed()
{
    // Set before Resettle: Of then passes this canvas over, and its elements move to the outer
    // canvas, if there is one.
    _isGone = true;
    if (Owner().IsActiveInHierarchy()) Resettle();
}

void Canvas::SetPlace(Place place)
{
    if (std::exchange(_place, place) != place) Resettle();
}

void Canvas::SetSortsItself(bool value)
{
    if (std::exchange(_sortsItself, value) != value) Resettle();
}

/// Its elements find out anew in whose list they belong.
void Canvas::Resettle()
{
    // Comes first because settling runs Of, which sets _outer unless this canvas is gone. Marking
    // the outer canvas and FollowScreen both read it.
    GetElement().Settle();
    MarkOrderChanged();
    if (_outer) _outer->MarkOrderChanged();
    FollowScreen();
}

// Finds the outer canvas through the parent element or else the nearest element above, which must
// know its canvas already. For a screen canvas inside another, the answer is the outer one while
// _sortsItself is false, and the canvas itself once it is true.
Ref<Canvas> Canvas::Of(const Element& element)
{
    const SceneObject* above = element.Owner().GetParent();
    Ref outerElement = element.GetParent();
    if (!outerElement && above) outerElement = above->GetComponentInParent<Element>();
    const Ref outer = outerElement ? outerElement->GetCanvas() : nullptr;

    const Ref own = element.GetComponent<Canvas>();
    if (!own || own->_isGone) return outer;
    own->_outer = outer;
    return own->HasOwnList() ? own : outer;
}

// ---- Screen

bool Canvas::IsOnScreen() const { return _place == Place::Screen && (!_outer || _outer->IsOnScreen()); }

// Only the outermost canvas is fitted; an inner one would be scaled twice. On 1080 x 1920 pixels
// the scale is 1080 / 720 = 1.5 and the size 720 x 1280 units; with the pivot {0.5, 0.5} the
// object stands at pixel (540, 960).
void Canvas::FollowScreen()
{
    if (_outer || _place != Place::Screen || _isGone) return;
    Element& element = GetElement();
    const Vector2 pixels = Screen::Size();
    const float scale = std::min(pixels.x, pixels.y) / shortSide;
    element.SetSize(pixels / scale);
    const Vector2 pivot = pixels * element.GetPivot();
    Owner().SetPosition({pivot.x, pivot.y, 0});
    Owner().SetLocalScale({scale, scale, scale});
}

void Canvas::SetBoardsAlpha(float alpha) { Engine::Get().Shared<List>().boardsAlpha = alpha; }
float Canvas::GetBoardsAlpha() { return Engine::Get().Shared<List>().boardsAlpha; }

std::vector<Canvas*> Canvas::GetShown()
{
    struct Place {
        Canvas* canvas;
        bool isOnScreen;
        float distance; ///< from the camera
    };
    auto& canvases = Engine::Get().Shared<List>().canvases;
    std::erase_if(canvases, [](const Ref<Canvas>& canvas) { return !canvas; });
    const Camera* camera = Camera::Main();
    std::vector<Place> places;
    for (const Ref<Canvas>& canvas : canvases) {
        if (!canvas->IsLive() || !canvas->HasOwnList()) continue;
        const bool isOnScreen = canvas->IsOnScreen();
        if (canvas->GetAlpha() <= 0) continue;
        const bool hasDistance = camera && !isOnScreen;
        places.push_back(
            {canvas.Get(), isOnScreen, hasDistance ? camera->WorldToScreen(canvas->Owner().GetPosition()).z : 0});
    }
    // World before screen, then lower order before higher, then far before near. Canvases on the
    // screen all have distance 0, so those of equal order keep the sequence in which they woke,
    // thanks to the stable sort.
    std::stable_sort(places.begin(), places.end(), [](const Place& a, const Place& b) {
        if (a.isOnScreen != b.isOnScreen) return b.isOnScreen;
        if (a.canvas->_sortingOrder != b.canvas->_sortingOrder)
            return a.canvas->_sortingOrder < b.canvas->_sortingOrder;
        return a.distance > b.distance;
    });
    std::vector<Canvas*> shown;
    for (const Place& place : places) shown.push_back(place.canvas);
    return shown;
}

// ---- What it shows

const DrawList& Canvas::GetDrawList()
{
    Update();
    if (_isListCurrent) return _list;
    _isListCurrent = true;
    ++_listVersion;
    _list.Clear();
    for (const Shown& shown : _shown) {
        const Appearance& appearance = shown.appearance;
        if (!shown.element->IsLive() || !appearance.IsVisible()) continue;
        _list.transform = appearance.transform;
        _list.clip = appearance.clip;
        _list.clipFade = appearance.clipFade;
        _list.isCulled = appearance.isCulled;
        _list.opacity = appearance.alpha;
        _list.glow = appearance.glow;
        shown.element->Draw(_list);
    }
    return _list;
}

std::vector<Element*> Canvas::GetVisibleElements()
{
    std::vector<Element*> visible;
    for (Canvas* canvas : GetShown()) {
        canvas->Update();
        for (const Shown& shown : canvas->_shown) {
            const Appearance& appearance = shown.appearance;
            const bool isInside = appearance.clip.Overlaps(appearance.Enclose(shown.element->GetRect()));
            if (shown.element->IsLive() && appearance.IsVisible() && isInside) visible.push_back(shown.element.Get());
        }
    }
    return visible;
}

/// From the space of an object to that of one above it.
static Matrix4 GetPoseBelow(const SceneObject& object, const SceneObject& above)
{
    Matrix4 pose;
    // Each parent's pose goes on the left, so inner poses apply first. The walk ends only at
    // above, which must be the object itself or an ancestor.
    for (const SceneObject* step = &object; step != &above; step = step->GetParent())
        pose = Matrix4::Pose(step->GetLocalPosition(), step->GetLocalRotation(), step->GetLocalScale()) * pose;
    return pose;
}

void Canvas::Update()
{
    if (!_isOrderCurrent) {
        _isOrderCurrent = true;
        _shown.clear();
        _parts.clear();
        Collect(Owner(), -1);
        MarkChanged();
    }
    // Compared on each call, even when nothing is marked, so a change in the groups above is
    // noticed here.
    Appearance around;
    Group::ApplyAll(Owner().GetParent(), around);
    if (around != std::exchange(_around, around)) MarkMoved();
    if (_isCurrent) return;
    _isCurrent = true;
    for (Shown& shown : _shown) {
        // A destroyed element leaves an empty Ref. Other entries may name it as their parent by
        // index, so the whole order is gathered again and the appearances start over.
        if (!shown.element) {
            MarkOrderChanged();
            return Update();
        }
        const SceneObject& object = shown.element->Owner();
        const bool isFirst = shown.above < 0;
        // Collect lists a parent before its children, so the parent's appearance is already up to
        // date here.
        Appearance appearance = isFirst ? _around : _shown[shown.above].appearance;
        const SceneObject& above = isFirst ? Owner() : _shown[shown.above].element->Owner();
        appearance.transform = appearance.transform * GetPoseBelow(object, above);
        for (std::size_t part = shown.firstPart; part < shown.endOfParts; ++part)
            if (_parts[part]) _parts[part]->Apply(appearance);
        object.GetWorldMatrix(); // from now on it tells when it moves
        // Transforms are relative to the canvas's object, so moving only the canvas changes no
        // appearance and keeps the draw list.
        if (appearance == shown.appearance) continue;
        shown.appearance = appearance;
        _isListCurrent = false;
    }
}

// Walks depth first, so children come after their parent and cover it. The parameter above is the
// index of the nearest collected element, or -1.
void Canvas::Collect(const SceneObject& object, int above)
{
    if (!object.IsActiveInHierarchy()) return;
    Shown shown{.element = nullptr, .above = above, .firstPart = _parts.size(), .endOfParts = 0, .appearance = {}};
    for (const auto& component : object.GetComponents()) {
        if (auto* element = dynamic_cast<Element*>(component.get()))
            shown.element = element;
        else if (auto* part = dynamic_cast<ElementPart*>(component.get())) {
            const auto* canvas = dynamic_cast<Canvas*>(part);
            // An inner canvas with its own list draws itself, and a disabled one hides what is
            // below it; either way this whole branch is left out.
            if (canvas && canvas != this && (canvas->HasOwnList() || !canvas->IsEnabled())) return;
            if (part->IsLive()) _parts.emplace_back(part);
        }
    }
    if (shown.element) {
        if (!shown.element->_isSettled) shown.element->Settle();
        // Closed before the children are visited, so that their parts stay out of this element's
        // range.
        shown.endOfParts = _parts.size();
        above = int(_shown.size());
        _shown.push_back(shown);
    }
    for (const auto& child : object.GetChildren()) Collect(*child, above);
}

// ---- Touches

std::vector<Element*> Canvas::ElementsAt(Vector2 pixel)
{
    std::vector<Canvas*> canvases = GetShown();
    std::vector<Element*> found;
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) (*canvas)->AddElementsAt(pixel, found);
    return found;
}

/// The point of an element's own space; none for an element without extent.
static std::optional<Vector2> Undo(const Matrix4& transform, Vector2 point)
{
    // Splits the offset into shares of the two axes. With right (2, 0), up (0, 2) and the origin
    // (10, 10), the point (14, 12) has the offset (4, 2) and the area 4, which gives (2, 1).
    const Vector3 right = transform.TransformDirection(Vector3::right), up = transform.TransformDirection(Vector3::up);
    const float area = right.x * up.y - right.y * up.x;
    if (std::abs(area) < 1e-8f) return {};
    const Vector2 offset = point - Vector2{transform.Translation().x, transform.Translation().y};
    return Vector2{(offset.x * up.y - offset.y * up.x) / area, (offset.y * right.x - offset.x * right.y) / area};
}

bool Canvas::IsScreenCoveredAt(Vector2 pixel)
{
    std::vector<Element*> found;
    for (const Ref<Canvas>& canvas : Engine::Get().Shared<List>().canvases)
        if (canvas && canvas->IsLive() && canvas->HasOwnList() && canvas->IsOnScreen())
            canvas->AddElementsAt(pixel, found);
    return !found.empty();
}

void Canvas::AddElementsAt(Vector2 pixel, std::vector<Element*>& found)
{
    Update();
    if (_shown.empty()) return;
    // The first entry is the element of the canvas's object, so the point comes out in the space
    // that the clips and transforms use.
    const std::optional<Vector2> inCanvas = _shown.front().element->FromScreen(pixel);
    if (!inCanvas) return;
    for (auto shown = _shown.rbegin(); shown != _shown.rend(); ++shown) {
        const Appearance& appearance = shown->appearance;
        if (!appearance.takesTouches || !shown->element->IsLive() || !appearance.clip.Contains(*inCanvas)) continue;
        const std::optional<Vector2> point = Undo(appearance.transform, *inCanvas);
        if (point && shown->element->IsMetAt(*point)) found.push_back(shown->element.Get());
    }
}
