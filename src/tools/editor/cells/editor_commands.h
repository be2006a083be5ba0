/*
 * Carries out small editor actions on the shared models, or writes a message to the log. The
 * commands hold references and own nothing, so the models must outlive them. None of them fires a
 * signal itself.
 */
#pragma once

#include "engine/base/log.h"
#include "tools/editor/model/bubble_editor_layer_model.h"

namespace velmora
{
// What the next clicks put into cells; nothing erases.
class EditorPanelBubbleClickedCommand
{
public:
    explicit EditorPanelBubbleClickedCommand(BubbleEditorModel& model)
        : _model(model)
    {
    }
    void Execute(std::optional<GridItemType> type) { _model.ChooseItem(type); }

private:
    BubbleEditorModel& _model;
};

class UpdateQueuesCommand
{
public:
    explicit UpdateQueuesCommand(BubbleEditorModel& model)
        : _model(model)
    {
    }
    // The new list replaces the old one whole, so the caller must also pass the buckets it wants
    // to keep.
    void Execute(std::vector<BucketVo> buckets) { _model.Buckets = std::move(buckets); }

private:
    BubbleEditorModel& _model;
};

class ChangeLayerStateCommand
{
public:
    explicit ChangeLayerStateCommand(BubbleEditorLayerModel& layers)
        : _layers(layers)
    {
    }
    void Execute(int layer, bool isShown) { _layers.SetShown(layer, isShown); }

private:
    BubbleEditorLayerModel& _layers;
};

// The grid alone: goals, settings and file stay.
class ClearEditorLevelCommand
{
public:
    ClearEditorLevelCommand(BubbleEditorModel& model, BubbleEditorLayerModel& layers)
        : _model(model)
        , _layers(layers)
    {
    }
    void Execute()
    {
        _layers.ShowAll();
        _model.ClearBubbles();
    }

private:
    BubbleEditorModel& _model;
    BubbleEditorLayerModel& _layers;
};

class ModelValidatorFailedCommand
{
public:
    // The message goes in as an argument, so braces in it aren't read as format fields.
    void Execute(const std::string& message) { LogError("{}", message); }
};
}
