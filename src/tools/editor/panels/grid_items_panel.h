#pragma once

#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/item_pictures.h"

namespace velmora
{
// The palette: a picture of everything that can be put into a cell.
class GridItemsPanel
{
public:
    GridItemsPanel(const BubbleEditorModel& model, SignalBus& signalBus, const IBubbleGameSettings& settings,
                   ItemPictures& pictures)
        : _model(model)
        , _signalBus(signalBus)
        , _settings(settings)
        , _pictures(pictures)
    {
    }

    std::vector<GridItemType> Items() const;
    // A second click on the same one lets go of it.
    void ClickItem(std::optional<GridItemType> type);
    void Draw();

private:
    void DrawItem(GridItemType type, float size);

    const BubbleEditorModel& _model;
    SignalBus& _signalBus;
    const IBubbleGameSettings& _settings;
    ItemPictures& _pictures;
};
}
