#include "tests/ui/stage.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
using testing::HasSubstr;

class Parent : public BaseWindowPresenter<>
{
public:
    explicit Parent(UIFrame& frame)
        : BaseWindowPresenter(frame, "ComingSoonLevelsPopup")
    {
    }
};

class BadgePresenter : public BasePanelPresenter<>
{
public:
    BadgePresenter(UIFrame& frame, std::string id)
        : BasePanelPresenter(frame, std::move(id))
    {
    }

protected:
    // The window's objects are still there for whoever hears that it has closed.
    void UnsubscribeFromView() override
    {
        EXPECT_EQ(View()->Object().Name(), PanelId() + "(Clone)");
        BasePanelPresenter::UnsubscribeFromView();
    }
};

class Panels : public Stage
{
protected:
    Panels()
    {
        Note(badge->PanelInstantiating, "loading");
        Note(badge->PanelInstantiated, "loaded");
        Note(badge->PanelInstantiateFailed, "not loaded");
        Note(badge->PanelOpening, "opening");
        Note(badge->PanelOpened, "opened");
        Note(badge->PanelClosing, "closing");
        Note(badge->PanelClosed, "closed");
    }
    void OpenParent()
    {
        Forget(parent->InstantiateAndOpenWindowAsync());
        FrameLoop::Play(1);
    }

    std::shared_ptr<Parent> parent = Make<Parent>(*frame);
    std::shared_ptr<BadgePresenter> badge = Make<BadgePresenter>(*frame, "Badge1");
};

TEST_F(Panels, StandAloneInTheirLayer)
{
    auto properties = std::make_shared<PanelProperties>();
    auto opening = badge->TryInstantiateAndOpenPanelAsync(properties);
    EXPECT_EQ(badge->ViewOpeningStatus(), ViewOpeningStatus::Opening);
    EXPECT_FALSE(badge->TryInstantiateAndOpenPanelAsync().Result() || badge->TryChangePanelId("Badge2"));
    EXPECT_THAT(Problems(), HasSubstr("BasePanel is opening\n"));
    FrameLoop::Step();
    EXPECT_TRUE(opening.Result());
    EXPECT_EQ(badge->ViewOpeningStatus(), ViewOpeningStatus::Open);
    EXPECT_EQ(properties->priority, PanelPriority::High) << "as its template says";
    EXPECT_EQ(badge->View()->Object().Parent()->Name(), "HighPanels");
    EXPECT_EQ(Written(), "loading, loaded, opening, opened");

    badge->ClosePanel();
    EXPECT_EQ(Written(), "closing, closed");
    EXPECT_EQ(badge->ViewOpeningStatus(), ViewOpeningStatus::Closed);
    FrameLoop::Step();
    EXPECT_FALSE(frame->Object().GetInChildren<BasePanel>(true));
    EXPECT_TRUE(badge->TryChangePanelId("Badge2"));
    EXPECT_EQ(Problems(), "");
}

TEST_F(Panels, ComeAndGoWithTheirWindow)
{
    OpenParent();
    ASSERT_TRUE(parent->IsWindowOpen());
    auto opening = badge->TryInstantiateAndOpenPanelAsync(nullptr, parent.get());
    FrameLoop::Step();
    ASSERT_TRUE(opening.Result());
    EXPECT_EQ(badge->View()->Object().Parent(), &parent->ViewSceneObject());
    Written();
    parent->CloseWindow(true);
    FrameLoop::Play(1);
    EXPECT_EQ(Written(), "closing, closed");

    opening = badge->TryInstantiateAndOpenPanelAsync(nullptr, parent.get());
    FrameLoop::Step();
    EXPECT_FALSE(opening.Result()) << "its window isn't open any more";
    EXPECT_EQ(Written(), "loading, loaded, opening, opened, closed");
    EXPECT_EQ(badge->ViewOpeningStatus(), ViewOpeningStatus::Closed);
    EXPECT_EQ(Problems(), "");
}

TEST_F(Panels, LieRightOnAWindowThatIsStillGrowing)
{
    parent->WindowOpening.Add(this, [this] { Forget(badge->InstantiateAndOpenPanelAsync(nullptr, parent.get())); });
    OpenParent();
    EXPECT_EQ(badge->View()->Object().LocalScale(), Vec2(1, 1));
    EXPECT_EQ(badge->View()->Object().WorldScale(), frame->Object().WorldScale());
    parent->WindowOpening.Remove(this);
}

TEST_F(Panels, OfTheSceneOutliveTheWindowTheyWereAttachedTo)
{
    Ref<BasePanel> panel = Instantiate("Badge1").Require<BasePanel>();
    frame->RegisterScreen("Badge1", *panel);
    for (int round = 0; round < 2; round++)
    {
        OpenParent();
        EXPECT_TRUE(badge->TryOpenPanel(nullptr, parent.get()));
        EXPECT_TRUE(panel->Object().IsActive());
        // The frame closes it by itself: nobody asks the panel to close first.
        frame->CloseWindow("ComingSoonLevelsPopup", false);
        FrameLoop::Play(0.1);
        ASSERT_TRUE(panel);
        EXPECT_FALSE(panel->Object().IsActive());
        EXPECT_EQ(panel->Object().Parent()->Name(), "HighPanels");
    }
    badge->OpenPanel();
    Written();
    badge->ClosePanelImmediately();
    EXPECT_EQ(Written(), "closing, closed");
    EXPECT_FALSE(panel->IsVisible() || panel->Object().IsActive());
    EXPECT_EQ(Problems(), "");
}

TEST_F(Panels, WithoutATemplateEndEveryWait)
{
    auto nowhere = Make<BadgePresenter>(*frame, "Nowhere");
    auto opened = WaitPanelOpenedAsync(*nowhere, CancellationToken());
    auto opening = nowhere->TryInstantiateAndOpenPanelAsync();
    auto closed = WaitPanelClosedAsync(*nowhere);
    EXPECT_FALSE(closed.IsDone()) << "it is still on its way";
    FrameLoop::Play(0.1);
    EXPECT_THAT(opening.ErrorMessage(), HasSubstr("Nowhere"));
    EXPECT_THAT(opened.ErrorMessage(), HasSubstr("Nowhere"));
    EXPECT_TRUE(closed.IsSuccessful() && !closed.Result());
    EXPECT_EQ(nowhere->ViewOpeningStatus(), ViewOpeningStatus::Closed);
}
}
}
