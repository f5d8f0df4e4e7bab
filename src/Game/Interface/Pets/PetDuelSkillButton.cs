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

    /// Its own keys, in order.
    public void Show(string skillKey, int number)
    {
        Face.Icon = Icons.GetValueOrDefault(skillKey, "star");
        Face.Text = $"pet_move/{skillKey}";
        Face.Action = $"PetMove{number + 1}";
        if (Input.Map.Actions.ContainsKey(Face.Action))
            Add(new KeyClick { Keys = [.. Input.Action(Face.Action).Bindings.Select(binding => binding.Key)] });
    }

    public void SetCooldown(float remaining01) => CooldownOverlay?.Fill = remaining01.Clamped01;
}
