/*
 * Finds a template, takes a free copy of it from the pool or makes a new one, and runs it. A
 * running popup stands in `activePopups`; when it has disappeared, its `onClose` event brings it
 * to `catchedPopups`, where it waits for its next use.
 */
#include "ui/popups/PopupsController.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

DESCRIBE(PopupsController) { FIELDS(availablePopups); }

const Popup* PopupsController::FindTemplate(const std::type_info& type, std::string_view name) const
{
    // The type must match exactly, because `RunPopup` casts the copy to `T` with `static_cast`.
    for (const Ref<Popup>& pattern : availablePopups)
        if (typeid(*pattern) == type && (name.empty() || pattern->Owner().name == name)) return pattern.Get();
    Log::Warning("no avaialable popup of this type", this);
    return nullptr;
}

std::vector<Popup*> PopupsController::FindRunning(const std::type_info& type) const
{
    // A separate list is needed: `CloseAllPopups` walks through it while `ClosePopup` removes
    // entries from `activePopups`.
    std::vector<Popup*> running;
    for (const Ref<Popup>& popup : activePopups)
        if (popup && typeid(*popup) == type) running.push_back(popup.Get());
    return running;
}

void PopupsController::Run(Popup& popup, float duration, Vector2 scale)
{
    std::erase(catchedPopups, &popup);
    // Erasing before adding avoids duplicates and moves a popup that is shown again to the end, so
    // the front stays the one started longest ago.
    std::erase(activePopups, &popup);
    activePopups.push_back(&popup);
    popup.Owner().SetActive(true);
    popup.RunPopup(duration, scale);
    // Removed first, so that a popup shown again before it closed has the handler once and enters
    // the pool once.
    popup.onClose.Remove(this, &PopupsController::CatchPopup);
    popup.onClose.Add(this, &PopupsController::CatchPopup);
}

void PopupsController::ClosePopup(Popup& popup, bool instantly)
{
    // A popup leaves the list when its fade begins, so it no longer counts as running and a second
    // call does nothing.
    if (std::erase(activePopups, &popup)) popup.ClosePopup(instantly);
}

// ---- Pool

/// Copies are recognised by their name: "<template>(Clone)".
static bool IsCopyOf(const Popup& popup, const Popup& pattern)
{
    std::string name = popup.Owner().name;
    constexpr std::string_view ending = "(Clone)";
    // Removes every ending, so "Label(Clone)(Clone)" also becomes "Label". A template whose own
    // name contains "(Clone)" would match no copy.
    for (std::size_t place; (place = name.find(ending)) != std::string::npos;) name.erase(place, ending.size());
    return name == pattern.Owner().name && typeid(popup) == typeid(pattern);
}

// The popup returned stays in the pool until `Run` takes it out, so a second call before that can
// return the same one.
Popup& PopupsController::GetPopup(const Popup& pattern)
{
    std::erase(catchedPopups, nullptr); // they ended with their parent
    const auto free = std::find_if(catchedPopups.begin(), catchedPopups.end(),
                                   [&pattern](const Ref<Popup>& popup) { return IsCopyOf(*popup, pattern); });
    if (free == catchedPopups.end()) return pattern.CreatePopup(Owner());
    Popup& popup = **free;
    // The last user may have moved the popup or changed its icon, so both are taken from the
    // template again.
    popup.Require<Element>().SetAnchoredPosition(pattern.Require<Element>().GetAnchoredPosition());
    const auto* const fresh = dynamic_cast<const IImagePopup*>(&pattern);
    if (fresh && fresh->GetImage())
        dynamic_cast<IImagePopup&>(popup).GetImage()->SetSprite(fresh->GetImage()->GetSprite());
    return popup;
}

void PopupsController::CatchPopup(Popup* popup)
{
    std::erase(activePopups, popup);
    // Also drops the handlers that callers added, so they are not called for the popup's next use.
    popup->ClearOnCloseEvent();
    catchedPopups.push_back(popup);
    // A popup in the world may hang below another object and would end with it.
    if (popup->Owner().GetParent() != &Owner()) popup->Owner().SetParent(&Owner());
}
