using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class RagdollTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly IUnit _enemy;
    private readonly RagdollController _doll;

    public RagdollTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", new(0, 0, -44));
        _enemy = _lab.MakeEnemy("Clerk", new(0, 0, -40));
        _doll = _enemy.RagdollController!;
        _doll.Construct();
        Pass(0.1f);
    }

    [Fact]
    public void Falls_in_a_heap_and_stays_in_one_piece()
    {
        _doll.EnableRagdoll();
        var neck = Distance(HumanBone.Head, HumanBone.Chest);
        Pass(2);
        var head = Place(HumanBone.Head);
        Assert.InRange(head.Y, 0.02f, 0.6f);
        Assert.InRange(Distance(HumanBone.Head, HumanBone.Chest), neck * 0.8f, neck * 1.2f);
        Assert.InRange(Distance(HumanBone.Hips, HumanBone.LeftHand), 0, 1);
        Assert.True(Vector3.Distance(head.Flat, _enemy.Body.Position.Flat) < 2.5f);
        Pass(1);
        Assert.True(Vector3.Distance(head, Place(HumanBone.Head)) < 0.3f);

        _doll.DisableRagdoll();
        Pass(0.3f);
        Assert.InRange(Place(HumanBone.Head).Y, 1.3f, 1.9f);
    }

    [Fact]
    public void May_be_limp_from_the_beginning_and_leave_no_bodies_behind()
    {
        var skin = _enemy.Animator.SkinTransform!.SceneObject;
        var doll = skin.Add(
            new RagdollController
            {
                Snapshot = _doll.Snapshot,
                StartRagdoll = true,
                ClearRagdollOnDisable = true,
            }
        );
        Pass(2);
        Assert.InRange(Place(HumanBone.Head).Y, 0.02f, 0.6f);
        doll.DisableRagdoll();
        Pass(0.3f);
        Assert.InRange(Place(HumanBone.Head).Y, 1.3f, 1.9f);
        Assert.Empty(skin.FindAll<RigidBody>(In.AllChildren));
        doll.EnableRagdoll();
        Pass(2);
        Assert.InRange(Place(HumanBone.Head).Y, 0.02f, 0.6f);
    }

    [Fact]
    public void Hangs_where_it_is_hung()
    {
        _doll.EnableRagdoll();
        var body = _doll.GetRandomBody()!;
        var damping = body.Damping;
        var joint = _doll.Hang(body, new(0, 4, -40));
        Pass(3);
        Assert.InRange(Vector3.Distance(body.Transform.Position, new(0, 4, -40)), 0, 0.8f);
        _doll.ReleaseHang(joint);
        Assert.Equal(damping, body.Damping);
        Pass(2);
        Assert.InRange(body.Transform.Position.Y, 0, 0.8f);
    }

    [Fact]
    public void Stays_in_one_piece_by_whatever_it_is_snatched_up()
    {
        _ = new PhysicsSettingsService(); // as coarse as the game usually is
        _doll.EnsureRuntimeRagdollBuilt();
        foreach (var handle in _doll.Snapshot.Parts.Where(part => part.IsHandle))
        {
            Pass(0.5f);
            var limbs = _doll.Snapshot.Parts.Skip(1).Select(part => _enemy.Animator.Bones.GetBone(part.Bone)).ToList();
            var rests = limbs.ConvertAll(limb => limb.LocalPosition);
            var start = _enemy.Body.Position;
            var joint = _doll.Hang(_enemy.Animator.Bones.GetBone(handle.Bone).Get<RigidBody>(), start);
            _doll.EnableRagdoll();
            for (var time = 0f; time < 1.5f; time += Clock.Delta)
            {
                joint.Transform.Position = Vector3.Blend(joint.Transform.Position, start + Vector3.Up * 3.4f, (time / 0.45f).Clamped01);
                Host.Update();
                foreach (var (limb, rest) in limbs.Zip(rests))
                    Assert.True(Vector3.Distance(limb.LocalPosition, rest) < 0.3f, $"{limb.SceneObject.Name}, by {handle.Bone}");
            }
            _doll.ReleaseHang(joint);
            _doll.DisableRagdoll();
        }
    }

    [Fact]
    public void A_limp_victim_is_tossed_up_and_gets_back_on_its_feet()
    {
        _doll.EnsureRuntimeRagdollBuilt();
        _enemy.Stats.LastHit = new(LabHits.All["LaunchUp"], 0, 0);
        _enemy.CombatManager.StartReactions([
            new LaunchUpReactionData
            {
                HeightOffset = 3,
                MoveUpDuration = 0.5f,
                Duration = 1,
                HitInfo = new("LaunchUp"),
            },
            new GravityLandReactionData(),
        ]);
        Pass(1);
        Assert.True(Place(HumanBone.Hips).Y > 1.5f);
        Host.UpdateUntil(() => !_enemy.CombatManager.ReactionManager!.HasActive, 7);
        Assert.False(_enemy.HasAnyAttribute([InAir, Laying, FlyingUp]) || _doll.IsFalling);
    }

    [Fact]
    public void Hits_the_ground_as_often_as_the_curve_does()
    {
        _doll.EnableRagdoll();
        var joint = _doll.Hang(_doll.ParentBody, new(0, 3, -40));
        var config = new AnimationCurveRagdollBehaviourConfig
        {
            MoveCurve = new([new(0, 0), new(0.25f, 1), new(0.5f, 0), new(0.75f, 1), new(1, 0)]),
            MoveCurveScale = 1,
            Duration = 1,
        };
        var hits = 0;
        _enemy.Events.Subscribe<TakeDamageSignal>(() => hits++);
        var time = Clock.Now;
        Scenes
            .Services.Get<IRagdollBehaviourFactory>()
            .GetUnitHitGroundRagdollBehaviour(config, LabHits.Hit(5), new("slam"))
            .ProcessRagdollBehaviour(_enemy, () => Clock.Now - time < 1.2)
            .Forget();
        Pass(1.5f);
        _doll.ReleaseHang(joint);
        Assert.Equal(2, hits);
    }

    [Fact]
    public void A_rushing_unit_hits_whom_it_touches_once_a_while()
    {
        var rush = ((SceneComponent)_hero.CombatManager).Get<AbstractLongAttack>(In.AllChildren);
        rush.StartCheckHit(LabHits.Hit(10), [UnitTeam.Enemy], 5);
        for (var i = 0; i < 60; i++)
        {
            _hero.Body.Move(Vector3.Forward * 0.1f);
            Host.Update();
        }
        rush.StopCheckHit();
        Assert.Equal(10, _enemy.Health.MaxHp - _enemy.Health.CurrentHp);
    }

    private Vector3 Place(HumanBone bone) => _enemy.Animator.Bones.GetBone(bone).Position;

    private float Distance(HumanBone one, HumanBone other) => Vector3.Distance(Place(one), Place(other));

    private void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Host.Update();
    }
}
