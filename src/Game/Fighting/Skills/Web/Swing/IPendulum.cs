namespace Korrin.Units.CoreUnit.Skills;

/// Moves a unit that swings on a thread. In each frame first apply the forces, then the step.
public interface IPendulum
{
    /// Degrees from the vertical: below 0 on the way down, above on the way up.
    float Angle { get; }
    Vector3 CurrentStatePosition { get; }
    void Initialize(IUnit unit, Vector3 pivot, SwingDebugSettings swingDebugSettings);
    void UpdatePosition(float deltaTime, Vector3 cameraDirection, Vector3 stickInput);
    void CalculateForces(float deltaTime, Vector3 cameraDirection, Vector3 stickInput);
}
