using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Playthroughs.Threads;

/// A hero who can't run on walls holds on to them.
public sealed class WallHangs : IDisposable
{
    private const float WallAt = 4;

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;
    private readonly IUnit _hero;

    public WallHangs()
    {
        Course.AddBox("Street", new(0, -1, 0), new(100, 2, 100), "stage");
        Course.AddBox("House", new(0, 20, WallAt + 5), new(40, 40, 10), "Environment");
        _lab = new() { TeachesFighting = true };
        _lab.Camera.Look(Vector3.Forward);
        _hero = _lab.MakeHero("Vezi", new(0, 16, WallAt - 2));
        _hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Heroes/Jump"));
        Run(() => _hero.HasAttribute(WallHanging), new(0, 1), 3);
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Lets_go_after_a_while_and_falls_for_good()
    {
        var height = _hero.Body.Position.Y;
        Run(() => !_hero.HasAttribute(WallHanging), Vector2.Zero, 7);
        Assert.Equal(height, _hero.Body.Position.Y, 0.1f);
        Run(
            () => _hero.HasAttribute(WallHanging) ? throw new InvalidOperationException("Hangs again") : _hero.State.IsOnGround,
            Vector2.Zero,
            4
        );
        Run(() => _hero.Body.Position.Z < WallAt - 8, new(0, -1), 4);
    }

    [Fact]
    public void Jumps_higher_or_off()
    {
        var height = _hero.Body.Position.Y;
        Run(() => _hero.HasAttribute(WallHanging) && _hero.Body.Position.Y > height + 1, new(0, 1), 3);
        Run(() => _hero.State.IsOnGround, new(0, -1), 6);
        Assert.True(_hero.Body.Position.Z < WallAt - 4, $"{_hero.Body.Position}");
    }

    private void Run(Func<bool> until, Vector2 stick, float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            _lab.Drive(_hero, stick);
            _engine.Update();
            if (until())
                return;
        }
        Assert.Fail($"{_hero.Body.Position} {_hero.Body.Velocity} {_hero.Movement.CurrentMoveTactic} {_hero.State.Attributes}");
    }
}
