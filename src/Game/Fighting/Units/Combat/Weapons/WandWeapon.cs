namespace Korrin.Units.CoreUnit.Combat;

/// A wand, which may give spells its own colour.
public sealed class WandWeapon : ShootingWeapon
{
    public bool OverrideSpellColor { get; init; }
    public Color SpellColor { get; init; } = Color.White;
}
