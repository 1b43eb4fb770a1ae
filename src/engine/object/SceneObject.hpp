#pragma once
#include "engine/math/Matrix4.hpp"
#include "engine/object/Describe.hpp"

class Component;

/// Node of a scene's tree. Owns its components and children.
class SceneObject final : public Object {
public:
    DESCRIBED(SceneObject);
    std::string name, tag;
    std::string saveKey; ///< the object's name in saved games; empty = it has none
    int layer = 0;       ///< 0 to 31

    explicit SceneObject(std::string name = {});
    ~SceneObject() override;
    /// Makes an object under the parent, or at the top of the active scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    std::string DebugName() const override { return GetPath(); }
    /// "Camp/Tree/Steps"
    std::string GetPath() const;

    // Life
    bool IsActive() const { return _isActive; }
    bool IsActiveInHierarchy() const { return _isActiveInHierarchy; }
    /// The callbacks of the whole subtree run inside this call.
    void SetActive(bool value);
    /// Ends the object before the next picture, once all have done their work. A second call is harmless.
    void Destroy();
    void DestroyAfter(float seconds); ///< scaled seconds
    void DestroyNow();
    void DestroyChildrenNow(); ///< ends the last child first
    /// Deep copy of an object or template, named "<name>(Clone)": references inside the subtree point into the copy.
    /// The copy wakes if its parent is active. Without a parent, the copy stands at the top of the active scene.
    SceneObject& Copy(SceneObject* parent = nullptr) const;

    // Tree
    /// None for an object at the top of a scene.
    SceneObject* GetParent() const { return _parent && !_parent->_isTop ? _parent : nullptr; }
    const std::vector<std::unique_ptr<SceneObject>>& GetChildren() const { return _children; }
    /// Finds a child by its path, such as "Steps/2". None when there is no such child.
    SceneObject* FindChild(std::string_view path) const;
    bool IsChildOf(const SceneObject& ancestor) const; ///< true for the ancestor itself, too
    enum class Keep { WorldPose, LocalPose };
    void SetParent(SceneObject* parent, Keep keep = Keep::WorldPose);
    /// Takes over an object that has no parent yet, as the last child. The child wakes if this object is active.
    SceneObject& Adopt(std::unique_ptr<SceneObject> child);
    int GetSiblingIndex() const;
    void SetSiblingIndex(int index);

    // Components
    /// The component wakes inside the call when the object is active.
    template <class T> T& AddComponent() { return static_cast<T&>(AddComponent(TypeInfo::Of(typeid(T)))); }
    Component& AddComponent(const TypeInfo& type);
    const std::vector<std::unique_ptr<Component>>& GetComponents() const { return _components; }
    /// T: class or interface.
    template <class T> T* GetComponent() const
    {
        for (const auto& component : _components)
            if (T* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    template <class T> std::vector<T*> GetComponents() const;
    /// Searches this object first, then its parents from the nearest up.
    template <class T> T* GetComponentInParent() const;
    enum class Search { ActiveOnly, All };
    /// Searches this object first, then all below it in hierarchy order.
    template <class T> T* GetComponentInChildren(Search search = Search::ActiveOnly) const;
    /// All components of this class on this object and below it, in hierarchy order.
    template <class T> std::vector<T*> GetComponentsInChildren(Search search) const;
    /// Visits this object and all below it in hierarchy order, until `visit` returns true.
    template <class Visit> bool VisitSubtree(Search search, const Visit& visit) const;

    // The same searches for what must be there
    SceneObject& RequireChild(std::string_view path) const { return Checked(FindChild(path), path); }
    template <class T> T& Require() const { return Checked(GetComponent<T>()); }
    template <class T> T& RequireInParent() const { return Checked(GetComponentInParent<T>()); }
    template <class T> T& RequireInChildren(Search search = Search::ActiveOnly) const
    {
        return Checked(GetComponentInChildren<T>(search));
    }
    /// What a search here has found. When that is nothing, it throws what an empty `Ref` does, and names this object.
    template <class T> T& Checked(T* found, std::string_view name = {}) const
    {
        if (!found) ThrowMissing(name.empty() ? TypeInfo::ReadableName(typeid(T)) : std::string(name));
        return *found;
    }

    // Pose in the parent's space
    Vector3 GetLocalPosition() const { return _localPosition; }
    Quaternion GetLocalRotation() const { return _localRotation; }
    Vector3 GetLocalScale() const { return _localScale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(const Quaternion& rotation);
    void SetLocalScale(Vector3 scale);

    // Pose in the world
    Vector3 GetPosition() const { return GetWorldMatrix().Translation(); }
    Quaternion GetRotation() const;
    /// Only roughly right where a turned object stands below an unevenly scaled one.
    Vector3 GetScale() const;
    void SetPosition(Vector3 position);
    void SetRotation(const Quaternion& rotation);
    Vector3 Forward() const { return GetRotation() * Vector3::forward; }
    Vector3 Right() const { return GetRotation() * Vector3::right; }
    Vector3 Up() const { return GetRotation() * Vector3::up; }
    void LookAt(Vector3 point);
    Vector3 ToWorld(Vector3 localPoint) const { return GetWorldMatrix().TransformPoint(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const { return GetWorldMatrix().Inverse().TransformPoint(worldPoint); }
    const Matrix4& GetWorldMatrix() const { return _moved == Moved::Nothing ? _world : UpdateWorld(); }
    /// A number that changes whenever the pose in the world does.
    std::uint32_t GetPoseVersion() const { return GetWorldMatrix(), _poseVersion; }

private:
    friend class Component;
    friend class Lifecycle;
    friend class Copier;
    friend class Engine;
    friend class Routines;

    [[noreturn]] void ThrowMissing(const std::string& part) const;
    std::unique_ptr<SceneObject> Release();
    void FollowParent();
    void MarkActive();
    enum class Moved : std::uint8_t { Nothing, Place, All };
    void MarkMoved(Moved moved);
    void TellPlaceChanged();
    const Matrix4& UpdateWorld() const;
    std::vector<std::unique_ptr<Component>> _components;
    Vector3 _localScale = Vector3::one;
    Quaternion _localRotation;
    // Members that every movement touches stand together, which is faster.
    mutable Matrix4 _world;
    Vector3 _localPosition;
    mutable std::uint32_t _poseVersion = 0;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    mutable Moved _moved = Moved::All; ///< what has changed since `_world` was computed
    bool _tellsOfMoves = false;        ///< true when one of its components overrides `OnMoved`

    bool _isActive = true;
    bool _isActiveInHierarchy = false;
    bool _isTop = false; ///< one of the engine's own nodes, such as a scene: `GetParent` never returns it
    bool _isEnded = false;
    std::uint32_t _timesSwitchedOff = 0; ///< a routine ends when this has changed since the routine began
};

#include "engine/object/Component.hpp"

template <class T> std::vector<T*> SceneObject::GetComponents() const
{
    std::vector<T*> found;
    for (const auto& component : _components)
        if (T* fitting = dynamic_cast<T*>(component.get())) found.push_back(fitting);
    return found;
}

template <class T> T* SceneObject::GetComponentInParent() const
{
    for (const SceneObject* object = this; object; object = object->_parent)
        if (T* found = object->GetComponent<T>()) return found;
    return nullptr;
}

template <class Visit> bool SceneObject::VisitSubtree(Search search, const Visit& visit) const
{
    if (search == Search::ActiveOnly && !_isActiveInHierarchy) return false;
    if (visit(*this)) return true;
    for (const auto& child : _children)
        if (child->VisitSubtree(search, visit)) return true;
    return false;
}

template <class T> T* SceneObject::GetComponentInChildren(Search search) const
{
    T* found = nullptr;
    VisitSubtree(search, [&](const SceneObject& object) { return (found = object.GetComponent<T>()) != nullptr; });
    return found;
}

template <class T> std::vector<T*> SceneObject::GetComponentsInChildren(Search search) const
{
    std::vector<T*> found;
    VisitSubtree(search, [&](const SceneObject& object) {
        for (const auto& component : object._components)
            if (T* fitting = dynamic_cast<T*>(component.get())) found.push_back(fitting);
        return false;
    });
    return found;
}

template <class T> T* FindIn(Object* target)
{
    if (T* found = dynamic_cast<T*>(target)) return found;
    const auto* object = dynamic_cast<SceneObject*>(target);
    return object ? object->GetComponent<T>() : nullptr;
}
