namespace Korrin.Session;

/// The energy that each hero has for flying. It decreases in the air and is restored after a while.
public interface ICharacterFlyEnergyController
{
    /// Families of skills that use the energy for flying; their buttons show it.
    IReadOnlyList<string> VerticalSkillFamilies { get; }
    event Action? OnEnergyChanged;

    /// The energy of the hero in play; 0 while there is none.
    float CurrentCharacterFlyEnergy { get; }

    /// The time until the energy is full again; below 0 when it is due already.
    TimeSpan CurrentCharacterRemainingTime { get; }
    void RestoreEnergy();
    void ResetEnergyByCheat();
    void EmptyEnergyByCheat();
}
