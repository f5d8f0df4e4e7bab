/*
 * Gives the companion states empty lifecycle methods to override and the shared search for
 * targets. A state calls DetectTarget in its update: it first drops targets that are no longer
 * worth attacking and may choose the best one, then refreshes the list from the enemies around
 * when the delay is over. The result goes into the shared state data, where the transitions and
 * the other states read it.
 */
namespace Korrin.Units;

/// The base of all companion states: finds enemies and chooses a target.
public abstract class CompanionBehaviourAbstractState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration
) : IBaseState
{
    protected CompanionBehaviourConfiguration Configuration => configuration;
    protected CompanionController CompanionController => controller;
    protected IUnit CompanionUnit { get; } = controller.Unit;
    protected CompanionBehaviourStateData State => state;

    public virtual void Enter() { }

    public virtual void Exit() { }

    public virtual void OnUpdate() { }

    public virtual void OnLightUpdate() { }

    public virtual void OnFixedUpdate() { }

    /// Searches for enemies that take part in a fight.
    protected void DetectTarget(bool changeTargets)
    {
        // Choosing comes before searching, so an enemy added below can become the target at the
        // next call at the earliest.
        ChooseTarget(changeTargets);
        if (state.Target is null)
            state.LastTargetDetectTime = 0;
        if (!state.IsInitialized || Clock.Now < state.LastTargetDetectTime + configuration.DetectDelay)
            return;
        state.LastTargetDetectTime = Clock.Now;
        var enemies = CompanionUnit.CombatManager.EnemyAround;
        for (var i = 0; i < enemies.Count; i++)
        {
            // An enemy that moved out of DetectionDistance is dropped here, which also clears
            // Target if it was the target.
            if (IsTargetDetected(enemies[i]))
                state.AddTarget(enemies[i]);
            else
                state.RemoveTarget(enemies[i]);
        }
    }

    private bool IsTargetDetected(IUnit unit) =>
        IsWorthAttacking(unit) && CompanionUnit.DistanceBetweenCenters(unit) < configuration.DetectionDistance;

    /// Units that fight or were called into the fight. A unit that a boss grows does not attack, but it protects the boss.
    private static bool IsWorthAttacking(IUnit unit) =>
        unit.IsExist
        && (unit.State.HasAgro || unit.HasAttribute(UnitAttributesUtility.AdditionalUnit))
        && !unit.HasAttribute(UnitAttributesUtility.Invulnerable);

    private void ChooseTarget(bool changeTargets)
    {
        // Runs backwards because RemoveTarget shifts the later entries down.
        for (var i = state.TargetsAround.Count - 1; i >= 0; i--)
        {
            var target = state.TargetsAround[i];
            if (!IsWorthAttacking(target) || target.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
                state.RemoveTarget(target);
        }
        // Without an available series there is nothing to score with, so the present target stays.
        if (!changeTargets || !controller.SeriesSystem!.TryGetAvailableSeries(out var series))
            return;

        var best = default(IUnit);
        // Starts below 0 so that a score of 0 can still win. Equal scores keep the target detected
        // earlier.
        var bestScore = -1f;
        for (var i = 0; i < state.TargetsAround.Count; i++)
        {
            var score = CompanionUnit.GetAttackScore(state.TargetsAround[i], series);
            if (score > bestScore)
            {
                best = state.TargetsAround[i];
                bestScore = score;
            }
        }
        state.Target = best;
    }
}
