#include "tools/editor/panels/shots_panel.h"

#include "engine/text/numbers.h"

namespace velmora
{
// A number that is being written anew has no digits for a moment: the last one stays.
void ShotsPanel::ChangeShotsCount(const std::string& text)
{
    _model.ShotsCount = ParseNumber<int>(text).value_or(_model.ShotsCount);
}

void ShotsPanel::Draw()
{
    auto text = std::to_string(_model.ShotsCount);
    if (PanelWidgets::NumberField("shots", text))
        ChangeShotsCount(text);
}
}
