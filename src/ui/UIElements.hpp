/*
 * Holds a list of elements in the order in which they were added and searches it from the front,
 * so Find returns the oldest match.
 */
#pragma once
#include "ui/UIElement.hpp"

/// Parts of the interface, found by their class and the name of their object. An empty name fits all.
class UIElements {
public:
    UIElements() = default;
    explicit UIElements(std::vector<Ref<UIElement>> all) : _all(std::move(all)) {}

    template <class T> T* Find(std::string_view name = {}) const
    {
        for (const Ref<UIElement>& element : _all)
            if (T* fitting = Fit<T>(element, name)) return fitting;
        return nullptr;
    }
    template <class T> std::vector<T*> FindAll(std::string_view name = {}) const
    {
        std::vector<T*> found;
        for (const Ref<UIElement>& element : _all)
            if (T* fitting = Fit<T>(element, name)) found.push_back(fitting);
        return found;
    }
    void Add(UIElement& element) { _all.push_back(&element); }
    void Remove(const UIElement& element)
    {
        // Add does not look for duplicates, so this takes out every entry of the element; if there
        // is none, nothing happens.
        std::erase_if(_all, [&element](const Ref<UIElement>& held) { return held == &element; });
    }

private:
    template <class T> static T* Fit(const Ref<UIElement>& element, std::string_view name)
    {
        // Classes derived from T fit too, and an empty reference gives null and is passed over.
        // The name must match exactly: "Shop" does not find "Shop(Clone)".
        T* const fitting = dynamic_cast<T*>(element.Get());
        return fitting && (name.empty() || fitting->Owner().name == name) ? fitting : nullptr;
    }

    std::vector<Ref<UIElement>> _all;
};
