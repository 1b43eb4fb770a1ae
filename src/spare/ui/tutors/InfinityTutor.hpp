#pragma once
#include "spare/ui/tutors/LoopingTutor.hpp"

/// A hand that draws a figure of eight.
class InfinityTutor final : public LoopingTutor {
public:
    DESCRIBED(InfinityTutor);
    void InfinityCursor();

protected:
    void OnDisabled() override;

private:
    Ref<Element> infinityCursor;
};
