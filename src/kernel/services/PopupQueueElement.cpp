/*
 * Keeps one engine-wide list of tags for whatever occupies the screen. The functions reach it
 * through LiveOpenPopupTags, which first drops tags that have ended, so questions and changes
 * start from current entries. Static Add and Remove take tags from outside, while the component
 * makes its own tag when enabled.
 */
#include "kernel/services/PopupQueueElement.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Tween.hpp"
#include <algorithm>

DESCRIBE(PopupQueueElement) {}

namespace {
struct OpenPopups {
    std::vector<Ref<const PopupQueueElementTag>> tags;
};
}

static std::vector<Ref<const PopupQueueElementTag>>& LiveOpenPopupTags()
{
    auto& tags = Engine::Get().Shared<OpenPopups>().tags;
    std::erase_if(tags, [](const auto& tag) { return !tag || tag->IsOver(); });
    return tags;
}

static void AppendOpenPopupTag(const PopupQueueElementTag& tag)
{
    auto& tags = LiveOpenPopupTags();
    if (std::find(tags.begin(), tags.end(), &tag) == tags.end()) tags.push_back(&tag);
}

const std::vector<Ref<const PopupQueueElementTag>>& PopupQueueElement::Elements() { return LiveOpenPopupTags(); }

bool PopupQueueElement::IsScreenFree()
{
    return std::ranges::all_of(Elements(), [](const auto& tag) { return tag->isReservation; });
}

bool PopupQueueElement::IsScreenUnclaimed() { return Elements().empty(); }

void PopupQueueElement::WhenFree(const Object& owner, const std::function<void()>& open)
{
    constexpr float pause = 0.5f; // seconds
    if (IsScreenFree()) return open();
    // A tag can end without Remove, and then no event is raised, so this looks again every half
    // second.
    Tween::Call(owner, pause, [&owner, open] { WhenFree(owner, open); }).Unscaled();
}

void PopupQueueElement::Add(const PopupQueueElementTag& tag)
{
    AppendOpenPopupTag(tag);
    OnChangeElementsCount();
}

void PopupQueueElement::Remove(const PopupQueueElementTag& tag)
{
    std::erase(LiveOpenPopupTags(), &tag);
    OnChangeElementsCount();
}

void PopupQueueElement::OnEnabled()
{
    _tag.emplace(Owner().name + "go enabled", &Owner());
    AppendOpenPopupTag(*_tag);
}

// Destroying the tag empties the list's Ref to it, and the next access drops the entry.
void PopupQueueElement::OnDisabled() { _tag.reset(); }
