/*
 * Gives the climbing skills a shared routine that overwrites the body's position and rotation
 * frame by frame.
 */
namespace Korrin.Units.CoreUnit.Skills;

internal static class ClimbSkillExtensions
{
    /// Moves and turns the body in a straight line, without collisions.
    public static Routine EaseBody(this IUnit unit, Vector3 position, Quaternion rotation, float seconds, Action? beforeStep = null)
    {
        var body = unit.Body.Transform;
        var fromPosition = body.Position;
        var fromRotation = body.Rotation;
        // Time grows before the share is taken, so the last step lands exactly on the target. With
        // 0 seconds the body doesn't move.
        for (var time = 0f; time < seconds; )
        {
            beforeStep?.Invoke();
            time += Clock.Delta;
            var share = (time / seconds).Clamped01;
            body.Rotation = Quaternion.Lerp(fromRotation, rotation, share);
            body.Position = Vector3.Blend(fromPosition, position, share);
            yield return Wait.Frame;
        }
    }
}
