#pragma once
#include "engine/object/Component.hpp"

class Text;

/// The last events that `UIDebugEventLogs` was told to keep, including those of earlier runs. They are not part of the
/// save.
class AnalyticsLogsData final : public Component {
public:
    DESCRIBED(AnalyticsLogsData);
    static constexpr int order = -10;
    /// Keeps a line. This also works before a component of this class has woken.
    static void TrackLog(const std::string& log);

    void SetActive(); ///< shows or hides its panel
    void CopyLogsData();
    void Clear();

protected:
    void OnWake() override;

private:
    static void SetLogsData(const std::string& text);

    Ref<SceneObject> _logsPanel;
    Ref<Text> _logs;
};
