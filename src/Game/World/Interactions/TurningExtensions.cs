namespace Korrin.World;

internal static class TurningExtensions
{
    /// Turns an object on the spot towards a point.
    public static async Task TurnToAsync(this Transform turned, Vector3 point, float duration, CancellationToken token)
    {
        var way = (point - turned.Position).Flat;
        if (way.IsZero())
            return;
        var from = turned.Rotation;
        var to = Quaternion.Look(way);
        await FrameTaskExtensions.LerpAsync(duration, share => turned.Rotation = Quaternion.Slerp(from, to, share), token: token);
    }
}
