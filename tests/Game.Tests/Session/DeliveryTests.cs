using Korrin.Missions;
using Korrin.Missions.Campaign;
using Korrin.Tests.Start;
using Korrin.World;

namespace Korrin.Tests.Session;

public sealed class DeliveryTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_objects_at_a_door_are_shown_until_the_player_has_delivered_and_then_its_actions_run(bool hasItem)
    {
        using var game = new RunningGame().UntilPlay();
        game.Update(60);
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var door = hero.Body.Position + Vector3.UnitX * 12;
        var gate = new SceneObject("Gate") { IsActive = false };
        game.Services.Get<IGameObjectRegistry>().RegisterGameObject("Gate", gate);
        var round = new MissionConfig
        {
            Points = [new() { Id = new("Door"), Position = door }],
            Stages =
            [
                new CampaignStageConfig
                {
                    Stages =
                    [
                        new DeliveryStage
                        {
                            PathPoints =
                            [
                                new()
                                {
                                    Point = new("Door"),
                                    Item = hasItem ? new("Parcel") : null,
                                    Indicators = [new() { GameObjectAssetId = new("Missions/Things/DrillLamp") }],
                                    PhaseCompleteActions = [new EnableObjectActionConfig("Gate")],
                                },
                            ],
                        },
                    ],
                },
            ],
        };
        var preparing = game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.SideQuests, round, 0, default);
        game.Update(30);
        var run = preparing.Result.StartAsync(default);
        game.Update(30);
        var lamp = Scenes.FindAll<Figure>().Single(thing => Vector3.Distance(thing.Transform.Position, door) < 3).SceneObject;
        Assert.Equal((true, false), (lamp.IsActiveInScene, gate.IsActive));

        hero.Body.Transform.Position = door;
        for (var i = 0; i < 600 && !run.IsCompleted; i++)
            game.Update();
        Assert.Equal((true, false, true), (run.IsCompleted, lamp.IsActiveInScene, gate.IsActive));
    }
}
