#include "engine/canvas/ElementPart.hpp"
#include <stdexcept>

DESCRIBE(ElementPart) {}

Element& ElementPart::GetElement() const
{
    if (Element* element = GetComponent<Element>()) return *element;
    throw std::logic_error("It needs an element beside it");
}

void ElementPart::MarkChanged() const
{
    if (Element* element = GetComponent<Element>()) element->MarkChanged();
}
