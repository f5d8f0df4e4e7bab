namespace Korrin.Units;

/// Plays one series of attacks after another while the state is active.
public abstract class EnemyBehaviourSeriesState(
    EnemyController controller,
    EnemyBehaviourStateData state,
    EnemyBehaviourConfiguration configuration
) : EnemyBehaviourAbstractState(controller, state, configuration)
{
    private readonly CoroutineContainer _coroutineContainer = new();
    private readonly float _threatPeak = configuration.UseThreatMaxValue ? 1 : UnitUtils.MinimalThreat;
    private bool _isStateActive;

    protected IBot Bot => EnemyController.Bot;

    protected bool CanBeginSeries =>
        EnemyUnit.CanUseSkill
        && (Configuration.DoNotWaitForSkillCompletions || EnemyUnit.CombatManager.ActiveSkills is not { HasRunningSkill: true });

    private bool IsTargetFinishing => State.Target?.HasAttribute(UnitAttributesUtility.Finishing) == true;

    /// Whether the target was taken far away during the preparation, for example by a ferry. A dash would follow across the city.
    private bool IsTargetFarAway =>
        State.Target is { IsExist: true } target
        && EnemyUnit.HorizontalDistanceToCollider(target) > MathF.Max(Configuration.DetectionDistance, State.KeepInRange.Y);

    public override void Enter()
    {
        _isStateActive = true;
        State.EvasionsInARow = 0;
        EnemyUnit.Body.OnUnitDisable += UnitDisabled;
        NotifyAllies(Configuration.NotifyAlliesDistance);
        SetAgroState(true);
    }

    /// Ends the series. If it was not finished, the attack token is lost.
    public override void Exit()
    {
        _isStateActive = false;
        Bot.Token?.Interrupt();
        Bot.TryReturnToken();
        EnemyUnit.State.ResetThreat();
        _coroutineContainer.Stop();
        EnemyUnit.Body.OnUnitDisable -= UnitDisabled;
    }

    public override void OnUpdate()
    {
        if (_isStateActive && !_coroutineContainer.IsPlaying)
            _coroutineContainer.Start(Routine());
    }

    /// Makes one attempt to attack.
    protected abstract Routine Routine();

    /// Whether the position is suitable for the attack. Checked every frame before a blow.
    protected virtual bool IsInPlace() => true;

    /// Called every frame from the start of the preparation to the end of a blow, to follow the target.
    protected virtual void Watch(bool changeTargets) { }

    protected ISkillsSeries? GetValidSeries()
    {
        if (!EnemyController.SeriesSystem!.TryGetAvailableSeries(out var series))
            return null;
        if (Configuration.UseCustomAttackSeriesCooldown)
            State.AttackCooldown = series.SeriesCooldown;
        return series;
    }

    protected Routine SeriesRoutine(ISkillsSeries series)
    {
        for (var i = 0; i < series.Count; i++)
        {
            var step = series[i];
            State.KeepInRange = step.UseSkillDistance;
            while (!IsInPlace())
                yield return Wait.Frame;

            var delay = RandomUtility.GetRandom(step.UseSkillDelay);
            for (var elapsed = 0f; elapsed < delay; )
            {
                Watch(changeTargets: true);
                elapsed += Clock.Delta;
                EnemyUnit.State.SetThreat(_threatPeak * elapsed / delay);
                yield return Wait.Frame;
            }
            // A series that has begun goes on after the target's finishing move.
            while (i > 0 && IsTargetFinishing)
                yield return Wait.Frame;
            // The attack ends if a boss changes its stage meanwhile, or if the target has begun a finishing move or is gone.
            if (EnemyUnit.HasAttribute(UnitAttributesUtility.Stunned) || IsTargetFinishing || IsTargetFarAway)
            {
                EnemyUnit.State.ResetThreat();
                break;
            }
            EnemyUnit.State.SetThreat(_threatPeak);
            if (step.Skill is { } skill)
            {
                Use(skill);
                while (!step.DoNotWaitForSkillEnd && skill.Status == SkillStatus.Running)
                {
                    Watch(changeTargets: false);
                    yield return Wait.Frame;
                }
            }
            EnemyUnit.State.ResetThreat();
        }
        EnemyController.SeriesSystem!.OnSeriesUsed();
        Bot.Token?.Use();
        Bot.TryReturnToken();
        State.AllowedToAttackTime = Clock.Now + State.AttackCooldown;
    }

    private static void Use(IActiveSkill skill)
    {
        if (skill.Status == SkillStatus.Running)
            skill.TryContinue(skill.UseTrigger);
        else
            skill.Use(ButtonState.None, []);
    }

    private void UnitDisabled(IUnit _) => Exit();
}
