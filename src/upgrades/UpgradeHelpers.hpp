#pragma once
#include "config/localization/LocalizationConfig.hpp"
#include "engine/object/SceneObject.hpp"
#include <algorithm>

/// The list's entry for a level. Levels below the list get its first entry, levels beyond it the last. The list must
/// not be empty.
template <class List> auto& AtLevel(List& list, int level)
{
    return list.at(std::size_t(std::max(std::min(level, int(list.size()) - 1), 0)));
}

/// The translation of a text, or the English text when there is no key.
inline std::string Localized(const std::string& key, const std::string& english)
{
    return key.empty() ? english : LocalizationConfig::GetLocalizationFromKey(key, english);
}

/// Switches the object of a part on or off, if there is such a part: templates may leave parts out.
template <class T> void SetActiveIfAny(const Ref<T>& part, bool isActive)
{
    if (!part) return;
    if constexpr (std::is_same_v<T, SceneObject>)
        part->SetActive(isActive);
    else
        part->Owner().SetActive(isActive);
}

/// Copies the object of `pattern` below `parent`. Returns the component of the copy.
template <class T> T& CopyBelow(const T& pattern, SceneObject* parent)
{
    return *pattern.Owner().Copy(parent).template GetComponent<T>();
}
