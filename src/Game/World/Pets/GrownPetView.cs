namespace Korrin.World;

/// Turns the picture of whoever stands beside a pet that has just grown until both are in it: between him and the lens it would not be seen.
internal static class GrownPetView
{
    /// Metres within which somebody has come to see it, and from his feet to his eyes.
    private const float Near = 6;
    private const float Eyes = 1.6f;

    /// Metres from the hero to the lens, and by which the pet is farther from that than he is.
    private const float Room = 4.6f;
    private const float Beyond = 0.5f;

    /// Metres to the side from which on neither hides the other, and to which both are in the picture.
    private const float Aside = 0.7f;
    private const float Edge = 2.4f;

    /// Degrees by which the picture turns, as little as possible.
    private static readonly float[] Turns = [0, 20, -20, 40, -40, 60, -60, 80, -80, 100, -100, 120, -120, 140, -140, 160, -160, 180];

    private static readonly Layers Things = Layers.Of("stage", "Environment", "EnvironmentDecor");

    public static void Show(Vector3 pet, Vector3 hero, IThirdPersonCamera? camera)
    {
        if (camera is null || (pet - hero).Flat.Length() is 0 or > Near)
            return;
        var now = Quaternion.Angles(0, camera.AxisRotations.X, 0) * Vector3.Forward;
        var way = (pet - hero).Flat;
        Vector3[] views = [.. Turns.Select(turn => now.Turned(turn)).Where(ShowsBoth)];
        var view = Array.Find(views, IsFree);
        camera.SetLookDirection(
            view.HasLength ? view
                : views.Length > 0 ? views[0]
                : way,
            isForce: false
        );

        bool ShowsBoth(Vector3 view) =>
            Vector3.Dot(way, view) > Beyond && MathF.Abs(Vector3.Dot(way, Vector3.Cross(Vector3.Up, view))) is > Aside and < Edge;
        bool IsFree(Vector3 view) => !Physics.Cast(new(hero + Vector3.Up * Eyes, -view), Room, Things, out _);
    }
}
