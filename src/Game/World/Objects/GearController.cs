namespace Korrin.World;

/// Turns about its own vertical axis, and turns all connected gears: in the opposite direction, and faster the smaller they are.
public sealed class GearController : SceneComponent, IRestorable
{
    private const float SmallestRadius = 0.1f;

    private readonly List<GearController> _connectedGears = [];
    private bool _isActivated;

    /// Before scaling.
    public float OwnRadius { get; init; } = 1;

    /// The gear doesn't turn until it is enabled.
    public bool DisabledByDefault { get; init; }

    /// Gears that are connected to this one from the start.
    public IReadOnlyList<GearController> HardConnectedGears { get; init; } = [];

    public float Radius => Math.Max(OwnRadius * Transform.LocalScale.X, SmallestRadius);
    public bool IsTurning => _isActivated || !DisabledByDefault;

    public void Activate() => _isActivated = true;

    public void Restore()
    {
        _isActivated = false;
        _connectedGears.Clear();
    }

    /// Connects two gears. It is an error if one already drives the other: a ring of gears would turn forever within one frame.
    public void Connect(GearController gear)
    {
        if (gear == this || Drives(gear) || gear.Drives(this))
            Log.Error($"Attempt add circular connection in {SceneObject.Name} by adding {gear.SceneObject.Name}", this);
        else
            _connectedGears.Add(gear);
    }

    /// Degrees.
    public void Rotate(float angle)
    {
        if (!IsTurning)
            return;
        Transform.LocalRotation *= Quaternion.About(Vector3.Up, angle);
        foreach (var gear in HardConnectedGears.InTurn())
            gear.Rotate(-Radius / gear.Radius * angle);
        foreach (var gear in _connectedGears)
            gear.Rotate(-Radius / gear.Radius * angle);
    }

    private bool Drives(GearController gear) =>
        HardConnectedGears.Concat(_connectedGears).Any(driven => driven == gear || driven.Drives(gear));
}

/// Drives a gear, and so all connected ones.
public sealed class GearRotatorController : SceneComponent
{
    /// Degrees a second.
    public float Speed { get; init; } = 30;
    public required GearController Gear { get; init; }

    protected override void OnFrame() => Gear.Rotate(Speed * Clock.Delta);
}
