namespace Korrin.Session.Tutorial;

internal static class TutorialTargets
{
    public static IEnumerable<SceneObject> FindActive(this ITutorialTargetObjectRegistry registry, string tag) =>
        registry.FindTargetObjects(tag).Where(target => target is { IsAlive: true, IsActiveInScene: true });

    /// The first active object of the tag that is a widget; null while that is hidden.
    public static SceneObject? FindButton(this ITutorialTargetObjectRegistry registry, string tag) =>
        registry.FindActive(tag).FirstOrDefault(target => target.Find<UiBox>() is not null);
}
