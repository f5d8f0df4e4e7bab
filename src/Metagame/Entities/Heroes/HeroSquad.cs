using R3;

namespace Korrin.Common.Metagame.Entities;

/// The heroes between whom the player changes. One who is lent hides the others until they are added again, or until the lent one leaves.
public interface IHeroSquad
{
    /// The members whom the player sees.
    ReactiveList<IHeroSquadMember> Members { get; }

    /// The members, also hidden and removed ones. They are collected anew when a lent hero leaves.
    IReadOnlyList<IHeroSquadMember> AllHeroSquadMembers { get; }
    bool HasTemporaryCharacter { get; }
    void AddMember(CharacterId characterId);
    void AddTemporaryMember(CharacterId characterId);
    void RemoveMember(CharacterId characterId);
    void RemoveAllTemporaryMember();
    IHeroSquadMember? FindMember(CharacterId characterId);
}

public sealed class HeroSquad : IHeroSquad, IHasState<HeroSquadState>
{
    private readonly CharacterSet _characterSet;
    private readonly SkillSet _skillSet;
    private readonly ICharacterConfiguration _characterConfiguration;
    private readonly ICharacterSkillConfiguration _characterSkillConfiguration;
    private readonly List<IHeroSquadMember> _all = [];

    /// Heroes keep the energy for their big finish, whoever is lent or leaves meanwhile.
    private readonly Dictionary<CharacterId, ReactiveProperty<int>> _energy = [];

    public HeroSquad(
        HeroSquadState state,
        CharacterSet characterSet,
        SkillSet skillSet,
        ICharacterConfiguration characterConfiguration,
        ICharacterSkillConfiguration characterSkillConfiguration
    )
    {
        State = state;
        _characterSet = characterSet;
        _skillSet = skillSet;
        _characterConfiguration = characterConfiguration;
        _characterSkillConfiguration = characterSkillConfiguration;
        Rebuild();
    }

    public HeroSquadState State { get; }
    public ReactiveList<IHeroSquadMember> Members { get; } = new();
    public IReadOnlyList<IHeroSquadMember> AllHeroSquadMembers => _all;
    public bool HasTemporaryCharacter { get; private set; }

    public IHeroSquadMember? FindMember(CharacterId characterId) => Members.FirstOrDefault(member => member.CharacterId == characterId);

    public void AddMember(CharacterId characterId)
    {
        var saved = State.Members.Find(member => member.CharacterId == characterId);
        if (saved is null)
            State.Members.Add(saved = new() { CharacterId = characterId });
        // A hero whom a lent one hides comes back with the same wounds and energy.
        if (HasTemporaryCharacter && _all.Find(member => member is HeroSquadMember known && known.State == saved) is { } hidden)
            Members.Add(hidden);
        else
            Show(saved);
    }

    public void RemoveMember(CharacterId characterId)
    {
        if (FindMember(characterId) is not { } member)
            return;
        State.Members.RemoveAll(saved => saved.CharacterId == characterId);
        Members.Remove(member);
    }

    public void AddTemporaryMember(CharacterId characterId)
    {
        var known = FindMember(characterId);
        HasTemporaryCharacter = true;
        Hide();
        if (known is null)
        {
            Show(new() { CharacterId = characterId });
            return;
        }
        known.HealthNormalized.Value = 1;
        Members.Add(known);
    }

    public void RemoveAllTemporaryMember()
    {
        if (!HasTemporaryCharacter)
            return;
        HasTemporaryCharacter = false;
        Rebuild();
    }

    /// Heroes that this version of the game doesn't know stay in the saved game, but not in the squad.
    private void Rebuild()
    {
        Hide();
        _all.Clear();
        foreach (var saved in State.Members)
            if (_characterConfiguration.IsExists(saved.CharacterId))
                Show(saved);
    }

    private void Hide()
    {
        while (Members.Count > 0)
            Members.RemoveAt(0);
    }

    private void Show(HeroSquadMemberState saved)
    {
        if (!_energy.TryGetValue(saved.CharacterId, out var energy))
            _energy[saved.CharacterId] = energy = new();
        var member = new HeroSquadMember(saved, energy, _characterSet, _skillSet, _characterSkillConfiguration);
        _all.Add(member);
        Members.Add(member);
    }
}
