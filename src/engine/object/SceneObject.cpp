/*
 * Builds and changes the tree of scene objects, in which each object owns its children, and keeps
 * two derived states current: whether an object is active in its hierarchy, and whether its world
 * matrix is out of date. Activity is pushed down: a changed switch or a new parent leads to
 * `FollowParent`, which marks the subtree before `Lifecycle` calls any components. Poses are
 * worked out on demand: setters only mark the subtree as moved, and `UpdateWorld` computes the
 * matrix from the parent's. Ending objects is left to `Lifecycle`.
 */
#include "engine/object/SceneObject.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Copier.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/Lifecycle.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

DESCRIBE(SceneObject) { OPERATIONS(SetActive, Destroy, DestroyNow); }

SceneObject::SceneObject(std::string name) : name(std::move(name)) {}
SceneObject::~SceneObject() = default;

SceneObject& SceneObject::Create(std::string name, SceneObject* parent)
{
    return (parent ? *parent : Engine::Get().ActiveScene()).Adopt(std::make_unique<SceneObject>(std::move(name)));
}

SceneObject& SceneObject::Copy(SceneObject* parent) const
{
    std::unique_ptr<SceneObject> copy = Copier().Copy(*this);
    // Renamed before `Adopt`, which may wake the copy, so its callbacks already see the final
    // name.
    copy->name += "(Clone)";
    return (parent ? *parent : Engine::Get().ActiveScene()).Adopt(std::move(copy));
}

std::string SceneObject::GetPath() const { return GetParent() ? GetParent()->GetPath() + "/" + name : name; }

// ---- Life

void SceneObject::SetActive(bool value)
{
    if (_isActive == value) return;
    _isActive = value;
    // Runs before `FollowParent`, so these callbacks still find the old state in the hierarchy.
    TellPlaceChanged();
    FollowParent();
}

/// Switches the subtree on or off after a change of its own or its parent's switch.
void SceneObject::FollowParent()
{
    const bool wasActive = _isActiveInHierarchy;
    MarkActive();
    // An object switched on under an inactive parent stays inactive in the hierarchy, so nothing
    // is woken.
    if (_isActiveInHierarchy == wasActive) return;
    if (wasActive)
        Engine::Get().lifecycle.PutSubtreeToSleep(*this);
    else
        Engine::Get().lifecycle.WakeSubtree(*this);
}

void SceneObject::MarkActive()
{
    const bool isParentActive = _parent ? _parent->_isActiveInHierarchy : _isTop;
    const bool active = _isActive && !_isEnded && isParentActive;
    // The children depend on this value and their own switches, so if it stays the same, the walk
    // can end here.
    if (active == _isActiveInHierarchy) return;
    _isActiveInHierarchy = active;
    if (!active) ++_timesSwitchedOff;
    for (const auto& child : _children) child->MarkActive();
}

// Even with 0 seconds the object outlives this call and ends when the doomed ones are next gone
// through, unlike with `DestroyNow`.
void SceneObject::Destroy() { DestroyAfter(0); }
void SceneObject::DestroyAfter(float seconds) { Engine::Get().lifecycle.EndLater(*this, Time::Now() + seconds); }
void SceneObject::DestroyNow() { Engine::Get().lifecycle.End(*this); }

void SceneObject::DestroyChildrenNow()
{
    // Counting down keeps the indices of the children still to come valid; the second test covers
    // callbacks that removed further children.
    for (std::size_t i = _children.size(); i-- > 0;) // one that is ending already stays until its callbacks have run
        if (i < _children.size()) _children[i]->DestroyNow();
}

// ---- Tree

SceneObject* SceneObject::FindChild(std::string_view path) const
{
    const std::size_t slash = path.find('/');
    for (const auto& child : _children) {
        if (child->name != path.substr(0, slash)) continue;
        if (slash == path.npos) return child.get();
        // A miss goes on to the next sibling: with two children named "a", the path "a/b" also
        // finds a "b" that only the second one has.
        if (SceneObject* found = child->FindChild(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

void SceneObject::ThrowMissing(const std::string& part) const { throw MissingReference(part + " in " + GetPath()); }

bool SceneObject::IsChildOf(const SceneObject& ancestor) const
{
    const SceneObject* object = this;
    while (object && object != &ancestor) object = object->_parent;
    return object != nullptr;
}

void SceneObject::SetParent(SceneObject* parent, Keep keep)
{
    SceneObject& newParent = parent ? *parent : Engine::Get().ActiveScene();
    if (&newParent == _parent) return;
    // `IsChildOf` also holds for the object itself, so this covers both itself and its
    // descendants. Otherwise the subtree would own itself and be cut off from the scene.
    if (newParent.IsChildOf(*this)) throw std::logic_error("An object cannot stand under itself: " + GetPath());
    // The world pose has to be read before the move, as it is derived from the old parent.
    const Vector3 position = GetPosition(), scale = GetScale();
    const Quaternion rotation = GetRotation();
    newParent.Adopt(Release());
    if (keep == Keep::LocalPose) return;
    const Vector3 parentScale = newParent.GetScale();
    SetPosition(position);
    SetRotation(rotation);
    // `GetScale` multiplies along the parents, so dividing undoes it: a world scale of 2 under a
    // parent scale of 4 needs a local scale of 0.5.
    SetLocalScale({scale.x / parentScale.x, scale.y / parentScale.y, scale.z / parentScale.z});
}

SceneObject& SceneObject::Adopt(std::unique_ptr<SceneObject> child)
{
    SceneObject& adopted = *child;
    _children.push_back(std::move(child));
    // Has to be set before the calls below: pose and activity are both derived from the parent.
    adopted._parent = this;
    adopted.MarkMoved(Moved::All);
    adopted.TellPlaceChanged();
    adopted.FollowParent();
    return adopted;
}

std::unique_ptr<SceneObject> SceneObject::Release()
{
    auto& siblings = _parent->_children;
    const auto self = siblings.begin() + GetSiblingIndex();
    std::unique_ptr<SceneObject> released = std::move(*self);
    siblings.erase(self);
    // The active flag keeps its old value, so that `FollowParent` can compare it after `Adopt`: a
    // move between two active parents puts nothing to sleep and wakes nothing.
    _parent = nullptr;
    return released;
}

int SceneObject::GetSiblingIndex() const
{
    const auto& siblings = _parent->_children;
    const auto isSelf = [this](const auto& sibling) { return sibling.get() == this; };
    return int(std::find_if(siblings.begin(), siblings.end(), isSelf) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index)
{
    auto& siblings = _parent->_children;
    const auto self = siblings.begin() + GetSiblingIndex();
    const auto place = siblings.begin() + std::clamp(index, 0, int(siblings.size()) - 1);
    // Only the stretch between the two places shifts: in A B C D, moving D to 1 gives A D B C, and
    // moving A to 2 gives B C A D.
    if (place < self)
        std::rotate(place, self, self + 1);
    else
        std::rotate(self, self + 1, place + 1);
    TellPlaceChanged();
}

void SceneObject::TellPlaceChanged()
{
    for (const auto& component : _components)
        if (component->_type->Overrides(Callback::PlaceChanged))
            Guard(*component, [&] { component->OnPlaceChanged(); });
}

Component& SceneObject::AddComponent(const TypeInfo& type)
{
    if (!type.isComponent || !type.create) throw std::logic_error("Not a component: " + type.name);
    auto* component = static_cast<Component*>(type.create());
    _components.emplace_back(component);
    component->_owner = this;
    component->_type = &type;
    // Owner and type are set by now, as waking may need them. On an inactive object the component
    // waits until `WakeSubtree` reaches it.
    if (_isActiveInHierarchy) Engine::Get().lifecycle.Start(*component);
    return *component;
}

// ---- Pose

void SceneObject::SetLocalPosition(Vector3 position)
{
    _localPosition = position;
    MarkMoved(Moved::Place);
}

void SceneObject::SetLocalRotation(const Quaternion& rotation)
{
    _localRotation = rotation;
    MarkMoved(Moved::All);
}

void SceneObject::SetLocalScale(Vector3 scale)
{
    _localScale = scale;
    MarkMoved(Moved::All);
}

void SceneObject::MarkMoved(Moved moved)
{
    // A mark at least as strong has already gone down to the children. `Place` after `All` adds
    // nothing, while `All` after `Place` has to go down again.
    if (_moved >= moved) return;
    // Components hear of the first move only, until `UpdateWorld` clears the mark; moving an
    // object five times in between calls `OnMoved` once.
    const bool isFirst = std::exchange(_moved, moved) == Moved::Nothing;
    for (const auto& child : _children) child->MarkMoved(moved);
    if (!isFirst || !_tellsOfMoves) return;
    for (const auto& component : _components)
        if (component->_isLive && component->_type->Overrides(Callback::Moved)) component->OnMoved();
}

const Matrix4& SceneObject::UpdateWorld() const
{
    const Matrix4* outer = GetParent() ? &_parent->GetWorldMatrix() : nullptr;
    if (_moved == Moved::All) {
        const Matrix4 local = Matrix4::Pose(_localPosition, _localRotation, _localScale);
        _world = outer ? *outer * local : local;
    } else {
        // With the mark `Place`, no rotation or scale has changed here or further up, so those
        // parts of the old matrix still hold and only the translation is replaced.
        _world.SetTranslation(outer ? outer->TransformPoint(_localPosition) : _localPosition);
    }
    _moved = Moved::Nothing;
    ++_poseVersion;
    return _world;
}

Quaternion SceneObject::GetRotation() const
{
    // Goes up the parents rather than reading the matrix, in which rotation and scale are mixed.
    return GetParent() ? _parent->GetRotation() * _localRotation : _localRotation;
}

Vector3 SceneObject::GetScale() const { return GetParent() ? _parent->GetScale() * _localScale : _localScale; }

void SceneObject::SetPosition(Vector3 position)
{
    SetLocalPosition(GetParent() ? _parent->ToLocal(position) : position);
}

void SceneObject::SetRotation(const Quaternion& rotation)
{
    // World rotation is parent times local, so the parent's inverse has to stand on the left.
    SetLocalRotation(GetParent() ? _parent->GetRotation().Inverse() * rotation : rotation);
}

void SceneObject::LookAt(Vector3 point) { SetRotation(Quaternion::Look(point - GetPosition())); }
