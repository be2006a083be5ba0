#pragma once

#include "collection/model/collection_event_model.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"

namespace velmora
{
// Veze in a popup, in one of several poses: the more roses there are, the braver.
class VezePose : public Component
{
public:
    static void Describe(Fields<VezePose>& fields);
    void Construct(const CollectionEventModel* event) { _event = event; }

protected:
    void Awake() override;

private:
    const std::vector<Template<>>& PosesFor(float progress) const;

    std::vector<Template<>> _lowPoses;
    std::vector<Template<>> _middlePoses;
    std::vector<Template<>> _highPoses;
    const CollectionEventModel* _event = nullptr;
};
}
