#pragma once
#include "engine/object/Describe.hpp"

class Element;
class Image;

/// How the quest panel celebrates a step that is done: a tick appears and the card bounces.
class CompleteQuestAnimation {
public:
    DESCRIBED(CompleteQuestAnimation);
    void Play() const;
    /// Hides the tick and ends the bounce.
    void Stop() const;

private:
    Ref<Element> _parent; ///< the card, which bounces
    Ref<Image> _completeImage;
};
