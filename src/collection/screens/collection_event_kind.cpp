#include "collection/screens/collection_event_kind.h"

#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
struct ScreenOfKinds
{
    std::string_view id;
    std::string_view allBubbles;
    std::string_view red;
};
constexpr ScreenOfKinds ScreensOfKinds[]{
    {ScreenIds::CollectionEventStepsPopup, ScreenIds::CollectionEventStepsPopup,
     ScreenIds::CollectionEventStepsPopupVEZE},
    {ScreenIds::CollectionEventIntroPopup, ScreenIds::CollectionEventIntroPopup, "CollectionEventIntroPopupVEZE"},
    {ScreenIds::CollectionEventCongratsPopup, ScreenIds::CollectionEventCongratsPopup,
     "CollectionEventCongratsPopupVEZE"},
    {ScreenIds::CollectionEventRewardPopup, ScreenIds::CollectionEventRewardPopup, "CollectionEventRewardPopupVEZE"},
    {ScreenIds::CollectionEventEndPopup, ScreenIds::CollectionEventEndPopup, "CollectionEventEndPopupVEZE"},
    {ScreenIds::CollectionEventProgressPanel, ScreenIds::CollectionEventProgressPanel,
     "CollectionEventProgressPanelVEZE"},
    {ScreenIds::CollectionEventPopupProgressPanel, ScreenIds::CollectionEventPopupProgressPanel,
     "CollectionEventPopupProgressPanelVEZE"},
    {ScreenIds::CollectionEventPopupFullProgressPanel, ScreenIds::CollectionEventPopupProgressPanel,
     "CollectionEventPopupFullProgressPanelVEZE"},
    {ScreenIds::WillLoseCollectedBubblesTooltipHorizontal, ScreenIds::WillLoseCollectedBubblesTooltipHorizontal,
     ScreenIds::WillLoseCollectedRosesTooltipHorizontal},
    {ScreenIds::WillLoseCollectedBubblesTooltipVertical, ScreenIds::WillLoseCollectedBubblesTooltipVertical,
     ScreenIds::WillLoseCollectedRosesTooltipVertical},
};
}

std::string CollectionEventKind::GetScreenId(const std::string& originId) const
{
    for (auto& screen : ScreensOfKinds)
        if (screen.id == originId)
            return std::string(Pick(screen.allBubbles, screen.red));
    return originId;
}
}
