using Art.City;

namespace Korrin.World;

/// The big wheel turns slowly. Its gondolas stay upright and carry heroes who land on them.
public sealed class WheelRide
{
    private readonly Vehicle[] _gondolas =
    [
        .. Enumerable.Range(0, BigWheel.Gondolas).Select(i => new Vehicle(BigWheel.Gondola, BigWheel.Colors[i % BigWheel.Colors.Length])),
    ];
    private readonly float _heading = MathF.Atan2(BigWheel.Axle.Z.X, BigWheel.Axle.Z.Z);

    public IReadOnlyList<Vehicle> Gondolas => _gondolas;
    public SceneryMover Spokes { get; } = new() { Thing = BigWheel.Spokes.Name };

    public void Turn(double now)
    {
        // The wheel is the helm of the city, which is a ship: it turns further while the city changes its course.
        var turn = BigWheel.TurnAt(now) + (Graphics.Air.Vessel?.Passage ?? 0);
        Spokes.Pose = new() { Trunk = new(turn, 0, 0, 0) };
        Spokes.MoveTo(BigWheel.Axle.Origin, _heading);
        for (var i = 0; i < _gondolas.Length; i++)
            _gondolas[i].Picture.MoveTo(BigWheel.GondolaAt(i, turn), _heading);
    }
}
