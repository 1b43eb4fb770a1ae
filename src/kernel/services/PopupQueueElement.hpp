#pragma once
#include "engine/object/Component.hpp"

/// Something that keeps the screen busy, such as an open window. It does so from `PopupQueueElement::Add` to `Remove`,
/// or until this tag or the object `context` has ended.
class PopupQueueElementTag final : public Object {
public:
    explicit PopupQueueElementTag(std::string tag, const SceneObject* context = nullptr)
        : tag(std::move(tag)), context(context), _hasContext(context)
    {}
    std::string DebugName() const override { return tag; }
    bool IsOver() const { return _hasContext && !context; }

    const std::string tag;
    const Ref<const SceneObject> context; ///< may be missing
    bool isReservation = false;           ///< only reserves the screen and shows nothing yet: see `IsScreenUnclaimed`

private:
    const bool _hasContext;
};

/// The list of everything that keeps the screen busy. Windows that must not interrupt wait until the list is empty. An
/// object with this component is in the list while it is switched on.
class PopupQueueElement final : public Component {
public:
    DESCRIBED(PopupQueueElement);
    static void Add(const PopupQueueElementTag& tag);
    static void Remove(const PopupQueueElementTag& tag);
    static const std::vector<Ref<const PopupQueueElementTag>>& Elements();
    /// Whether a window may open by itself now.
    static bool IsScreenFree();
    /// Like `IsScreenFree`, but also false while the screen is reserved for a window that will open later. For windows
    /// that let others go first.
    static bool IsScreenUnclaimed();
    /// Calls `open` as soon as the screen is free, perhaps at once. Never calls it once `owner` has ended.
    static void WhenFree(const Object& owner, const std::function<void()>& open);
    static inline Event<> OnChangeElementsCount; ///< raised after each `Add` and `Remove`

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::optional<PopupQueueElementTag> _tag;
};
