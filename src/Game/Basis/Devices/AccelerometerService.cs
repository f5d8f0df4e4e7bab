namespace Korrin.Infrastructure;

/// How the player shakes the device.
public interface IAccelerometerService
{
    void Enable();
    void Disable();

    /// The movement without gravity; zero while it is off.
    Vector3 GetAcceleration();
}

/// On a desk, shaking the mouse shakes the device.
public sealed class AccelerometerService : IAccelerometerService
{
    /// The way of the mouse in one frame, as a share of the screen's height, that counts as one g.
    private const float ShareOfScreen = 0.04f;

    private bool _isOn;

    public void Enable() => _isOn = true;

    public void Disable() => _isOn = false;

    public Vector3 GetAcceleration()
    {
        if (!_isOn || Screen.Size.Y <= 0)
            return Vector3.Zero;
        var way = Input.PointerDelta / (Screen.Size.Y * ShareOfScreen);
        return new(way.X, way.Y, 0);
    }
}
