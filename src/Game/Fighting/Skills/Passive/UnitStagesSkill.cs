using System.Text.Json;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class UnitStagesModel : PassiveSkillModel
{
    /// The first stage whose health borders fit the unit's health counts.
    public IReadOnlyList<UnitStage> Stages { get; init; } = [];

    /// The shares of its health between two stages, from the first change on.
    public IEnumerable<float> Borders => Stages.Select(stage => stage.HealthBorders.Y).Where(border => border > 0);

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new UnitStagesSkill(this, unit, container.Get<IPlayerProvider>());
}

/// Changes a boss's way of fighting as he loses health. He is invulnerable during a change, so a change waits until the player's finishing
/// move has ended.
public sealed class UnitStagesSkill(UnitStagesModel model, IUnit unit, IPlayerProvider playerProvider)
    : AbstractPassiveSkill<UnitStagesModel>(model, unit)
{
    /// The greatest time in seconds that a change waits for the unit to be free, and then for the stage's skill.
    private const float ChangeStateTimeout = 4.5f;

    private static readonly JsonSerializerOptions DebugFormat = new() { IncludeFields = true };

    private readonly CoroutineContainer _setStageRoutine = new();
    private readonly CoroutineContainer _finishRoutine = new();
    private int _currentStageIndex = -1;

    private bool IsReadyToSwitch =>
        Unit
            is {
                CanUseSkill: true,
                CanMove: true,
                State.IsOnGround: true,
                CombatManager: { ActiveSkills: not { HasRunningSkill: true }, ReactionManager: not { HasActive: true } }
            };

    public override void HandleEvent(UnitEvent eventType)
    {
        if (eventType == UnitEvent.HealthChanged && IsActive)
            EnterStageOfHealth();
    }

    protected override void EnableOnUnit()
    {
        EnterStageOfHealth();
        Unit.Weapons?.Dropped += StandAsBefore;
    }

    protected override void DisableOnUnit()
    {
        _finishRoutine.Stop();
        Unit.Weapons?.Dropped -= StandAsBefore;
        LeaveStage();
        _currentStageIndex = -1;
    }

    /// A dead unit keeps its stage.
    private void EnterStageOfHealth()
    {
        if (_setStageRoutine.IsPlaying || Unit.Health.Normalize is not (> 0 and var health))
            return;
        for (var i = 0; i < Model.Stages.Count; i++)
        {
            if (health > Model.Stages[i].HealthBorders.X || health < Model.Stages[i].HealthBorders.Y)
                continue;
            if (i == _currentStageIndex)
                return;
            if (IsBeingFinished())
            {
                if (!_finishRoutine.IsPlaying)
                    _finishRoutine.Start(EnterStageAfterFinish());
                return;
            }
            LeaveStage();
            _setStageRoutine.Start(SetStage(i));
            Unit.State.HealthStage = i;
            return;
        }
    }

    private bool IsBeingFinished() => playerProvider.Unit is { IsExist: true } player && player.HasAttribute(Finishing);

    private Routine EnterStageAfterFinish()
    {
        yield return Wait.While(IsBeingFinished);
        EnterStageOfHealth();
    }

    private void LeaveStage()
    {
        if (_currentStageIndex < 0)
            return;
        if (_setStageRoutine.IsPlaying)
        {
            _setStageRoutine.Stop();
            Unit.MadeNonInvulnerable();
            Unit.State.Attributes.TryRemove(Stunned);
        }
        var stage = Model.Stages[_currentStageIndex];
        foreach (var skill in stage.PassiveSkills)
            Unit.CombatManager.PassiveSkills?.Remove(skill);
        foreach (var answer in stage.CounterReactions?.CounterReactions ?? [])
            Unit.CombatManager.CounterReactions?.Remove(answer);
    }

    private Routine SetStage(int index)
    {
        var stage = Model.Stages[_currentStageIndex = index];
        Unit.MadeInvulnerable();
        yield return Wait.For(BeReady());
        Unit.Movement.StopMove();
        if (index > 0 && !stage.WithoutAnimation && stage.EnableStageAnimation is { ParameterName: not "" } change)
            yield return Wait.For(Animate(change));
        if (!Unit.Animator.IsExist)
            yield break;

        StandAs(stage);
        foreach (var skill in stage.PassiveSkills)
            Unit.CombatManager.PassiveSkills?.Add(skill);
        foreach (var answer in stage.CounterReactions?.CounterReactions ?? [])
            Unit.CombatManager.CounterReactions?.Add(answer);
        if (stage.TransitionSkill is { } transition && Unit.CombatManager.ActiveSkills is { } skills)
            yield return Wait.For(Use(transition, skills));
        Unit.MadeNonInvulnerable();
        Unit.Movement.StopMove();
    }

    private Routine BeReady()
    {
        for (var waited = 0f; !IsReadyToSwitch; waited += Clock.Delta)
        {
            if (waited > ChangeStateTimeout)
            {
                DevLogs.LogError(JsonSerializer.Serialize(Unit.GetInfo(), DebugFormat));
                yield break;
            }
            if (Unit.CombatManager.ReactionManager is { } reactions && reactions.ActiveReactions.Any(reaction => reaction is StunnReaction))
                reactions.InterruptAll();
            yield return Wait.Frame;
        }
    }

    private Routine Animate(AnimatorTriggerInfo change)
    {
        Unit.EnemyController?.LookAtTarget();
        Unit.State.Attributes.TryApply(Stunned);
        Unit.Animator.Driver.ResetAllTriggers();
        var duration = Unit.Animator.Driver.GetDuration(change);
        Unit.Animator.SetTrigger(change);
        yield return Wait.Seconds(duration);
        Unit.State.Attributes.TryRemove(Stunned);
    }

    private static Routine Use(ActiveSkillModel transition, IActiveSkillsManager skills)
    {
        var skill = skills.Add(transition);
        if (skill.Status != SkillStatus.Running)
            skill = skills.Use(transition);
        for (var waited = 0f; skill.Status == SkillStatus.Running && waited < ChangeStateTimeout; waited += Clock.Delta)
            yield return Wait.Frame;
        skill.Reset();
    }

    /// Applies the stance of the present stage again, because a change of weapon also changes the stance.
    private void StandAsBefore(WeaponController weapon)
    {
        if (_currentStageIndex >= 0)
            StandAs(Model.Stages[_currentStageIndex]);
    }

    private void StandAs(UnitStage stage) =>
        Unit.Animator.SetStyles(
            stage.CustomMovement is { Enabled: true } own
                ? new(own.IdleDefault, own.IdleSpecial, own.MoveStyle, UnitAnimationStyleType.Battle)
                : Unit.Stats.Preset.BattleStyle,
            startTrigger: false
        );
}
