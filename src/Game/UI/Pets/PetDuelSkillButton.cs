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

    /// With the keys of that number.
    public void Show(string skillKey, int number)
    {
        Face.Icon = Icons.GetValueOrDefault(skillKey, "star");
        var action = $"Pet{number + 1}";
        if (!Input.Map.Actions.TryGetValue(action, out var bindings)) return;
        Face.Action = action;
        Add(new KeyClick { Keys = [.. bindings.Select(binding => binding.Key)] });
    }

    public void SetCooldown(float remaining01) => CooldownOverlay?.Fill = remaining01.Clamped01;
}
