#pragma once

#include "engine/container/lifecycle.h"
#include "ui/panels/base_panel_presenter.h"
#include "ui/windows/screen_ids.h"

#include <map>
#include <vector>

namespace velmora
{
// The order of icons within a column.
enum class FeatureTopPanel : std::int32_t
{
    PiggyBank = 0,
    RaceEvent = 1,
    PersonalOffer = 2,
    AlbumCollections = 3,
    RemoveAds = 4,
    HourlyBonus = 5
};

enum class Side : std::int32_t
{
    Left = 0,
    Right = 1
};

struct TopIconAddRequest
{
    Ref<SceneObject> Icon;
    FeatureTopPanel Slot{};
    velmora::Side Side{};
    bool IsActive = true;
};

struct TopIconRemoveRequest
{
    FeatureTopPanel Slot{};
    velmora::Side Side{};
};

class TopIconColumnLeftPresenter : public BasePanelPresenter<>
{
public:
    explicit TopIconColumnLeftPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, ScreenIds::TopIconColumnLeft)
    {
    }
};

class TopIconColumnRightPresenter : public BasePanelPresenter<>
{
public:
    explicit TopIconColumnRightPresenter(UIFrame& frame)
        : BasePanelPresenter(frame, ScreenIds::TopIconColumnRight)
    {
    }
};

// The two columns of icons beside the room, through which players enter events and offers. A feature hands its icon
// over; where it stands doesn't depend on who was ready first.
class LobbyTopIconsController : public IInitializable
{
public:
    LobbyTopIconsController(CancellationToken lifetimeToken, TopIconColumnLeftPresenter& left,
                            TopIconColumnRightPresenter& right)
        : _lifetimeToken(std::move(lifetimeToken))
        , _left(left)
        , _right(right)
    {
    }

    void Initialize() override { Forget(OpenColumnsAsync()); }
    void Add(TopIconAddRequest request);
    // The icon itself stays its owner's.
    void Remove(TopIconRemoveRequest request);
    // The latest one that was added there; null when there is none.
    SceneObject* Find(FeatureTopPanel slot) const;
    // Makes room above them, once.
    Task<> MoveColumnsYAsync(float deltaY);
    // What took that room has gone.
    void MoveColumnsBack();

private:
    Task<> OpenColumnsAsync();
    bool AreColumnsInstantiated() const;
    void AddNow(const TopIconAddRequest& request);
    void Sort();
    void Slide(float deltaY);

    CancellationToken _lifetimeToken;
    TopIconColumnLeftPresenter& _left;
    TopIconColumnRightPresenter& _right;
    std::vector<TopIconAddRequest> _requests; // from before the columns were there
    std::map<FeatureTopPanel, std::vector<Ref<SceneObject>>> _slots;
    float _roomAbove = 0; // how far they have moved, or are to as soon as they are there
};
}
