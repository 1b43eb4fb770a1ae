#pragma once
#include "engine/object/Component.hpp"

/// Something that holds the screen busy: each one counts, whatever its text. It ends with its owner, and when the
/// object that it was made for has ended.
class PopupQueueElementTag final : public Object {
public:
    explicit PopupQueueElementTag(std::string tag, const SceneObject* context = nullptr)
        : tag(std::move(tag)), context(context), _hasContext(context)
    {}
    std::string DebugName() const override { return tag; }
    bool IsOver() const { return _hasContext && !context; }

    const std::string tag;
    const Ref<const SceneObject> context; ///< may be missing
    bool isReservation = false; ///< nothing is on the screen yet, perhaps for minutes: see `IsScreenUnclaimed`

private:
    const bool _hasContext;
};

/// What holds the screen busy in the whole game: what must not interrupt waits until the list is empty. As a component
/// it is in the list as long as its object is switched on.
class PopupQueueElement final : public Component {
public:
    DESCRIBED(PopupQueueElement);
    static void Add(const PopupQueueElementTag& tag);
    static void Remove(const PopupQueueElementTag& tag);
    static const std::vector<Ref<const PopupQueueElementTag>>& Elements();
    /// Whether a window may open by itself now.
    static bool IsScreenFree();
    /// Nor has anybody reserved it: for windows that let others go first.
    static bool IsScreenUnclaimed();
    /// Calls it as soon as the screen is free: now, or when a later look finds it so. `owner`: what the wait ends with.
    static void WhenFree(const Object& owner, const std::function<void()>& open);
    static inline Event<> OnChangeElementsCount; ///< after each `Add` and `Remove`

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::optional<PopupQueueElementTag> _tag;
};
