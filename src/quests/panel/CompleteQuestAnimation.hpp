#pragma once
#include "engine/object/Describe.hpp"

class Element;
class Image;

/// How the quest panel celebrates a step that is done: a tick appears and the card bounces.
class CompleteQuestAnimation {
public:
    DESCRIBED(CompleteQuestAnimation);
    void Play() const;
    /// Takes the tick away and puts the card at rest.
    void Stop() const;

private:
    Ref<Element> _parent; ///< the card, which bounces
    Ref<Image> _completeImage;
};
