using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class CampTests
{
    private static readonly CampSetId BranchOffices = new("BranchOffice");

    /// A second at 60 updates.
    private const int Second = 60;

    [Fact]
    public void A_camp_waits_for_whoever_left_and_pays_whoever_cleared_it()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var cleared = game.Services.Get<ICampMissionProgressService>().GetState(BranchOffices).MissionCompletionCounters;
        var (player, place) = (game.Services.Get<IPlayerProvider>(), Places.Get(new("BranchOffice1")).Position);
        var deeds = game.State.InternalStats.ActivityAmount;
        var far = player.Unit!.Body.Position;
        game.Update(2 * Second);
        Assert.Empty(Gang());

        // Nobody is there until somebody comes; who walks away has won nothing.
        GoTo(place);
        Assert.NotEmpty(Gang());
        GoTo(far);
        Assert.Empty(Gang());
        Assert.Empty(cleared);

        GoTo(place);
        Assert.NotEmpty(Gang());
        var beaten = new HashSet<IUnit>();
        for (var i = 0; i < 40 && cleared.Count == 0; i++)
        {
            foreach (var enemy in Gang())
            {
                enemy.Health.Normalize = 0;
                enemy.DeathHandler.Death();
                beaten.Add(enemy);
            }
            game.Update(Second / 2);
        }
        game.Update(Second);
        Assert.Equal(11, beaten.Count);
        Assert.Equal(1, cleared[0]);
        Assert.Equal(deeds + 1, game.State.InternalStats.ActivityAmount);
        Assert.Contains(Scenes.FindAll<SuitcaseLootBox>(), suitcase => suitcase.SceneObject.IsActive);
        Assert.False(game.Services.Get<ICampMissionService>().IsCampSetCompleted(BranchOffices));

        // It is not there again at once.
        GoTo(far);
        GoTo(place);
        Assert.Empty(Gang());
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));

        IUnit[] Gang() => [.. game.Services.Get<IActiveEnemyProvider>().AliveEnemies.Where(enemy => Vector3.Distance(enemy.Body.Position, place) < 40)];

        void GoTo(Vector3 goal)
        {
            player.Unit!.Body.Transform.Position = goal + Vector3.Up;
            game.Update(4 * Second);
        }
    }
}
