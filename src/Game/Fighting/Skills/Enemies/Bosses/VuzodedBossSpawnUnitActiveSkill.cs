using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class VuzodedBossSpawnUnitActiveSkillModel : ActiveSkillModel
{
    /// The unit is thrown after a third of this animation.
    public required AnimatorTriggerInfo ThrowAnimation { get; init; }

    /// Thrown in this order, then again from the first.
    public required IReadOnlyList<UnitPreset> UnitsForSpawn { get; init; }

    /// The landing points. Each throw uses another one.
    public IReadOnlyList<SpawnPointId> TargetSpawnPointIds { get; init; } = [];
    public HumanBone CameraFollowBone { get; init; } = HumanBone.Chest;
    public float MaxHeight { get; init; } = 4;
    public Curve HeightCurve { get; init; } = new(new CurveKey(0, 0, 4, 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, -4, -4));
    public Curve DistanceCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public required AnimatorTriggerInfo ThrownUnitAnimation { get; init; }

    /// The unit's time in the air, as a share of that animation.
    public float ThrownUnitDurationScale { get; init; } = 1;
    public float SpawnDelay { get; init; }
    public EffectPreset? LandingEffect { get; init; }

    /// He throws another unit whenever fewer than this number are alive.
    public int TargetUnitCount { get; init; } = 3;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        container.Make<VuzodedBossSpawnUnitActiveSkill>(unit, this);
}

/// Throws his crew into the fight, one after the other, until the skill is interrupted. Meanwhile he is invulnerable. The crew dies with
/// him.
public sealed class VuzodedBossSpawnUnitActiveSkill(
    IUnit unit,
    VuzodedBossSpawnUnitActiveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    ICameraLockService cameraLockService,
    ISpawnPointsProvider spawnPoints,
    SpawnVariantsConfig formations
) : TargetFromTokenSkill<VuzodedBossSpawnUnitActiveSkillModel>(unit, model, configs, playerProvider)
{
    private const float ShareBeforeThrow = 1 / 3f;
    private const float ActivationDelay = 0.1f;

    private readonly CalledUnits _crew = new(unit, dieWithOwner: true);
    private readonly BossView _view = new(unit, cameraLockService, model.CameraFollowBone);
    private IUnit? _thrown;

    protected override Routine SkillSequence()
    {
        Unit.MadeInvulnerable();
        _view.LookAtBoss();
        for (var next = 0; ; next = (next + 1) % Data.UnitsForSpawn.Count)
        {
            while (_crew.Count >= Data.TargetUnitCount)
                yield return Wait.Frame;
            TurnTo(Target);
            yield return Wait.For(Throw(Data.UnitsForSpawn[next]));
            _view.LetGo();
        }
    }

    protected override void FinalizeSkill()
    {
        _view.LetGo();
        // A unit that is still in the air is activated where it is.
        if (_thrown is { IsExist: true, State.IsDead: false })
            _thrown.IsActive = true;
        _thrown = null;
        base.FinalizeSkill();
    }

    private Routine Throw(UnitPreset who)
    {
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
            new([who], UnitBody.Transform, ActivationDelay, formations.SingleUnitSpawnScheme, unit => _thrown = unit)
        );
        if (_thrown is not { } thrown)
        {
            yield return Wait.Frame;
            yield break;
        }
        _crew.Add(thrown);
        var goal = LandingPoints.Choose(spawnPoints, Data.TargetSpawnPointIds, Unit);
        yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.ThrowAnimation) * ShareBeforeThrow);

        thrown.IsActive = false;
        thrown.EnemyController?.SetSpawnPosition(goal, thrown.Body.Transform.Rotation);
        var start = Unit.Animator.Bones.GetBone(HumanBone.RightHand).Position;
        var animation = thrown.Animator.SetTrigger(Data.ThrownUnitAnimation);
        var flight = animation * Data.ThrownUnitDurationScale;
        for (var time = 0f; time < flight && thrown.IsExist; time += Clock.Delta)
        {
            var share = time / flight;
            thrown.Body.Transform.Position =
                Vector3.Lerp(start, goal, Data.DistanceCurve.At(share)) + Vector3.Up * (Data.MaxHeight * Data.HeightCurve.At(share));
            yield return Wait.Frame;
        }
        if (thrown.IsExist)
        {
            thrown.Body.Transform.Position = goal;
            thrown.Animator.Effects.CreateAndPlayEffect(Data.LandingEffect);
            yield return Wait.Seconds(animation - flight);
            if (thrown is { IsExist: true, State.IsDead: false })
                thrown.IsActive = true;
        }
        _thrown = null;
        yield return Wait.Seconds(Data.SpawnDelay);
    }
}
