/*
 * Switches the scene object of a named bone on and off, with both directions going through Set.
 */
namespace Korrin.Units.Animation;

/// Shows an object on a bone.
public sealed record AnimatorBoneSettings : IAnimatorChildsSettings
{
    public string BoneName { get; init; } = "";
    public AnimatorEventId EnableKeyId { get; init; } = new();
    public AnimatorEventId DisableKeyId { get; init; } = new();

    public void Enable(IUnit? unit) => Set(unit, true);

    public void Disable(IUnit? unit) => Set(unit, false);

    private void Set(IUnit? unit, bool isOn)
    {
        // A missing unit, animator or bone is skipped without an error.
        if (unit?.Animator?.Bones is { } bones && bones.TryGetBone(BoneName, out var bone))
            bone.SceneObject.IsActive = isOn;
    }
}
