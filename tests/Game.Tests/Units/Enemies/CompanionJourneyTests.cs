using Korrin.Tests.Start;
using Korrin.World;

namespace Korrin.Tests.Units;

public sealed class CompanionJourneyTests
{
    /// Metres. The hero moves at 30 a second, the companions run at 6.
    private const float Beside = 25;

    [Fact]
    public void Companions_keep_up_with_a_hero_who_swings()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.SendTo("LongAvenue");
        // Above the roadway only lamps are in his way.
        hero.Body.Transform.Position += new Vector3(-14, 0, 0);
        game.Services.Get<ICameraTurner>().TurnCameraAsync(hero.Body.Position, Vector3.Forward).Forget();
        var start = hero.Body.Position;
        game.Update(30);
        var friends = new[] { "Vezi", "Ruvizuri" }
            .Select(
                (who, i) =>
                    game
                        .Services.Get<ICompanionsManager>()
                        .Spawn(
                            new()
                            {
                                Preset = Assets.Load<UnitPreset>($"Units/Companions/{who}"),
                                Lifetime = 0,
                                SpawnPosition = hero.Body.Position + hero.Body.Forward.Turned(120 + i * 40) * 2,
                            }
                        )
            )
            .ToList();
        game.Update(60);
        Assert.All(friends, friend => Assert.False(friend.State.InBattle.CurrentValue));

        game.Player.Play(Journeys.ThreeSwings);
        const int frames = 330;
        var beside = 0;
        for (var frame = 0; frame < frames; frame++)
        {
            game.Update();
            beside += friends.Count(friend => friend.DistanceBetweenCenters(hero) < Beside);
        }
        Assert.True(Vector3.Distance(start, hero.Body.Position) > 80);
        Assert.InRange(beside / (float)(frames * friends.Count), 0.85f, 1);
        Assert.NoErrors(game.Errors);
    }
}
