namespace Korrin.Camera;

/// Moves three orbits at once.
public static class ThirdPersonCameraUtility
{
    /// Changes each height and each radius by no more than the step.
    public static void MoveTowards(IThirdPersonCameraConfig current, IThirdPersonCameraConfig target, float step)
    {
        current.TopOrbit = MoveTowards(current.TopOrbit, target.TopOrbit, step);
        current.MiddleOrbit = MoveTowards(current.MiddleOrbit, target.MiddleOrbit, step);
        current.BottomOrbit = MoveTowards(current.BottomOrbit, target.BottomOrbit, step);
    }

    public static void Lerp(IThirdPersonCameraConfig current, IThirdPersonCameraConfig start, IThirdPersonCameraConfig target, float share)
    {
        current.TopOrbit = Lerp(start.TopOrbit, target.TopOrbit, share);
        current.MiddleOrbit = Lerp(start.MiddleOrbit, target.MiddleOrbit, share);
        current.BottomOrbit = Lerp(start.BottomOrbit, target.BottomOrbit, share);
    }

    public static Orbit MoveTowards(Orbit orbit, Orbit target, float step) =>
        new(float.MoveTowards(orbit.Height, target.Height, step), float.MoveTowards(orbit.Radius, target.Radius, step));

    public static Orbit Lerp(Orbit orbit, Orbit target, float share) =>
        new(float.Blend(orbit.Height, target.Height, share), float.Blend(orbit.Radius, target.Radius, share));
}
