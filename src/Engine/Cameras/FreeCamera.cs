namespace Engine.Cameras;

/// Flies with the keys and looks round with the mouse. For looking at scenes without a game.
public sealed class FreeCamera : SceneComponent
{
    private const float Speed = 18;
    private const float FastSpeed = 90; // metres a second
    private const float DegreesPerPixel = 0.12f;
    private const float StickSpeed = 130; // degrees a second

    private Vector2 _look;

    protected override void OnEnabled() =>
        _look = new(Transform.Angles.Y, Transform.Angles.X > 180 ? Transform.Angles.X - 360 : Transform.Angles.X);

    protected override void OnFrame()
    {
        var input = Current.Input;
        var delta = Current.Clock.RealDelta;
        if (input.IsDown(Key.MouseRight))
            _look += new Vector2(input.PointerDelta.X, -input.PointerDelta.Y) * DegreesPerPixel;
        _look += new Vector2(Axis(Key.Left, Key.Right), Axis(Key.Up, Key.Down)) * StickSpeed * delta;
        _look.Y = Math.Clamp(_look.Y, -89, 89);
        Transform.Rotation = Quaternion.Angles(_look.Y, _look.X, 0);

        var way = new Vector3(Axis(Key.A, Key.D), Axis(Key.Q, Key.E), Axis(Key.S, Key.W));
        Transform.Position += Transform.Rotation * way * (input.IsDown(Key.LeftShift) ? FastSpeed : Speed) * delta;

        float Axis(Key less, Key more) => (input.IsDown(more) ? 1 : 0) - (input.IsDown(less) ? 1 : 0);
    }
}
