#include "rooms/areas/areas_view.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<AreaView> AreaViewRegistered;
const RegisterComponent<AreasView> AreasViewRegistered;
}

void AreaView::Describe(Fields<AreaView>& fields)
{
    fields("areaNumberText", &AreaView::_areaNumberText)("areaNameText", &AreaView::_areaNameText);
    fields("areaImage", &AreaView::_areaImage);
    fields("progressText", &AreaView::_progressText)("progress", &AreaView::_progress);
    fields("viewButton", &AreaView::_viewButton)("showProgressButton", &AreaView::_showProgressButton);
    fields("states", &AreaView::_states);
}

void AreaView::Awake()
{
    if (_viewButton)
        _viewButton->Clicked.Add(this, [this] { ViewButtonClicked(_areaIndex); });
    if (_showProgressButton)
        _showProgressButton->Clicked.Add(this, [this] { ShowProgressButtonClicked(); });
}

void AreaView::Init(const RoomConfig& room, int completedTasks, State state)
{
    int allTasks = static_cast<int>(room.Tasks.size());
    _areaIndex = room.RoomIndex;
    for (int i = 0; i < std::ssize(_states); i++)
        _states[i]->SetActive(room.IsProductionReady && i == state);
    _areaNumberText->SetText(fmt::format("Area {}", room.RoomIndex + 1));
    _areaNameText->SetText(room.RoomName);
    if (room.RoomIcon)
        _areaImage->SetSprite(room.RoomIcon);
    if (_progressText)
        _progressText->SetText(fmt::format("{} / {}", completedTasks, allTasks));
    if (_progress && allTasks > 0)
        _progress->SetValue(static_cast<float>(completedTasks) / static_cast<float>(allTasks));
}

void AreasView::Describe(Fields<AreasView>& fields)
{
    fields.Of<BasePanel>();
    fields("areas", &AreasView::_areas);
}
}
