/*
 * Writes the id of the build into a text once, on the first frame, and does not refresh it
 * afterwards.
 */
#include "config/BuildInfo.hpp"
#include "engine/canvas/Text.hpp"

/// Tells a tester which build he has.
class BuildIdView final : public Component {
public:
    DESCRIBED(BuildIdView);

protected:
    void OnFirstFrame() override { _text->SetText("Build ID: " + _buildInfo->BuildId); }

private:
    Ref<Text> _text;
    Ref<BuildInfo> _buildInfo;
};

DESCRIBE(BuildIdView) { FIELDS(_text, _buildInfo); }
