namespace Korrin.UI.Pets;

/// The button for one skill of the player's pet.
public sealed class PetDuelSkillButton : SceneComponent
{
    public required Button Button { get; init; }
    public required ButtonFace Face { get; init; }

    /// Covers the part of the button that is not yet ready.
    public Picture? CooldownOverlay { get; init; }

    /// Names of icons by the skill's key.
    public IReadOnlyDictionary<string, string> Icons { get; init; } = new Dictionary<string, string>();

    /// The number chooses one of the duel's keys for the button.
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
