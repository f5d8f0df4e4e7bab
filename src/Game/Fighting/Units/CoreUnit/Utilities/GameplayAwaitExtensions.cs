namespace Korrin.Units.CoreUnit;

/// Asynchronous helpers for skills and missions.
public static class GameplayAwaitExtensions
{
    private const float SecondsBetweenLooks = 1;

    private static readonly Vector3 GroundPressure = new(0, -10, 0);

    /// Lets the unit fall as long as the condition holds.
    public static async Task ApplyGravityUntilAsync(this IUnit unit, Func<bool> applyUntil)
    {
        while (applyUntil())
        {
            unit.Body.ApplyGravity(Clock.FixedDelta);
            await Wait.FixedStep;
        }
    }

    /// Applies gravity to the unit until cancelled. The cancellation does not throw.
    public static async Task ApplyGravityUntilAsync(this IUnit unit, CancellationToken cancellationToken)
    {
        while (!cancellationToken.IsCancellationRequested)
        {
            unit.Body.ApplyGravity(Clock.FixedDelta);
            await Wait.FixedStep.Unless(cancellationToken);
        }
    }

    public static async Task ApplyVelocityUntilAsync<T>(this IUnit unit, T state, Vector3 velocity, Func<T, bool> applyUntil)
    {
        while (applyUntil(state))
        {
            unit.Body.Velocity = velocity;
            unit.Body.ApplyVelocity(Clock.Delta);
            await Wait.Frame;
        }
    }

    /// Keeps the unit on the ground as long as the skill runs.
    public static Task StickToGroundAsync(this IActiveSkill skill) =>
        skill.Owner.ApplyVelocityUntilAsync(skill, GroundPressure, static skill => skill.Status == SkillStatus.Running);

    public static Task WaitUntilReachPoint(
        this IUnit unit,
        Vector3 point,
        float reachDistance,
        Func<IUnit, bool> extraPredicate,
        CancellationToken token
    ) => WaitUntil(() => Vector3.DistanceSquared(unit.Body.Position, point) <= reachDistance.Sqr() && extraPredicate(unit), token);

    public static Task WaitUntilLeavePoint(
        this IUnit unit,
        Vector3 point,
        float reachDistance,
        Func<IUnit, bool> extraPredicate,
        CancellationToken token
    ) => WaitUntil(() => Vector3.DistanceSquared(unit.Body.Position, point) > reachDistance.Sqr() && extraPredicate(unit), token);

    /// Calls the action once the condition is met. If cancelled before, it does nothing and does not throw.
    public static async Task WaitUntilPassedAndInvokeAsync<TState>(
        this ICondition? condition,
        TState state,
        Action<TState>? invokeAction,
        CancellationToken cancellationToken
    )
    {
        if (condition is { IsPassed: false } && !await IsPassedBefore(condition, cancellationToken))
            return;
        invokeAction?.Invoke(state);
    }

    private static async Task<bool> IsPassedBefore(ICondition condition, CancellationToken cancellationToken)
    {
        var isPassed = false;
        condition.OnChangeState += Look;
        try
        {
            // Some conditions never raise an event, so they are also checked at intervals.
            for (Look(true); !isPassed; Look(true))
                if (!await Wait.Until(() => isPassed, SecondsBetweenLooks).Unless(cancellationToken))
                    return false;
            return true;
        }
        finally
        {
            condition.OnChangeState -= Look;
        }

        void Look(bool _) => isPassed |= condition.IsPassed;
    }

    private static async Task WaitUntil(Func<bool> condition, CancellationToken token) => await Wait.Until(condition).With(token);
}
