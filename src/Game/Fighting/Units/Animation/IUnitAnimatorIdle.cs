namespace Korrin.Units.Animation;

/// Plays special idle animations when a unit has done nothing for a while.
public interface IUnitAnimatorIdle
{
    void StartExecutor(
        Func<bool> hasSpecialIdle,
        Func<bool> canStartSpecialIdle,
        Func<float> playSpecialIdle,
        Func<bool> hasRunningSkill,
        Action returnToIdle
    );
    void StopExecutor();

    /// Reports an action of the unit: the waiting time starts again, and a special idle animation ends.
    void HandleAction(Action? returnToIdle);

    /// Ends a special idle animation and then calls the action. Without such an animation it does nothing.
    void CancelSpecialIdle(Action? returnToIdle);
}
