/*
 * Puts the count of misses left on show in the level's top panel. The presenter takes the number
 * from the model and the view turns it into toggles that are on or off. CreateToggles has to come
 * before ShowLeft, which works on the toggles already made.
 */
#pragma once

#include "engine/scene/template.h"
#include "engine/widgets/toggle.h"
#include "round/generate_rows/generate_rows_model.h"
#include "round/top_panel/level_top_panel_view.h"
#include "ui/panels/base_panel_presenter.h"

namespace velmora
{
// A peg for every shot that may still miss. When all are gone the ceiling comes down.
class RemainedMissedMatchesPanelView : public BasePanel
{
public:
    static void Describe(Fields<RemainedMissedMatchesPanelView>& fields);
    void CreateToggles(int count);
    void ShowLeft(int count);

private:
    Ref<SceneObject> _togglesRoot;
    Template<Toggle> _toggleTemplate;
    // In the order they were made; index 0 is the last to go off.
    std::vector<Ref<Toggle>> _toggles;
};

class RemainedMissedMatchesPanelPresenter : public BasePanelPresenter<RemainedMissedMatchesPanelView>
{
public:
    RemainedMissedMatchesPanelPresenter(UIFrame& frame, GenerateRowsModel& model, LevelTopPanelView& topPanel)
        : BasePanelPresenter(frame, "RemainedMissedMatchesPanelView")
        , _model(model)
        , _topPanel(topPanel)
    {
    }

protected:
    void OnOpened() override;
    void SubscribeToView() override;
    void UnsubscribeFromView() override;

private:
    void ShowLeft();

    GenerateRowsModel& _model;
    LevelTopPanelView& _topPanel;
};
}
