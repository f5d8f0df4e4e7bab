namespace Korrin.Units.CoreUnit.Skills;

/// A bike that knows the way. Runs over whom it meets, and keeps to the ground.
public sealed class RiderlessBike(SceneObject template, Container services)
{
    private const float GroundReach = 3;
    private static readonly Layers Ground = Layers.Of("stage", "Environment");

    private SceneObject? _bike;

    public Vector3 Position => _bike?.Transform.Position ?? default;

    public void Come(IUnit owner, Vector3 place, Vector3 way, DamageObject damage, DamageObject touch)
    {
        Leave();
        _bike = template.Copy(new(place, Quaternion.Look(way.Flat)), null, services);
        if (touch.Data.Damage > 0) _bike.GetOrAdd<BikeCollider>().StartCheckHit(owner, damage);
    }

    public void RideTo(Vector3 place)
    {
        if (_bike is not { IsAlive: true } bike) return;
        if (Physics.Cast(new(place + Vector3.Up * GroundReach / 2, Vector3.Down), GroundReach, Ground, out var ground)) place = ground.Point;
        var way = place - bike.Transform.Position;
        bike.Transform.Place = new(place, way.Flat.HasLength ? Quaternion.Look(way) : bike.Transform.Rotation);
    }

    public void Leave()
    {
        _bike?.Destroy();
        _bike = null;
    }
}
