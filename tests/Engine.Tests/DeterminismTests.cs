/*
 * Plays a small world twice with one seed and once with another, and compares the state hash of
 * each update. Physics, a timer with tweens and a routine all take part, so a change of order in
 * any of them shows as a different hash.
 */
using R3;

namespace Engine.Tests;

/// The same input gives the same game, bit by bit.
public sealed class DeterminismTests
{
    [Fact]
    public void The_same_seed_gives_the_same_world_in_every_update()
    {
        var played = Play(7);
        Assert.Equal(played, Play(7));
        Assert.NotEqual(played, Play(8));
        // No state may come twice within a run, so the hash has to notice each update.
        Assert.Equal(played.Count, played.Distinct().Count());
    }

    private static List<ulong> Play(int seed)
    {
        using var engine = new TestEngine(new() { Seed = seed });
        new SceneObject("floor").Add(new Collider { Shape = Shape.Box(new(50, 1, 50)), Center = new(0, -0.5f, 0) });
        for (var i = 0; i < 20; i++)
        {
            var ball = new SceneObject("ball");
            ball.Transform.Position = Current.Dice.OnSphere() * 3 + Vector3.Up * 6;
            ball.Add(new Collider { Shape = Shape.Sphere(0.5f) });
            ball.Add(new RigidBody());
        }
        // Draws from the same dice in each frame and keeps turning, so the world still changes
        // once the balls have come to rest.
        var wanderer = new SceneObject("wanderer").Add(new Wanderer());
        Observable.Interval(TimeSpan.FromSeconds(0.3)).Subscribe(_ => Tween.Jump(wanderer.Transform, Current.Dice.OnSphere(), 1, 0.2f));

        var hashes = new List<ulong>();
        for (var i = 0; i < 200; i++)
        {
            engine.Update();
            hashes.Add(Current.Scenes.StateHash);
        }
        Assert.Empty(engine.Lines);
        return hashes;
    }

    private sealed class Wanderer : SceneComponent
    {
        protected override void OnEnabled() => StartRoutine(Turn());

        private Routine Turn()
        {
            while (true)
            {
                Transform.Turn(new(0, Current.Dice.Between(1, 90), 0));
                yield return Wait.Frame;
            }
        }
    }
}
