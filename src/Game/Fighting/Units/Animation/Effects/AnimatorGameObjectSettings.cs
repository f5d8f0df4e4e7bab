/*
 * Switches a list of objects on or off together; Enable and Disable ignore the unit, and the two
 * event ids are only held here, not read.
 */
namespace Korrin.Units.Animation;

/// Shows parts of the skin at events of an animation.
public sealed record AnimatorGameObjectSettings : IAnimatorChildsSettings
{
    public IReadOnlyList<SceneObject> Objects { get; init; } = [];
    public AnimatorEventId EnableKeyId { get; init; } = new();
    public AnimatorEventId DisableKeyId { get; init; } = new();

    public void Enable(IUnit? unit) => Set(true);

    public void Disable(IUnit? unit) => Set(false);

    private void Set(bool isOn)
    {
        foreach (var thing in Objects)
            thing.IsActive = isOn;
    }
}
