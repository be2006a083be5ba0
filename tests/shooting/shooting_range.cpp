#include "tests/shooting/shooting_range.h"

#include "account/user_model.h"
#include "engine/base/assets.h"
#include "level/session/bubble_level_model.h"
#include "level/session/level_animation_model.h"

namespace velmora
{
namespace
{
const RegisterNamed<IInstaller, ShootingRangeInstaller> Registered;

constexpr std::pair<char, GridItemType> Letters[] = {{'B', GridItemType::Blue},   {'Y', GridItemType::Yellow},
                                                     {'R', GridItemType::Red},    {'G', GridItemType::Green},
                                                     {'P', GridItemType::Purple}, {'K', GridItemType::Pink}};

void Remember(std::vector<std::string>& log, const char* message)
{
    MessageDispatcher::AddListener(message, &log, [&log](const Message& message) { log.push_back(message.Name()); });
}
}

IBubbleView& RangeBubbles::Create(GridItemType type, std::optional<GridItemId> id)
{
    static const Template<BubbleView> RangeBubble("RangeBubble");
    if (Broken.Contains(type))
        throw std::runtime_error("no such bubble");
    auto& view =
        RangeBubble.CreateWith(Arguments(BubbleSettings{.Type = type}, id ? *id : GridItemIdFactory::Generate()));
    view.Object().SetLocalScale(sizes.BubbleSize());
    std::string color(EnumName(type));
    color[0] = static_cast<char>(std::tolower(color[0]));
    view.Object().Get<SpriteRenderer>()->SetSprite(Sprite("bubbles/" + color));
    return view;
}

void ShootingRangeInstaller::InstallBindings(Container& container)
{
    container.Bind<TestLevel>().As<IBubbleLevelVo, IDynamicBubbleGameSettings, IBubbleGameSettings>().AsSelf();
    container.BindInstance(Ref(container.Resolve<Scene>().FindFirst<BubbleLevel>(true)))
        .As<IBubbleContainer>()
        .AsSelf();
    container.BindInstance(CameraModel(container.Resolve<Scene>().FindFirst<Camera>(true)));
    container.Bind<BubbleLevelVo>();
    container.Bind<BubbleDynamicUtils>().As<IBubbleDynamicUtils>();
    container.Bind<BubbleViewsRepository>();
    container.Bind<BubbleRecolorer>();
    container.Bind<BubbleLevelModel>();
    container.Bind<BubbleLevelInteractionModel>();
    container.Bind<LevelAnimationModel>();
    container.Bind<IBubblePopController>();
    container.Bind<InMemoryPlayerPrefsRepository>().As<IPlayerPrefsRepository>();
    container.Bind<UserModel>().As<IUserModel>();
    container.Bind<RangeBubbles>().As<IBubbleCreator>().AsSelf();
    container.Bind<RangeBehaviour>().As<IShootBehaviour>().AsSelf();
    container.Bind<ListedGenerator>().As<IGridItemGenerator>().AsSelf();
    container.Bind<RangeLevel>().As<IBubbleLevelController, IInitializable>().AsSelf();
    container.Bind<RangeFeatures>().As<IFeaturesModel>();
}

ShootingRange::ShootingRange()
{
    SetAssetsFolder(VELMORA_ASSETS);
    AddAssetsFolder(VELMORA_TESTS "/shooting/assets");
    auto load = SceneManager::LoadScene("ShootingRange");
    FrameLoop::Step();
    FrameLoop::Step();
    EXPECT_TRUE(load.Done().IsSuccessful()) << (load.Done().IsFaulted() ? load.Done().ErrorMessage() : "");
    for (auto* message : {BubbleEvents::SnappedBubble, BubbleEvents::FiredBubble, BubbleEvents::SwappedShooterBubble})
        Remember(log, message);
}

ShootingRange::~ShootingRange()
{
    SceneManager::CloseAll();
    MessageDispatcher::ClearListeners();
    Waits::CancelAll();
    SetAssetsFolder(VELMORA_ASSETS);
}

void ShootingRange::Hang(std::vector<std::string> rows)
{
    for (int y = 0; y < std::ssize(rows); y++)
        for (int x = 0; x < std::ssize(rows[y]); x++)
            for (auto [letter, type] : Letters)
                if (rows[y][x] == letter)
                {
                    auto& view = Get<IBubbleCreator>().Create(type);
                    view.Object().SetParent(&Get<BubbleLevel>().BubbleContainer(), false);
                    view.Object().SetPosition(Cell(x, y));
                    Get<BubbleViewsRepository>().Add(view, {x, y});
                }
}

std::vector<std::string> ShootingRange::Grid()
{
    auto& views = Get<BubbleViewsRepository>();
    std::vector<std::string> rows;
    for (int y = 0; y <= views.GetMaxGridY(); y++)
    {
        auto& row = rows.emplace_back();
        for (int x = 0; x < Get<IBubbleLevelVo>().GetRowWidth(y); x++)
        {
            row += '.';
            for (auto [letter, type] : Letters)
                if (auto* view = views.GetTop({x, y}); view && view->Type() == type)
                    row.back() = letter;
        }
    }
    return rows;
}

void ShootingRange::Start(std::vector<GridItemType> colors)
{
    Get<ListedGenerator>().Types = std::move(colors);
    Get<ListedGenerator>().Then = GridItemType::Blue;
    for (auto* part : Scene::Newest().GetContainer()->ResolveAll<ILevelInitializable>())
        part->InitializeLevel();
    MessageDispatcher::SendMessage(BubbleEvents::IntroFinished);
    FrameLoop::Play(0.5);
}

void ShootingRange::Touch(Vec2 world)
{
    Input::Press(Get<CameraModel>().Main->WorldToScreen(world));
    FrameLoop::Step();
}

void ShootingRange::Drag(Vec2 world)
{
    Input::Move(Get<CameraModel>().Main->WorldToScreen(world));
    FrameLoop::Step();
}

void ShootingRange::Lift()
{
    Input::Release();
    FrameLoop::Step();
}

void ShootingRange::Shoot(Vec2 world)
{
    Touch(world);
    Lift();
}
}
