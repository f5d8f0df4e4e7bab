/*
 * Saves one hero's level, gadgets, skin and flying energy under the hero's id; a null skin means
 * that none is selected.
 */
namespace Korrin.Common.Metagame.State;

public sealed class CharacterState
{
    public CharacterId Id { get; set; } = null!;
    public int Level { get; set; }
    public GadgetSetState GadgetSet { get; set; } = new();
    public CharacterSkinId? SelectedSkin { get; set; }
    public CharacterFlyEnergyState FlyEnergy { get; set; } = new();
}
