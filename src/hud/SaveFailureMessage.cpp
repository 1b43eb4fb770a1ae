#include "hud/coming_soon/ComingSoonWindow.hpp"
#include "save/document/SaveStore.hpp"

/// Tells the player that his game is not being saved, before he plays on for an hour and loses it.
class SaveFailureMessage final : public Component {
public:
    DESCRIBED(SaveFailureMessage);

protected:
    void OnFrame() override
    {
        if (PopupQueueElement::IsScreenFree() && SaveStore::Get().TakeFailure())
            ComingSoonWindow::LoadAndShow(_message->Data());
    }

private:
    Ref<ComingSoonConfig> _message;
};
DESCRIBE(SaveFailureMessage) { FIELDS(_message); }
