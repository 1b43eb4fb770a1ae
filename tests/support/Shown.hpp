#pragma once
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/input/Input.hpp"

class Button;

// The interface as a player sees it: what is hidden, faded out or scrolled away is not found. `of`: only what belongs
// to this object, such as a window, a site's board or a villager's bubble.

std::vector<Element*> ShownElements(const SceneObject& of = Engine::Get().Root());
/// All texts that can be read, from back to front.
std::vector<std::string> ShownTexts(const SceneObject& of = Engine::Get().Root());

/// The object with this name, or the nearest one around this text, that has a T: Shown<Button>("Craft").
template <class T> T* Shown(std::string_view nameOrText, const SceneObject& of = Engine::Get().Root())
{
    for (Element* element : ShownElements(of)) {
        const auto* text = dynamic_cast<const Text*>(element);
        if (element->Owner().name == nameOrText)
            if (T* found = element->GetComponent<T>()) return found;
        if (text && text->GetText() == nameOrText)
            if (T* found = element->Owner().GetComponentInParent<T>()) return found;
    }
    return nullptr;
}

/// The same for one that must be there: throws otherwise, and names it.
template <class T> T& RequireShown(std::string_view nameOrText, const SceneObject& of = Engine::Get().Root())
{
    return of.Checked(Shown<T>(nameOrText, of), nameOrText);
}

/// The same for a button that must be there: throws otherwise, and lists those that are.
Button& ShownButton(std::string_view nameOrText, const SceneObject& of = Engine::Get().Root());

/// Pixel in the middle of what the component's object shows.
Vector2 PixelOf(const Component& component);

// Both throw when no finger could reach the middle, since it is off the screen. `Tap` looks around first, and throws at
// what `FindFlaws` tells.
/// A finger touches the middle and is gone after two frames. An offer of the server, which may open at any moment
/// after a start, is closed first if it lies there.
/// `times`: by mistake, or in haste. The next taps come 0.2 s apart at the same place, whatever is there by then.
void Tap(const Component& component, int times = 1);
void Tap(std::string_view button, int times = 1); ///< named as in `ShownButton`
void TapAt(Vector2 pixel);                        ///< whatever is there, without a look around
/// The finger takes some frames for its way, in pixels, and rests before it is lifted.
void Drag(const Component& component, Vector2 way);
