#pragma once

#include "engine/scene/component.h"
#include "game.h"

#include <cstdint>
#include <string>

namespace velmora
{
enum class ViewOpeningStatus : std::int32_t
{
    None = 0,
    Closed = 1,
    Opening = 2, // its template is being loaded
    Open = 3
};

inline bool IsOpenOrOpening(ViewOpeningStatus status)
{
    return status == ViewOpeningStatus::Opening || status == ViewOpeningStatus::Open;
}

// Any panel's presenter, for those who don't care which panel it is. Inherit it virtually, so that a presenter can be
// several kinds of panel presenter at once.
class IUIFramePanelPresenter
{
public:
    virtual ~IUIFramePanelPresenter() = default;

    virtual std::string PanelId() const = 0;
    virtual velmora::ViewOpeningStatus ViewOpeningStatus() const = 0;
    // Nothing while the panel isn't open.
    Ref<Component> View() const { return AnyView(); }
    virtual void ClosePanel() = 0;

protected:
    virtual Component* AnyView() const = 0;
};
}
