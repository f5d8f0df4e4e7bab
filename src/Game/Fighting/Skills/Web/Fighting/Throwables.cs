/*
 * Searches for throwable things ahead of a unit and keeps those in the camera's view; a null
 * camera skips that test.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Barrels and crates that a hero can see.
internal static class Throwables
{
    public static bool TryFindAhead(IUnit unit, SceneCamera? camera, Vector2 distance, out List<ThrowableEnvironment> found)
    {
        var isThere = UnitUtils.TryFindComponents(
            unit.Body.Position,
            unit.Body.Forward,
            distance,
            UnitUtils.DestroyableObjectLayer.Name,
            out List<ThrowableEnvironment>? things,
            thing => camera is null || UnitUtils.IsInCameraViewPort(camera, thing.Transform.Position)
        );
        // Callers get an empty list instead of null.
        found = things ?? [];
        return isThere;
    }
}
