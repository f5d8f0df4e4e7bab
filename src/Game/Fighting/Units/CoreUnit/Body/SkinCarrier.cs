namespace Korrin.Units.CoreUnit;

/// Moves a hero's skin relative to the body: round pent roofs that the body passes through, and on to the low walls round roofs.
public sealed class SkinCarrier : UnitComponent
{
    /// Metres a second that the skin rises on level ground. During a run over a low wall it hardly rises.
    private const float StepSpeed = 2.5f;

    private Vector3 _way;
    private float _rise;
    private float _height;

    protected override void OnLateFrame()
    {
        var feet = Unit.Body.Position;
        var rise = Parapets.Rise(feet);
        // When the body jumps on to a wall or off it, the skin follows at once. Otherwise it would first pass through the wall.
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
