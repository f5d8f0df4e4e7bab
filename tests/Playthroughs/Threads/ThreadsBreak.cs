using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Playthroughs.Threads;

/// Whatever interrupts a swing, the hero can continue.
public sealed class ThreadsBreak : IDisposable
{
    private const float StreetWidth = 24;
    private const float HouseHeight = 40;

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly List<SceneObject> _houses = [];

    public ThreadsBreak()
    {
        Course.AddBox("Street", new(0, -1, 150), new(400, 2, 600), "stage");
        for (var z = 0; z < 300; z += 30)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                _houses.Add(
                    Course.AddBox("House", new(side * (StreetWidth / 2 + 10), HouseHeight / 2, z), new(20, HouseHeight, 28), "Environment")
                );
        _lab = new() { TeachesFighting = true };
        _lab.Camera.Look(Vector3.Forward);
        _hero = _lab.MakeHero("Zidavo", Vector3.Up * 0.1f);
        _hero.State.InitHealthLimit(400);
        Hold(() => IsOnThread, 3);
        Hold(() => _hero.Body.Position.Y > 6 && _hero.Body.Position.Z > 20, 3);
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Somebody_puts_the_hero_elsewhere()
    {
        _hero.Body.Transform.Position = new(0, 20, 250);
        Hold(() => false, 0.1f);
        Assert.InRange(_hero.Body.Position.Z, 249, 256);
        AssertGoesOn();
    }

    [Fact]
    public void The_house_is_gone()
    {
        _houses.ForEach(house => house.Destroy());
        AssertComesDown();
    }

    [Fact]
    public void A_wall_stands_in_the_way()
    {
        var wall = Course.AddBox("Wall", new(0, 30, _hero.Body.Position.Z + 12), new(StreetWidth, 60, 2), "Environment");
        Hold(() => _hero.Body.Position.Z > wall.Transform.Position.Z, 12);
    }

    [Fact]
    public void Nobody_runs_up_a_wall_aslant()
    {
        Course.AddBox("Wall", new(0, 30, _hero.Body.Position.Z + 12), new(StreetWidth, 60, 2), "Environment");
        Hold(() => _hero.HasAttribute(WallRunning), 12);
        Assert.Equal(Quaternion.Identity, _hero.Animator.SkinTransform!.LocalRotation);
    }

    [Fact]
    public void Another_hero_takes_over()
    {
        _hero.CombatManager.InterruptAll();
        Assert.False(_hero.HasAttribute(WebSwinging));
        AssertComesDown();
    }

    [Fact]
    public void The_hero_falls_in_a_fight()
    {
        _hero.DeathHandler.ForceDeath();
        for (var i = 0; i < 300; i++)
            _engine.Update();
        Assert.False(_hero.HasAttribute(WebSwinging));
        Assert.True(_hero.Body.Position.Y < 1, $"{_hero.Body.Position} {_hero.Movement.CurrentMoveTactic} {_hero.State.Attributes}");
    }

    [Fact]
    public void The_button_is_let_go_while_a_scene_holds_the_hands()
    {
        _lab.Input.States.GetActionState("WebSwing").Drop();
        AssertComesDown();
    }

    private bool IsOnThread => _hero.HasAttribute(WebSwinging) && !_hero.HasAttribute(PlayingWebJumpAnimation);

    private void AssertGoesOn()
    {
        Hold(() => IsOnThread, 4);
        var from = _hero.Body.Position.Z;
        Hold(() => _hero.Body.Position.Z > from + 10, 3);
    }

    private void AssertComesDown()
    {
        _lab.Input.Release("WebSwing");
        Go(() => _hero.State.IsOnGround && _hero.Movement.CurrentMoveTactic == nameof(GroundedMovementState), 6, () => { });
    }

    private void Hold(Func<bool> until, float within) => Go(until, within, () => _lab.Input.Press("WebSwing"));

    /// Runs until the condition holds. Returns without an error after `within` seconds.
    private void Go(Func<bool> until, float within, Action press)
    {
        for (var i = 0; !until(); i++)
        {
            if (i >= within * 60)
            {
                Assert.True(within < 0.2f, $"{_hero.Movement.CurrentMoveTactic} at {_hero.Body.Position} with {_hero.State.Attributes}");
                return;
            }
            press();
            _lab.Drive(_hero, new(0, 1));
            _engine.Update();
        }
    }
}
