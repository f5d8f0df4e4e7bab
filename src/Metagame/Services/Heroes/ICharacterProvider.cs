/*
 * Builds heroes from the saved character set and finds them by various ids. The Find overloads
 * turn a gadget, skill or outfit id into a hero id through the configuration, and then search the
 * set. The lists of obtained heroes start from saved entries and pass through Show, while GetAll
 * starts from the configuration.
 */
namespace Korrin.Common.Metagame.Services;

/// Finds heroes by their own id, or by that of a gadget, skill or outfit.
public interface ICharacterProvider
{
    /// A hero, at level 0 when the player does not have them.
    Character Get(CharacterId characterId);
    Character? Find(GadgetId gadgetId);
    Character? Find(SkillId skillId);
    Character? Find(CharacterSkinId characterSkinId);
    IReadOnlyList<Character> GetObtained();

    /// The obtained heroes who stay: lent ones are left out.
    IReadOnlyList<Character> GetNotTemporary();
    IReadOnlyList<Character> GetAll();
}

public sealed class CharacterProvider(
    IGameStateStorage gameStateStorage,
    ICharacterSetFactory characterSetFactory,
    ICharacterConfiguration characterConfiguration,
    IGadgetConfiguration gadgetConfiguration,
    ICharacterSkillConfiguration characterSkillConfiguration,
    ICharacterSkinConfiguration characterSkinConfiguration
) : ICharacterProvider
{
    /// <summary>
    /// Asks the factory for a set on each access, from the state as it is then. Show takes it once
    /// and uses it for its whole list.
    /// </summary>
    private CharacterSet Heroes => characterSetFactory.Create(gameStateStorage.Get().CharacterSet);

    public Character Get(CharacterId characterId) => Heroes.FindOrCreateNotObtainedCharacter(characterId);

    /// <summary>
    /// The other overloads end here. It gives null for a hero the player does not have, where Get
    /// makes one up.
    /// </summary>
    public Character? Find(CharacterId characterId) => Heroes.FindCharacter(characterId);

    public Character? Find(GadgetId gadgetId) => Find(gadgetConfiguration.GetCharacter(gadgetId));

    /// <summary>
    /// A skill without an owner gives null.
    /// </summary>
    public Character? Find(SkillId skillId) => characterSkillConfiguration.TryGetOwnerId(skillId, out var owner) ? Find(owner) : null;

    public Character? Find(CharacterSkinId characterSkinId) => Find(characterSkinConfiguration.GetCharacter(characterSkinId));

    /// <summary>
    /// Heroes who have joined come first, lent ones after them.
    /// </summary>
    public IReadOnlyList<Character> GetObtained()
    {
        var saved = gameStateStorage.Get().CharacterSet;
        return Show(saved.Characters.Concat(saved.TemporaryCharacters));
    }

    public IReadOnlyList<Character> GetNotTemporary() => Show(gameStateStorage.Get().CharacterSet.Characters);

    /// <summary>
    /// Goes through Get, so heroes the player does not have are in the list too, at level 0.
    /// </summary>
    public IReadOnlyList<Character> GetAll() => [.. characterConfiguration.GetAllCharacters().Select(Get)];

    private IReadOnlyList<Character> Show(IEnumerable<CharacterState> saved)
    {
        var heroes = Heroes;
        // The filter has to come first: a saved hero whom the configuration does not know is left
        // out before the lookup, whose result is taken as not null.
        return [.. saved.Where(hero => characterConfiguration.IsExists(hero.Id)).Select(hero => heroes.FindCharacter(hero.Id)!)];
    }
}
