/*
 * Checks the reuse of pooled scene objects and the lookup of a singleton, both inside a running
 * test engine. Spark counts its resets to show how often the pool prepared it.
 */
namespace Core.Tests;

public sealed class PoolTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_thing_hides_after_its_time_and_the_longest_hidden_one_comes_back_first()
    {
        var template = new SceneObject("spark") { IsActive = false }.Add(new Spark());
        var pool = new SceneObject("pool").Add(new ProgressivePool { Prefab = template });
        // The template is inactive, yet a spawned copy must be active.
        var first = pool.Spawn(new(1, 2, 3), Quaternion.Identity);
        Assert.Equal(new(1, 2, 3), first.Transform.Position);
        Assert.True(first.SceneObject.IsActive);
        Assert.Empty(pool.Pool);
        _engine.Update(10);
        var second = pool.Spawn();
        Assert.NotSame(first, second);

        // The first has now run 55 frames and the second 45; both are hidden, and the pool lists
        // them in the order they went.
        _engine.Update(45);
        Assert.Equal([first, second], pool.Pool);
        Assert.False(pool.HasActive);
        Assert.Same(first, pool.Spawn());
        // One reset for each of its two spawns.
        Assert.Equal(2, ((Spark)first).Resets);

        // A waiting object that was destroyed must not be handed out again.
        second.SceneObject.Destroy();
        _engine.Update();
        Assert.False(pool.HasActive);
        Assert.NotSame(second, pool.Spawn());
        Assert.Empty(_engine.Lines);
    }

    [Fact]
    public void There_is_one_singleton_the_one_in_the_scene_if_there_is_one()
    {
        var placed = new SceneObject("placed").Add(new Only());
        Assert.Same(placed, Only.Instance);
        // With the placed one gone, the next access to Instance makes its own.
        placed.SceneObject.Destroy();
        _engine.Update();
        var made = Only.Instance;
        Assert.Equal("Singletone_Only", made.SceneObject.Name);
        Assert.Same(made, Only.Instance);
    }

    private sealed class Spark : OldPoolObject
    {
        public int Resets { get; private set; }

        public override void Reset() => Resets++;
    }

    private sealed class Only : Singletone<Only>;
}
