namespace Korrin.Units.Animation;

/// Lets a unit that is left alone stretch and look around.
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
