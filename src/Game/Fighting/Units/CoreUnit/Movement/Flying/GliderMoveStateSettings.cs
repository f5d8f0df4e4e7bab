namespace Korrin.Units.CoreUnit;

/// Forces on a glider: metres, seconds, kilograms for each cubic metre of air.
public sealed class GliderMoveStateSettings : Asset
{
    /// What the unit hangs on.
    public EquipmentId? Kite { get; init; }

    /// The least speed at the start.
    public float StartSpeed { get; init; }
    public float MaxSpeed { get; init; }
    public float AirDensity { get; init; }

    /// The drag when the air meets the wings broadside. Min and Max in the names of this value and the next are no limits: either may be
    /// the greater one.
    public float ShapeDragMinCoefficient { get; init; }

    /// The drag when the air meets the wings edge-on. Drag and pull must both be high: with low values the glider keeps swinging up and
    /// down.
    public float ShapeDragMaxCoefficient { get; init; }
    public float UpVectorTurnSpeed { get; init; }
    public float UpVectorResetSpeed { get; init; }
    public float WingsLift { get; init; }

    /// The share of the lift, over the angle between air and body.
    public Curve LiftScale { get; init; } = Curve.Constant(1);
    public float BasePullForce { get; init; }

    /// The factor for the stick when it is pulled back.
    public float DownPullForce { get; init; }
    public float InputPullForce { get; init; }
    public float GravityScale { get; init; }

    /// The greatest roll in degrees.
    public float MaxZRotation { get; init; }
}
