namespace Korrin.Units.CoreUnit.Skills;

/// A motorbike without a rider. It follows the ground and hits the units in its way.
public sealed class RiderlessBike(SceneObject template, Container services)
{
    private const float GroundReach = 3;

    private SceneObject? _bike;
    private Quaternion _heading;

    public Vector3 Position => _bike?.Transform.Position ?? default;

    public void Come(IUnit owner, Vector3 place, Vector3 way, DamageObject damage)
    {
        Leave();
        _heading = Quaternion.Look(way.Flat);
        _bike = template.Copy(new(place, _heading), null, services);
        _bike.GetOrAdd<BikeCollider>().StartCheckHit(owner, damage);
    }

    public void RideTo(Vector3 place) => RideTo(place, Quaternion.Identity);

    /// Moves the bike to a place and turns it in the direction of its movement, plus the skid.
    public void RideTo(Vector3 place, Quaternion skid)
    {
        if (_bike is not { IsAlive: true } bike)
            return;
        place = Ground.At(place, GroundReach / 2, GroundReach / 2);
        var way = place - bike.Transform.Position;
        if (way.Flat.HasLength)
            _heading = Quaternion.Look(way);
        bike.Transform.Place = new(place, _heading * skid);
    }

    public void Leave()
    {
        _bike?.Destroy();
        _bike = null;
    }
}
