namespace Korrin.UI.Pets;

/// One thing that the player's pet can do.
public sealed class PetDuelSkillButton : SceneComponent
{
    public required Button Button { get; init; }
    public required ButtonFace Face { get; init; }
    /// Covers what is not yet ready.
    public Picture? CooldownOverlay { get; init; }
    /// By the skill's key.
    public IReadOnlyDictionary<string, string> Icons { get; init; } = new Dictionary<string, string>();

    public void Show(string skillKey) => Face.Icon = Icons.GetValueOrDefault(skillKey, "star");
    public void SetCooldown(float remaining01) => CooldownOverlay?.Fill = remaining01.Clamped01;
}
