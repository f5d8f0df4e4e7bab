using Art.Cast;
using Korrin.ProvingGround;

namespace Korrin.Tests.Units;

public sealed class MountTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly MountFactory _mounts;

    public MountTests()
    {
        Arena.Build((new(0, 1.5f, 30), new(20, 3, 1)));
        _lab = new() { TeachesFighting = true };
        _hero = _lab.MakeHero("WizardMain", Vector3.Zero);
        _mounts = new(
            Assets.Load<MountConfigurations>("Settings/Mounts"),
            Scenes.Services.Get<EffectsPoolsManger>(),
            Scenes.Services.Get<IGameObjectFactory>()
        );
        for (var i = 0; i < 10; i++)
            Host.Update();
    }

    [Fact]
    public void A_newt_gallops_jumps_and_stops_at_walls()
    {
        var newt = Mount("Lampnewt");
        Ride(newt, Vector2.UnitY, 1.5f);
        Assert.InRange(newt.State.HorizontalVelocity.Z, 10, 12);
        Assert.InRange(_hero.Body.Position.Z, 10, 17);

        _lab.Input.Press("MountJump");
        var top = 0f;
        for (var i = 0; i < 60; i++)
        {
            Ride(newt, Vector2.Zero, 0.02f);
            top = MathF.Max(top, newt.Transform.Position.Y);
        }
        Assert.InRange(top, 2.5f, 4);
        Assert.True(newt.State.IsGrounded);
        Assert.InRange(newt.Transform.Position.Y, -0.05f, 0.05f);

        Ride(newt, Vector2.UnitY, 4);
        Assert.InRange(newt.Transform.Position.Z, 25, 29.5f);
        _mounts.Despawn(newt);
        Assert.Null(_hero.State.Mount);
        Assert.Null(_hero.Body.Transform.Parent);
        Assert.Same(newt, Mount("Lampnewt"));
        Assert.True(_hero.HasAttribute(UnitAttributesUtility.MountedGrounded));
    }

    [Fact]
    public void A_newt_that_a_fence_holds_leaps_over_it()
    {
        Arena.Build((new(0, 0.5f, 4), new(20, 1, 0.2f)));
        var newt = Mount("Lampnewt");
        Ride(newt, Vector2.UnitY, 1);
        Assert.InRange(newt.Transform.Position.Z, 1, 4);
        _lab.Input.Press("MountJump");
        Ride(newt, Vector2.UnitY, 1.2f);
        Assert.InRange(newt.Transform.Position.Z, 5, 15);
    }

    [Fact]
    public void A_rider_sits_upright_while_the_newt_runs_on_its_own_legs()
    {
        var newt = Mount("Lampnewt");
        var beast = newt.Transform.FindChild(MountController.ModelName)!.SceneObject;
        var foot = beast.Get<Figure>().Bone(Bone.RightFoot)!;
        var (front, back) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < 60; i++)
        {
            Ride(newt, Vector2.UnitY, 0.01f);
            // Reading a bone makes the animator pose the body.
            beast.Get<Animator>().Bone(HumanBone.RightFoot);
            var step = Vector3.Dot(foot.Position - beast.Transform.Position, beast.Transform.Forward);
            (front, back) = (MathF.Min(front, step), MathF.Max(back, step));
        }
        Assert.True(back - front > 0.2f, $"{front} {back}");
        var hero = _hero.Animator.Bones;
        Assert.InRange(hero.GetBone(HumanBone.Head).Position.Y - hero.GetBone(HumanBone.Hips).Position.Y, 0.4f, 1);
    }

    /// A cutscene returns the hero to the parent that it found.
    [Fact]
    public void Whoever_is_set_down_elsewhere_has_left_the_mount_at_once()
    {
        var newt = Mount("Lampnewt");
        Ride(newt, Vector2.UnitY, 0.5f);
        _hero.SetDown(Place.At(new(8, 0, -8)));
        Assert.Null(_hero.State.Mount);
        Assert.Null(_hero.Body.Transform.Parent);
        Assert.Equal(new(8, 0, -8), _hero.Body.Position);
    }

    /// Also beyond an edge.
    [Fact]
    public void A_blanket_keeps_its_height()
    {
        _hero.Body.Transform.Position = new(0, 6, 0);
        var blanket = Mount("Blanket");
        Ride(blanket, Vector2.UnitX, 2);
        Assert.InRange(blanket.Transform.Position.X, 10, 20);
        Assert.InRange(blanket.Transform.Position.Y, 5.9f, 6.1f);
        _mounts.Despawn(blanket);
        Assert.Null(_hero.State.Mount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gullhare_takes_off_and_lands(bool isTouched)
    {
        var hare = Mount("Gullhare");
        _lab.Input.Press("MountJump");
        Hold("MountUp", 1);
        Ride(hare, Vector2.UnitX, 2);
        Assert.InRange(hare.Transform.Position.Y, 8, 25);
        Assert.True(_hero.HasAttribute(UnitAttributesUtility.MountedFlying));
        _lab.Input.Release("MountUp");
        Hold("MountDown", -1);
        Ride(hare, Vector2.Zero, 4);
        Assert.True(hare.State.IsGrounded);
        Assert.InRange(hare.Transform.Position.Y, -0.05f, 0.05f);

        void Hold(string key, float finger)
        {
            if (isTouched)
                _lab.Input.Input.Value = new(default, Vector2.UnitY * finger);
            else
                _lab.Input.Press(key);
        }
    }

    /// The mount fights without the rider's help, and the rider stays on it.
    [Theory]
    [InlineData("Lampnewt", false)]
    [InlineData("Gullhare", false)]
    [InlineData("Gullhare", true)]
    public void What_carries_a_hero_fights_too(string id, bool inAir)
    {
        var mount = Mount(id);
        if (inAir)
        {
            _lab.Input.Press("MountJump");
            _lab.Input.Press("MountUp");
            Ride(mount, Vector2.Zero, 0.6f);
            _lab.Input.Release("MountUp");
        }
        var enemy = _lab.MakeEnemy("Clerk", mount.Transform.Position.Flat + new Vector3(3, 0, -1));
        Ride(mount, Vector2.Zero, 0.2f);
        var before = enemy.State.Health.CurrentValue;

        _lab.Input.Press("Web");
        Ride(mount, Vector2.Zero, 0.1f);
        _lab.Input.Release("Web");
        Ride(mount, Vector2.Zero, 1.5f);
        Assert.True(enemy.State.Health.CurrentValue < before, $"{mount.Transform.Position} {_hero.State.Attributes} {enemy.Body.Position}");
        Assert.Same(mount, _hero.State.Mount);
        Assert.Equal(Quaternion.Identity, _hero.Body.Transform.LocalRotation);
    }

    [Fact]
    public void Under_a_blanket_nothing_hurts()
    {
        var blanket = Mount("Blanket");
        _lab.Input.Press("Web");
        Ride(blanket, Vector2.Zero, 0.3f);
        Assert.True(_hero.HasAttribute(UnitAttributesUtility.Invulnerable));
        _lab.Input.Release("Web");
        Ride(blanket, Vector2.Zero, 4);
        Assert.False(_hero.HasAttribute(UnitAttributesUtility.Invulnerable));
    }

    private IMount Mount(string id)
    {
        Assert.True(_mounts.TrySpawn(new(id), _hero, out var mount));
        mount.Activate(_hero);
        return mount;
    }

    private void Ride(IMount mount, Vector2 way, float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end; )
        {
            Host.Update();
            mount.Move(way, way, 1);
        }
    }
}
