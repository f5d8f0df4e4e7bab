namespace Korrin.Units.CoreUnit;

/// Forces on a glider: metres, seconds, kilograms for each cubic metre of air.
public sealed class GliderMoveStateSettings : Asset
{
    /// Its button is heard, and does nothing yet.
    public ActiveSkillModel? PullSkillModel { get; init; }
    public float MaxSpeed { get; init; } = 30;
    public float AirDensity { get; init; } = 1.2f;
    public float ShapeDragMinCoefficient { get; init; } = 0.02f;
    public float ShapeDragMaxCoefficient { get; init; } = 0.06f;
    public float UpVectorTurnSpeed { get; init; } = 1.5f;
    public float UpVectorResetSpeed { get; init; } = 2;
    public float WingsLift { get; init; } = 0.08f;
    /// Over the angle between air and body.
    public Curve LiftScale { get; init; } = Curve.Constant(1);
    public float BasePullForce { get; init; } = 8;
    public float DownPullForce { get; init; } = 10;
    public float InputPullForce { get; init; } = 6;
    public float GravityScale { get; init; } = 0.1f;
}
