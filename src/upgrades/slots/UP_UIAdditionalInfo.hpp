#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/slots/IUP_AdditionalInfo.hpp"

class Element;
class Image;
class Text;

/// The row of a panel that shows a value now and after the next level.
class UP_UIAdditionalInfo final : public Component {
public:
    DESCRIBED(UP_UIAdditionalInfo);
    void Fill(const IUP_AdditionalInfo::AdditionalInfo& info);
    const IUP_AdditionalInfo::AdditionalInfo& Info() const { return _info; }

private:
    Ref<Image> _icon, _arrow;
    Ref<Text> _label, _currentValue, _nextValue;
    Ref<Element> _group; ///< arranges the parts of the row; may be missing
    IUP_AdditionalInfo::AdditionalInfo _info;
};
