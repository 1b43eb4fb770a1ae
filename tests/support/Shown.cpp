#include "support/Shown.hpp"
#include "backend/offers/UIOffer.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/time/Jobs.hpp"
#include "support/Flaws.hpp"
#include <stdexcept>

static void RunFrames(int count)
{
    while (count--) {
        Jobs::WaitForAll();
        Engine::Get().RunFrame(0.02);
    }
}

std::vector<Element*> ShownElements(const SceneObject& of)
{
    std::vector<Element*> shown = Canvas::GetVisibleElements();
    std::erase_if(shown, [&of](const Element* element) { return !element->Owner().IsChildOf(of); });
    return shown;
}

std::vector<std::string> ShownTexts(const SceneObject& of)
{
    std::vector<std::string> texts;
    for (Element* element : ShownElements(of))
        if (const auto* text = dynamic_cast<const Text*>(element); text && !text->GetText().empty())
            texts.push_back(text->GetText());
    return texts;
}

Button& ShownButton(std::string_view nameOrText, const SceneObject& of)
{
    if (Button* const button = Shown<Button>(nameOrText, of)) return *button;
    std::string others;
    for (const Element* element : ShownElements(of))
        if (element->GetComponent<Button>()) others += (others.empty() ? "" : ", ") + element->Owner().name;
    throw std::runtime_error("No button " + std::string(nameOrText) + " is shown; there are " +
                             (others.empty() ? "none" : others));
}

Vector2 PixelOf(const Component& component)
{
    const Element& element = component.Require<Element>();
    return element.ToScreen(element.GetRect().Center());
}

/// Where a finger would touch it.
static Vector2 Reach(const Component& component)
{
    const Vector2 pixel = PixelOf(component);
    if (!Rect{{}, Screen::Size()}.Contains(pixel))
        throw std::runtime_error("No finger reaches " + component.Owner().name + ", which is off the screen");
    return pixel;
}

/// The offer that lies over this component; none when it is part of it.
static const UIOffer* FindOfferOver(const Component& component)
{
    const std::vector<Element*> met = Canvas::ElementsAt(PixelOf(component));
    const auto* const offer = met.empty() ? nullptr : met.front()->Owner().GetComponentInParent<UIOffer>();
    return component.Owner().GetComponentInParent<UIOffer>() == offer ? nullptr : offer;
}

void Tap(const Component& component, int times)
{
    if (const std::string flaws = FindFlaws(); !flaws.empty()) throw std::runtime_error(flaws);
    const Ref<const Component> aim = &component;
    if (const UIOffer* const offer = FindOfferOver(component)) {
        Tap(offer->Owner().RequireChild("Pivot/Card/Close").Require<Button>());
        constexpr int untilItIsGone = 60;
        RunFrames(untilItIsGone);
        if (!aim) return;
    }
    const Vector2 finger = Reach(component);
    TapAt(finger);
    while (--times > 0) {
        constexpr int untilNextTap = 8;
        RunFrames(untilNextTap);
        TapAt(finger);
    }
}

void Tap(std::string_view button, int times) { Tap(ShownButton(button), times); }

void TapAt(Vector2 pixel)
{
    Input& input = Engine::Get().Shared<Input>();
    input.Press(0, pixel);
    input.Release(0, pixel);
    RunFrames(2);
}

void Drag(const Component& component, Vector2 way)
{
    constexpr int steps = 10;
    Input& input = Engine::Get().Shared<Input>();
    const Vector2 start = Reach(component);
    input.Press(0, start);
    for (int i = 1; i <= steps; ++i) {
        RunFrames(1);
        input.Move(0, start + way * (float(i) / steps));
    }
    RunFrames(steps);
    input.Release(0, start + way);
    RunFrames(1);
}
