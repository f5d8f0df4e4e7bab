namespace Korrin.Units.CoreUnit;

/// Holds a hero's skin, and takes it round the pent roofs that the body goes through.
public sealed class SkinCarrier : UnitComponent
{
    private Vector3 _way;

    protected override void OnLateFrame()
    {
        var way = PentRoofs.WayOut(Unit.Body);
        if (way != Vector3.Zero)
            Transform.Position = Unit.Body.Position + way;
        else if (_way != Vector3.Zero)
            Transform.LocalPosition = Vector3.Zero;
        _way = way;
    }
}
