using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

/// Leads a unit from zero health to death, and revives it. Derived classes define what happens afterwards.
public abstract class AbstractDeathHandler(IUnit unit, ISignalObserver signalObserver) : IDeathHandler
{
    /// Seconds after which a dying unit is killed, if nothing else handles its death.
    private const float LongestDyingSeconds = 1;

    private readonly CoroutineContainer _deathGuard = new();
    private UnitDeathListener? _deathListener;

    public event Action<IUnit>? OnDead;
    public event Action<IUnit>? OnDeathFinished;
    public event Action<IUnit>? OnRevive;

    protected IUnit Unit => unit;

    public void Begin()
    {
        unit.State.Attributes.TryApply(Dying);
        Guard();
    }

    public void StopDeathRequest()
    {
        _deathListener?.Clear();
        _deathListener = null;
    }

    public void RequestDeath(bool waitForSkillComplete)
    {
        unit.State.SetSelectedMount(null);
        if (!unit.HasAttribute(Dying))
            return;
        StopDeathRequest();
        Guard();
        if (CanReactionsHandleDeathSelf())
            return;
        if (waitForSkillComplete)
            _deathListener = new(unit, unit.Stats.LastHit.Damage?.TemporaryData.Skill);
        else
            Death();
    }

    public void Death()
    {
        if (!unit.IsExist || !unit.HasAttribute(Dying) || unit.State.IsDead)
            return;
        OnDead?.Invoke(unit);
        _deathListener = null;
        "UnitDeath".LogWithCategory($"Unit {unit} is dying");
        unit.Animator.Death(true, unit.Stats.LastHit.DeathId);
        unit.State.SetHealth(0);
        unit.State.Attributes.TryApply(Dead);
        unit.CombatManager.ActiveSkills?.InterruptAll();
        unit.CombatManager.ReactionManager?.InterruptAll();
        unit.Movement?.StopMove();
        unit.Body.Velocity = Vector3.Zero;
        unit.UseTransparentLayer();
        unit.Events.Fire(new UnitDeathSignal(unit));
        GlobalAudioPlayer.PlaySFXAtPosition(unit.DeathSound, unit.Body.Position);
        OnDeathComplete();
    }

    public void ForceDeath()
    {
        var health = unit.Health.MaxHp;
        // An enemy who was struck down in the air may die once more by the fall, but has dropped their cash.
        if (unit.Health.Subtract(health) > 0)
            signalObserver.Fire(new SubtractUnitHealthSignal(unit, unit, health, []));
        // Only enemies lose their skills. A hero is revived with all of them.
        if (!unit.IsPlayer())
        {
            unit.CombatManager.ActiveSkills?.Clear();
            unit.CombatManager.PassiveSkills?.Clear();
        }
        unit.State.Attributes.TryApply(Dying);
        RequestDeath(false);
    }

    public void Revive()
    {
        if (!unit.HasAnyAttribute(DeadAttributes))
            return;
        EndDying();
        unit.Health.Restore();
        unit.State.Attributes.Reset();
        unit.RestoreLayer();
        unit.IsActive = true;
        unit.State.Attributes.TryRemove([Laying, StandingUp]);
        unit.RestorePassiveSkillAttributes();
        unit.CombatManager.PassiveSkills?.Refresh();
        StartAnew();
        unit.Animator.Driver.ResetAllTriggers();
        unit.Animator.Death(false, 0);
        unit.Animator.InterruptToIdle();
        OnRevive?.Invoke(unit);
    }

    /// Shows the visible effects after the death.
    protected abstract void OnDeathComplete();

    protected virtual void StartAnew() { }

    protected void FireDeathCompleteEvent() => OnDeathFinished?.Invoke(unit);

    /// Stops everything that would kill a dying unit. Without the attribute, reactions and skills that end now kill nobody.
    private void EndDying()
    {
        unit.State.Attributes.TryRemove(Dying);
        unit.CombatManager.InterruptAll();
        _deathGuard.Stop();
        StopDeathRequest();
    }

    private void Guard()
    {
        if (!_deathGuard.IsPlaying)
            _deathGuard.Start(DieIfForgotten());
    }

    /// Kills a dying unit when the action that should have done so was cancelled, for example a fall or the rest of a combo.
    private Routine DieIfForgotten()
    {
        for (var unhandled = 0f; unhandled < LongestDyingSeconds; unhandled = IsHandled() ? 0 : unhandled + Clock.Delta)
        {
            yield return Wait.Frame;
            if (!unit.IsExist || !unit.HasAttribute(Dying) || unit.State.IsDead)
                yield break;
        }
        Death();

        bool IsHandled() =>
            _deathListener is { IsRunning: true }
            || unit.HasAttribute(Stunned)
            || unit.CombatManager.ReactionManager?.ActiveReactions.Any() == true;
    }

    /// Whether a running or coming reaction kills the dying unit itself. CheckDeathReaction does not count, because it only waits for a
    /// skill.
    private bool CanReactionsHandleDeathSelf() =>
        unit.CombatManager.ReactionManager is { } reactions
        && reactions
            .ActiveReactions.Concat(reactions.StoredSequence)
            .Any(reaction => reaction is { HasDeathValidator: true } and not CheckDeathReaction);
}
