#pragma once

#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/slider.h"
#include "rooms/model/rooms_config.h"
#include "ui/panels/base_panel.h"

namespace velmora
{
// One room's card in the overview of all areas.
class AreaView : public Component
{
public:
    enum State : int
    {
        Current,
        Completed,
        Locked
    };
    static void Describe(Fields<AreaView>& fields);

    Event<int> ViewButtonClicked; // to see the room's show again
    Event<> ShowProgressButtonClicked;

    void Init(const RoomConfig& room, int completedTasks, State state);

protected:
    void Awake() override;

private:
    Ref<Label> _areaNumberText;
    Ref<Label> _areaNameText;
    Ref<Image> _areaImage;
    Ref<Label> _progressText;
    Ref<Slider> _progress;
    Ref<Button> _viewButton;
    Ref<Button> _showProgressButton;
    std::vector<Ref<SceneObject>> _states; // what is shown in each state; none while the room is coming soon
    int _areaIndex = 0;
};

// All areas under each other, on the lobby's right screen.
class AreasView : public BasePanel
{
public:
    static void Describe(Fields<AreasView>& fields);

    ScrollView& Areas() const { return *_areas; }

private:
    Ref<ScrollView> _areas;
};
}
