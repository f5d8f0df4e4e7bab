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
    void HandleAction(Action? returnToIdle);
    void CancelSpecialIdle(Action? returnToIdle);
}
