using Korrin.ProvingGround;

namespace Korrin.Tests.Units;

public sealed class ThrongTests
{
    private const int Seconds = 30;
    private static readonly Bounds Wall = new(new(-6, 0, 5.8f), new(6, 3, 6.2f));

    /// Waiting enemies move in strides (see `Stride`). This must not be visible, lead through walls, or keep anyone from attacking.
    [Theory]
    [InlineData(13, false)]
    [InlineData(50, true)]
    public void Only_a_throng_rests_and_it_fights_and_goes_as_smoothly_as_a_gang(int count, bool rests)
    {
        using var engine = new EngineHost(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        Arena.Build((Wall.Center, Wall.Size));
        var arena = new Arena(new(), Vector3.Zero);
        for (var i = 0; i < count; i++)
            arena.AddEnemy(new(i % 10 * 2 - 9, 0, -5 - i / 10 * 2));
        var foes = arena.Enemies;
        var (rested, way, jerk, apart) = (0, 0f, 0f, 0f);
        var steps = new Vector3[count];
        for (var update = 0; update < Seconds * 60; update++)
        {
            var before = foes.Select(foe => foe.Body.Transform.SeenPlace.Position).ToArray();
            engine.Update();
            for (var i = 0; i < count; i++)
            {
                var place = foes[i].Body.Transform.SeenPlace.Position;
                Assert.False(Wall.Contains(place + Vector3.Up), $"{place} is in the wall.");
                var step = place - before[i];
                way += step.Length();
                jerk += (step - steps[i]).Length();
                steps[i] = step;
                apart += foes.Where(other => other != foes[i]).Min(other => Vector3.Distance(other.Body.Position, place));
                rested += foes[i].Stride.Updates == 0 ? 1 : 0;
            }
        }
        var all = count * Seconds * 60f;
        Assert.InRange(rested / all, rests ? 0.4f : 0, rests ? 1 : 0);
        Assert.InRange(way / all * 60, 0.8f, 1.7f); // metres a second
        Assert.InRange(jerk / way, 0, 0.6f); // 2 for those who are seen to stop and go
        Assert.InRange(apart / all, 0.9f, 3);
        Assert.InRange(arena.Blows.Count, 20, 32);
        Assert.InRange(arena.Blows.Distinct().Count(), 10, count);
    }
}
