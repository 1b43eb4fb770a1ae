#pragma once
#include "engine/object/Event.hpp"

/// What a quest action takes from the player while it shows him something with the camera: the stick, and
/// parts of the interface. `End` gives back what `Begin` has taken.
struct CameraCutaway {
    bool hidesQuestPanel = false;
    bool hidesHud = false;
    bool showsFrames = false;
    bool takesInput = true;
    bool enablesInput = true; ///< at its end; otherwise whatever follows it does

    static inline Event<bool> OnHudHidden; ///< with false when it comes back

    void Begin() const;
    void End() const;
    /// Only this part of it, for the wait before it.
    void HideQuestPanel(bool isHidden) const;

private:
    void HideHud(bool isHidden) const;
    void ShowFrames(bool isShown) const;
};
