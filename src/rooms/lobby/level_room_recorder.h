#pragma once

#include "engine/container/lifecycle.h"
#include "rooms/model/room_model.h"
#include "round/scene/level_scene_loader.h"

namespace velmora
{
// A level's record tells which room was active when the player went there.
class LevelRoomRecorder : public IInitializable
{
public:
    LevelRoomRecorder(ILevelSceneLoader& loader, LevelsModel& record, const RoomModel& rooms)
        : _loader(loader)
        , _record(record)
        , _rooms(rooms)
    {
    }
    void Initialize() override { _loader.StartLoading.Add(this, &LevelRoomRecorder::OnStartLoading); }

private:
    void OnStartLoading(const BubbleLevelVo&) { _record.RoomIndex = _rooms.ActiveRoomIndex(); }

    ILevelSceneLoader& _loader;
    LevelsModel& _record;
    const RoomModel& _rooms;
};
}
