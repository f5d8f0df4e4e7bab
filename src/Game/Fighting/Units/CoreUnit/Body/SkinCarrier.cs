namespace Korrin.Units.CoreUnit;

/// Holds a hero's skin: takes it round the pent roofs that the body goes through, and up on the low walls round roofs.
public sealed class SkinCarrier : UnitComponent
{
    /// Metres a second on level ground: who runs over a low wall barely rises.
    private const float StepSpeed = 2.5f;

    private Vector3 _way;
    private float _rise;
    private float _height;

    protected override void OnLateFrame()
    {
        var feet = Unit.Body.Position;
        var rise = Parapets.Rise(feet);
        // Who lands on a wall, or leaps from it, does not go through it first.
        var leap = rise > _rise ? _height - feet.Y : feet.Y - _height;
        _rise = float.MoveTowards(_rise, rise, StepSpeed * Clock.Delta + MathF.Max(leap, 0));
        _height = feet.Y;
        var way = PentRoofs.WayOut(Unit.Body) + Vector3.Up * _rise;
        if (way != Vector3.Zero)
            Transform.Position = feet + way;
        else if (_way != Vector3.Zero)
            Transform.LocalPosition = Vector3.Zero;
        _way = way;
    }
}
