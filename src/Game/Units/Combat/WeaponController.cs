namespace Korrin.Units.CoreUnit.Combat;

/// A weapon in the world or in a hand.
public class WeaponController : SceneComponent
{
    public WeaponPreset? Preset { get; init; }
}
