using System.Runtime.CompilerServices;

namespace Korrin.Common.Metagame.Entities;

/// The heroes who belong to the player or are lent for a while. The same hero is always the same object.
public sealed class CharacterSet(
    CharacterSetState state,
    ICharacterFactory characterFactory,
    ICharacterFlyEnergyConfiguration characterFlyEnergyConfiguration
)
{
    /// The heroes made so far. They live as long as the saved state that they show.
    private static readonly ConditionalWeakTable<CharacterState, Character> Known = [];

    public IReadOnlyList<Character> Characters => [.. state.Characters.Concat(state.TemporaryCharacters).Select(Show)];
    public IReadOnlyList<Character> TemporaryCharacters => [.. state.TemporaryCharacters.Select(Show)];
    public IReadOnlyList<SkillId> PromisedSkills => state.PromisedSkills;
    public Character? SelectedCharacter => state.SelectedCharacter is { } selected ? FindCharacter(selected) : null;

    public Character? FindCharacter(CharacterId characterId) =>
        FindNotTemporaryCharacter(characterId) ?? Find(state.TemporaryCharacters, characterId);

    public Character? FindNotTemporaryCharacter(CharacterId characterId) => Find(state.Characters, characterId.NotEmpty());

    public bool HasCharacter(CharacterId characterId) => FindCharacter(characterId) is not null;

    public bool HasNotTemporaryCharacter(CharacterId characterId) => FindNotTemporaryCharacter(characterId) is not null;

    public bool IsTemporaryCharacter(CharacterId? characterId) => state.TemporaryCharacters.Exists(hero => hero.Id == characterId);

    public bool CanSelectCharacter(CharacterId characterId) => HasCharacter(characterId);

    public Character FindOrCreateNotObtainedCharacter(CharacterId characterId) =>
        FindCharacter(characterId) ?? characterFactory.CreateNotObtained(characterId);

    /// Gives the player a hero for good. A lent hero stays and keeps everything; the higher level counts.
    public Character AddCharacter(CharacterId characterId, int level)
    {
        if (FindCharacter(characterId) is { } hero)
        {
            hero.State.Level = Math.Max(hero.State.Level, level);
            if (state.TemporaryCharacters.RemoveAll(lent => lent.Id == characterId) > 0)
                state.Characters.Add(hero.State);
            return hero;
        }

        var added = Make(characterId, level);
        state.Characters.Add(added.State);
        if (state.Characters.Count == 1)
            state.SelectedCharacter = state.PreviousSelectedCharacter = characterId;
        return added;
    }

    public void SelectCharacter(CharacterId characterId)
    {
        if (!CanSelectCharacter(characterId))
            throw new InvalidOperationException($"The character with id {characterId} can't be selected now");
        if (state.SelectedCharacter == characterId)
            return;
        state.PreviousSelectedCharacter = SelectedCharacter?.Id ?? characterId;
        state.SelectedCharacter = characterId;
    }

    public bool AddTemporaryCharacter(CharacterId characterId, int level)
    {
        if (HasCharacter(characterId))
            return false;
        state.TemporaryCharacters.Add(Make(characterId, level).State);
        return true;
    }

    public void RemoveTemporaryCharacter(CharacterId characterId)
    {
        characterId.NotEmpty();
        state.TemporaryCharacters.RemoveAll(lent => lent.Id == characterId);
        if (SelectedCharacter is not null)
            return;
        SelectCharacter(state.PreviousSelectedCharacter is { } before && HasCharacter(before) ? before : state.Characters[0].Id);
    }

    private Character Make(CharacterId characterId, int level)
    {
        var hero = characterFactory.Create(characterId, level);
        hero.State.FlyEnergy = new() { Energy = characterFlyEnergyConfiguration.MaxEnergy };
        Known.Add(hero.State, hero);
        return hero;
    }

    private Character? Find(List<CharacterState> heroes, CharacterId id) =>
        heroes.Find(hero => hero.Id == id) is { } found ? Show(found) : null;

    private Character Show(CharacterState hero) => Known.GetValue(hero, characterFactory.Create);
}
