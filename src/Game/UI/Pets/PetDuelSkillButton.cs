namespace Korrin.UI.Pets;

/// One thing that the player's pet can do.
public sealed class PetDuelSkillButton : SceneComponent
{
    private static readonly Key[][] Keys = [[Key.Digit1, Key.PadWest], [Key.Digit2, Key.PadNorth], [Key.Digit3, Key.PadSouth], [Key.Digit4]];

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
        if (number < Keys.Length) Add(new KeyClick { Keys = Keys[number] });
    }

    public void SetCooldown(float remaining01) => CooldownOverlay?.Fill = remaining01.Clamped01;
}
