namespace Korrin.Units.CoreUnit;

/// The sounds that go with a unit's movement.
public interface ISoundSystem
{
    void PlayFallingSound();
    void PlaySwingSound();
    void StopFallingSound();
    void StopSwingSound();
}
