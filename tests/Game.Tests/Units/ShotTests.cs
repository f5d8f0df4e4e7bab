using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class ShotTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly IUnit _near;
    private readonly IUnit _far;

    public ShotTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", new(0, 0, -60));
        _near = _lab.MakeEnemy("Clerk", new(0, 0, -54));
        _far = _lab.MakeEnemy("Clerk", new(0, 0, -50));
        for (var i = 0; i < 5; i++)
            Host.Update();
    }

    [Theory]
    [InlineData(20)]
    [InlineData(400)] // faster than anything is thick
    public void Hits_the_first_on_its_way(float speed)
    {
        var shot = Shoot(Hit(10), speed);
        Host.UpdateUntil(() => !shot.SceneObject.IsActive, 2);
        Assert.Equal((10, 0), (Lost(_near), Lost(_far)));
    }

    [Fact]
    public void Comes_down_on_somebody_on_a_ledge_that_hides_him()
    {
        Assert.Null(Shots.OverLedgeTo(_near, _hero.Body.ColliderCenter, 30, 14));
        Course.AddBox("Ledge", new(0, 3.8f, -52), new(6, 0.4f, 6), "Environment");
        _near.Body.Transform.Position = new(0, 4, -53.5f);
        Pass(0.1f);
        var from = _hero.Body.ColliderCenter + new Vector3(0, 0, 3);
        var (direction, movement) = Shots.OverLedgeTo(_near, from, 30, 14)!.Value;
        WeaponController.SpawnProjectile(new("staple"), Hit(10), movement)!.StartMovement(from, direction, stopOnHit: true);
        Pass(1);
        Assert.Equal(10, Lost(_near));
    }

    [Fact]
    public void Whom_nothing_hurts_draws_no_blows_away_from_others()
    {
        foreach (var enemy in (IUnit[])[_near, _far])
            Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(enemy.EnemyController!);
        _near.State.Attributes.TryApply(Invulnerable);
        Assert.Same(_far, _hero.GetClosestUnit(isRange: true));
        _far.State.Attributes.TryApply(Invulnerable);
        Assert.Same(_near, _hero.GetClosestUnit(isRange: true));
    }

    /// And through a gong that it strikes.
    [Fact]
    public void Goes_through_everybody_once_if_it_is_sharp()
    {
        Course.AddBox("Gong", new(0, 1, -57), new(1, 2, 0.2f), "DestroyableObject").Add(new DestroyableObject { HideOnDestroy = false });
        Host.Update();
        Shoot(Hit(10, Piercing), 30);
        Pass(1);
        Assert.Equal((10, 10), (Lost(_near), Lost(_far)));
    }

    [Fact]
    public void Follows_whom_it_is_meant_for_past_all_others()
    {
        var target = new TransformProjectileTarget(_far.Body.Transform, Vector3.Up);
        var shot = WeaponController.SpawnProjectile(
            new("staple"),
            Hit(10),
            new AimProjectileMovement(
                new()
                {
                    Speed = 20,
                    TurnToTargetSpeed = 5,
                    Target = _far,
                },
                target
            )
        )!;
        shot.StartMovement(_hero.Body.ColliderCenter, Vector3.Forward, stopOnHit: true);
        Host.UpdateUntil(() => !shot.SceneObject.IsActive, 2);
        Assert.Equal((0, 10), (Lost(_near), Lost(_far)));
    }

    [Fact]
    public void Bursts_at_a_wall_and_hurts_who_stands_there()
    {
        var wall = Course.AddBox("Wall", new(0, 1.5f, -56), new(4, 3, 0.2f), "Environment");
        _near.Body.Transform.Position = new(1, 0, -55);
        Host.Update();
        var shot = Shoot(Hit(10), 30);
        shot.SetEnvironmentHitBehavior(Hit(7), 2.5f, null, null);
        Host.UpdateUntil(() => !shot.SceneObject.IsActive, 2);
        Assert.Equal((7, 0), (Lost(_near), Lost(_far)));
        wall.Destroy();
    }

    /// A distant shot that is aimed at the thing's foot would hit the ground first.
    [Theory]
    [InlineData("SaltCrystal")]
    [InlineData("Clamp")]
    public void Hits_things_on_the_ground_from_afar(string kind)
    {
        var thing = _lab.MakeEnemy(kind, new(9, 0, -60));
        Host.Update();
        var hand = _hero.Body.Position + Vector3.Up * 1.4f;
        var shot = Shots.Prepare(new("spellBolt"), Hit(10), Shots.To(thing, 30, 14), 5, Vector3.One)!;
        shot.StartMovement(hand, _hero.DirectionTo(thing, hand), stopOnHit: true);
        Host.UpdateUntil(() => !shot.SceneObject.IsActive, 2);
        Assert.Equal(10, Lost(thing));
    }

    [Fact]
    public void Goes_on_without_who_fired_it_and_after_who_is_gone()
    {
        var companion = _lab.MakeCompanion("Vezi", new(0, 0, -57));
        var hit = Hit(10);
        hit.TemporaryData.Inflictor = companion;
        var target = new TransformProjectileTarget(_near.Body.Transform);
        var shot = WeaponController.SpawnProjectile(
            new("staple"),
            hit,
            new AimProjectileMovement(new() { Speed = 6, Target = _near }, target)
        )!;
        shot.StartMovement(companion.Body.ColliderCenter, Vector3.Forward, stopOnHit: true);
        Pass(0.1f);
        companion.Body.Destroy();
        Pass(0.1f);
        var place = _near.Body.Position;
        _near.Body.Destroy();
        Host.UpdateUntil(() => !shot.SceneObject.IsActive, 7);
        Assert.Equal(place, target.Position);
    }

    [Fact]
    public void Breaks_what_can_break()
    {
        var crate = Course.AddBox("Crate", new(0, 1, -57), new(1, 2, 1), "DestroyableObject");
        crate.Add(new DestroyableObject { RestoreDelay = 1 });
        var shot = Shoot(Hit(10), 30);
        Host.UpdateUntil(() => !crate.IsActive && !shot.SceneObject.IsActive, 1);
        Host.UpdateUntil(() => crate.IsActive, 2);
        Assert.Equal(0, Lost(_near));
    }

    private static int Lost(IUnit unit) => unit.Health.MaxHp - unit.Health.CurrentHp;

    private Projectile Shoot(DamageObject hit, float speed)
    {
        var shot = WeaponController.SpawnProjectile(new("staple"), hit, new ForwardProjectileMovement(new() { Speed = speed }, null, 0))!;
        shot.StartMovement(_hero.Body.ColliderCenter, Vector3.Forward, stopOnHit: true);
        return shot;
    }

    private DamageObject Hit(float damage, params DamageAttribute[] attributes)
    {
        var hit = LabHits.Hit(damage, attributes);
        hit.TemporaryData.Inflictor = _hero;
        return hit;
    }

    private void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Host.Update();
    }
}
