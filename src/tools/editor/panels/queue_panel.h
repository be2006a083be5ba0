#pragma once

#include "grid/bubble_game_settings.h"
#include "tools/editor/model/bubble_editor_model.h"
#include "tools/editor/window/editor_panel.h"

namespace velmora
{
// Which colours come to the shooter: a row for each so many shots, with a weight for each colour.
class QueuePanel : public EditorPanel
{
public:
    QueuePanel(const BubbleEditorModel& model, SignalBus& signalBus, const IBubbleGameSettings& settings)
        : EditorPanel("QueuePanel", "Shot queue")
        , _model(model)
        , _signalBus(signalBus)
        , _settings(settings)
    {
    }

    // There is always one, to begin with.
    std::vector<BucketVo> Buckets() const;
    void ChangeShotsCount(std::size_t bucket, const std::string& text);
    void ChangeWeight(std::size_t bucket, std::size_t color, int weight);
    void Insert(std::size_t before);
    void Delete(std::size_t bucket);

    void Draw() override;

private:
    void Update(std::vector<BucketVo> buckets);
    void DrawBucket(std::size_t index, const BucketVo& bucket);
    void DrawWeights(std::size_t index, const BucketVo& bucket);

    const BubbleEditorModel& _model;
    SignalBus& _signalBus;
    const IBubbleGameSettings& _settings;
};
}
