/*
 * Turns the movement that the hero had before the skill into a run on the wall. The sequence looks
 * for a wall, moves the body up to it, redirects the stored velocity and then applies WallRunning.
 * Without a wall it only waits a frame.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Turns to the wall and runs along it at the same speed.
public sealed class BeginWallRunningSkill(IUnit unit, BeginWallRunningSkillModel data, IConfigProviderService configProviderService)
    : AbstractActiveSkill<BeginWallRunningSkillModel>(unit, data, configProviderService)
{
    private static readonly IReadOnlyList<UnitAttribute> AttributesToRemoveOnFinal = [BeginWallRunning, WallRunningJump];

    private Vector3 _cachedSpeed;

    protected override void OnBeforeUse(ButtonState buttonState) => _cachedSpeed = UnitBody.Velocity;

    protected override Routine SkillSequence()
    {
        var (isFound, wall) = Unit.Detector.IsAvailableWallRunning();
        if (isFound)
        {
            // The body is moved close to the wall, so that the wall is detected at every step.
            UnitBody.Move(-wall.Normal.Flat * MathF.Max(wall.Distance - UnitBody.Radius, 0));
            UnitBody.Forward = -wall.Normal.Flat;
            UnitBody.Velocity = GetVelocityDirection(wall.Normal, _cachedSpeed) * _cachedSpeed.Length();
            yield return Wait.Frame;
            Unit.State.Attributes.TryApply(WallRunning);
        }
        yield return Wait.Frame;
    }

    /// <summary>
    /// WallRunning is not in this list, so the run outlasts this skill.
    /// </summary>
    protected override void FinalizeSkill() => Unit.State.Attributes.TryRemove(AttributesToRemoveOnFinal);

    private Vector3 GetVelocityDirection(Vector3 wallNormal, Vector3 speed)
    {
        var direction = speed.Normalized;
        // With a factor of 0.8, a hero moving straight at the wall (1) runs up, and one at 45
        // degrees (0.71) runs along it.
        if (Vector3.Dot(-wallNormal, direction) >= Data.UpMovementFactor)
            return Vector3.Up;
        var along = direction.Without(wallNormal);
        if (along.Y < 0 || along.Y <= Data.HorizontalDirectionFactor)
            along.Y = 0;
        // A fall straight down a vertical wall has no direction left once Y is 0, so it becomes a
        // run upwards.
        return along.HasLength ? along.Normalized : Vector3.Up;
    }
}
