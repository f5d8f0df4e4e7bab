namespace Korrin.Units.CoreUnit.Skills;

/// Helpers for threads from a unit's hands.
public static class WebShots
{
    public static IWebRenderer ShootWeb(
        this IUnit unit,
        IWebSpawner webSpawner,
        HumanBone hand,
        Transform to,
        IMathWebData? spawnData = null,
        IMathWebData? destroyData = null
    )
    {
        var web = spawnData is null || destroyData is null ? webSpawner.Spawn() : webSpawner.Spawn(spawnData, destroyData);
        web.Shoot(unit.Animator.Bones.GetBone(hand), to);
        return web;
    }

    /// Removes a thread the given seconds after its arrival.
    public static void LetGoOnArrival(this IWebRenderer web, float seconds) => web.OnSpawnComplete += () => web.Destroy(seconds);

    /// Creates a transform as the end point of a thread.
    public static Transform CreateAnchor(string name, Vector3 position)
    {
        var anchor = new SceneObject(name).Transform;
        anchor.Position = position;
        return anchor;
    }
}
