/*
 * Joins the saved unlock sequence with the heroes who have joined. Each Get builds a new
 * CharacterUnlock, and the overload with an id asks it about one hero.
 */
namespace Korrin.Common.Metagame.Services;

public interface ICharacterUnlockProvider
{
    CharacterUnlock Get();
    ICharacterUnlockItemInfo Get(CharacterId characterId);
    IReadOnlyList<CharacterId> GetCharactersForUnlock();
}

public sealed class CharacterUnlockProvider(IGameStateStorage gameStateStorage) : ICharacterUnlockProvider
{
    public CharacterUnlock Get()
    {
        var state = gameStateStorage.Get();
        // Lent heroes are kept in another list and are not passed on, so a loan does not count as
        // having the hero.
        return new(state.CharacterUnlock, [.. state.CharacterSet.Characters.Select(hero => hero.Id)]);
    }

    public ICharacterUnlockItemInfo Get(CharacterId characterId) => Get().GetCharacterUnlockSequenceItemState(characterId);

    /// <summary>
    /// The whole sequence in its saved order, with heroes already obtained left in.
    /// </summary>
    public IReadOnlyList<CharacterId> GetCharactersForUnlock() =>
        [.. gameStateStorage.Get().CharacterUnlock.UnlockSequence.Sequence.Select(item => item.CharacterId)];
}
