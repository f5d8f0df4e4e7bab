/*
 * Summons groups of units, optionally sweeps a damaging hand around the boss, and then holds the
 * skill open until no summoned company is left. SkillSequence sets the order, while animator
 * events switch the sweep on and remove it. Both sides share _sweep: it must exist before the
 * attack animation starts, and its return to null tells the sequence that the sweep is over.
 * Guards are tracked in _crew, which outlives a single run of the sequence so that they can die
 * with the boss.
 */
using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

/// The units to call, and their spawn point.
public sealed record UnitSpawnSettings
{
    public required UnitPreset UnitPreset { get; init; }
    public SpawnPointId SpawnPointId { get; init; } = new();

    /// The formation of the units. For several entries at one point the first entry decides.
    public SpawnVariantType SpawnVariantType { get; init; }
}

/// Seconds.
public sealed class ZezizerBossSpawnUnitActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo SpawnUnitsAnimation { get; init; }
    public required IReadOnlyList<UnitSpawnSettings> UnitsForSpawn { get; init; }
    public HumanBone CameraFollowBone { get; init; } = HumanBone.Chest;

    /// Whether he also attacks the area around him.
    public bool HasSplashAttack { get; init; }
    public float DurationBeforeAttack { get; init; } = 2;
    public AnimatorTriggerInfo SplashAttackTriggerInfo { get; init; } = new();
    public HumanBone SplashAttackHandBone { get; init; } = HumanBone.RightHand;
    public DamageObject SplashDamageObject { get; init; } = new();

    public override float AttackImpact => HasSplashAttack ? SplashDamageObject.Data.Damage : 1;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        container.Make<ZezizerBossSpawnUnitActiveSkill>(unit, this);
}

/// Calls guards, may then attack the area around him once, and waits until the guards are beaten. Meanwhile he is invulnerable.
public sealed class ZezizerBossSpawnUnitActiveSkill(
    IUnit unit,
    ZezizerBossSpawnUnitActiveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    ICameraLockService cameraLockService,
    ISpawnPointsProvider spawnPoints,
    SpawnVariantsConfig formations,
    IAdditionalUnitInSpawnStateProvider arrivals,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<ZezizerBossSpawnUnitActiveSkillModel>(unit, model, configs, playerProvider)
{
    private const float ActivationDelay = 0.1f;
    /// <summary>
    /// Seconds until the sweep can hit the same unit again.
    /// </summary>
    private const float BetweenTouches = 1.2f;

    private readonly CalledUnits _crew = new(unit, dieWithOwner: true);
    private readonly BossView _view = new(unit, cameraLockService, model.CameraFollowBone);
    private readonly DangerMark _mark = new(effects);
    private ObjectLongAttack? _sweep;

    /// <summary>
    /// Reading Count first drops dead and vanished guards. If the boss has an enemy group, its
    /// units that are still arriving and its allies marked as additional units count as well, even
    /// when they are not in _crew. Without a group only _crew decides.
    /// </summary>
    private bool HasCompany =>
        _crew.Count > 0
        || Unit.EnemyController is { EnemyGroup: { } group }
            && (
                arrivals.HasAdditionalUnitsInSpawnState(group)
                || Unit.CombatManager.Allies.Any(ally =>
                    ally.EnemyController?.EnemyGroup == group && ally.HasAttribute(UnitAttributesUtility.AdditionalUnit)
                )
            );

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        Unit.MadeInvulnerable();
        Unit.State.ResetThreat();
        _view.LookAtBoss();
        TurnTo(Target);
        yield return Wait.For(StartTrigger(Data.SpawnUnitsAnimation));
        // With a splash attack the camera stays on him until the sweep has ended.
        if (!Data.HasSplashAttack)
            _view.LetGo();
        // Entries with the same point become one call, in configured order. Points A, B, A give
        // two calls: two units at A in the formation of the first A entry, then one at B.
        foreach (var party in Data.UnitsForSpawn.GroupBy(settings => settings.SpawnPointId))
            Call(party.Key, [.. party]);
        if (Data.HasSplashAttack)
        {
            yield return Wait.Seconds(Data.DurationBeforeAttack);
            // The target may have moved during the delay. The turn comes before the marker, which
            // is placed along his forward direction.
            TurnTo(Target);
            // Created before the animation, since the condition below would hold at once while
            // _sweep is null.
            _sweep = MakeSweep();
            _mark.Announce(Unit, Data.SplashDamageObject, Data.SplashAttackTriggerInfo, DangerMark.Usual);
            yield return Wait.For(Unit.StartThreatAnimation(Data.SplashAttackTriggerInfo, () => _sweep is null));
            // Removes the sweep even if the animation raised no end event.
            EndSweep();
            _view.LetGo();
        }
        while (HasCompany)
            yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT_START)
            _sweep?.StartCheckHit(ConstructMarkedDamage(Data.SplashDamageObject), Unit.GetTargetTeams(InteractionMode.All), BetweenTouches);
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT_END)
            EndSweep();
    }

    /// <summary>
    /// Also cleans up when the skill stops halfway through the attack. Guards already called are
    /// left alive.
    /// </summary>
    protected override void FinalizeSkill()
    {
        _view.LetGo();
        _mark.Hide();
        EndSweep();
        base.FinalizeSkill();
    }

    /// <summary>
    /// Does nothing for a unit without a spawner. The landing place is a named point near the boss,
    /// or else ground around him, and each spawned unit is handed to _crew.
    /// </summary>
    private void Call(SpawnPointId point, IReadOnlyList<UnitSpawnSettings> party) =>
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
            new(
                [.. party.Select(settings => settings.UnitPreset)],
                LandingPoints.Choose(spawnPoints, [point], Unit),
                Quaternion.Identity,
                ActivationDelay,
                formations.GetSpawnScheme(party[0].SpawnVariantType),
                _crew.Add
            )
        );

    /// <summary>
    /// Attached to the hand bone, so the hit area follows the animated hand.
    /// </summary>
    private ObjectLongAttack MakeSweep()
    {
        var hand = new SceneObject("SplashAttack", Unit.Animator.Bones.GetBone(Data.SplashAttackHandBone)) { Layer = UnitUtils.EnemyLayer };
        var sweep = hand.Add(new ObjectLongAttack());
        sweep.InitUnit(Unit);
        return sweep;
    }

    /// <summary>
    /// Can be called repeatedly: the end event, the sequence and FinalizeSkill may each get here,
    /// and only the first call finds something to destroy.
    /// </summary>
    private void EndSweep()
    {
        _sweep?.SceneObject.Destroy();
        _sweep = null;
    }
}
