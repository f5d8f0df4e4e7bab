namespace Korrin.Common.Metagame.Entities;

public interface ICharacterSetFactory
{
    CharacterSet Create(CharacterSetState characterSetState);
}

public sealed class CharacterSetFactory(
    ICharacterFactory characterFactory,
    ICharacterFlyEnergyConfiguration characterFlyEnergyConfiguration
) : ICharacterSetFactory
{
    public CharacterSet Create(CharacterSetState characterSetState) =>
        new(characterSetState, characterFactory, characterFlyEnergyConfiguration);
}
