namespace Korrin.Session;

public sealed class HeroSquadService(
    IGameStateStorage gameStateStorage,
    IHeroSquadConfiguration heroSquadConfiguration,
    ICharacterService characterService,
    ICharacterSetFactory characterSetFactory,
    ICharacterConfiguration characterConfiguration,
    ICharacterSkillConfiguration characterSkillConfiguration,
    ICharacterSkillTreeModel characterSkillTreeModel,
    IPlayerProvider playerProvider,
    ISkillEnergySettings skillEnergySettings,
    ISkillSetProvider skillSetProvider,
    ISignalObservable signalObservable
) : IHeroesSquadService, INeedInitialize, IDisposable
{
    private HeroSquad _squad = null!;

    /// Less than one point of shared energy, which is added to the next share.
    private float _energyToShare;

    public event Action<CharacterId>? CharacterSelected;

    public bool IsInitialized { get; private set; }
    public CharacterId? PreviousCharacterId { get; private set; }
    public string[] AvailableToInterruptFamilies => heroSquadConfiguration.AvailableToInterruptFamilies;
    public ReactiveList<IHeroSquadMember> Members => _squad.Members;
    public bool HasTemporaryCharacter => _squad.HasTemporaryCharacter;
    public bool HasSelectedMember => Selected is not null;
    public IHeroSquadMember SelectedMember => Selected ?? throw new InvalidOperationException("Selected member in hero squad not exist!");

    private IHeroSquadMember? Selected => _squad.AllHeroSquadMembers.FirstOrDefault(member => member.IsSelected);

    public void Initialize()
    {
        var state = gameStateStorage.Get();
        var heroes = characterSetFactory.Create(state.CharacterSet);
        _squad = new(state.HeroesSquad, heroes, skillSetProvider.Get(), characterConfiguration, characterSkillConfiguration);
        PreviousCharacterId = state.CharacterSet.PreviousSelectedCharacter;
        if (Members.Count == 0)
            foreach (var hero in state.CharacterSet.Characters.Where(hero => characterConfiguration.IsExists(hero.Id)))
                _squad.AddMember(hero.Id);
        signalObservable.Subscribe<HealCurrentCharacterSignal>(Heal);
        IsInitialized = true;
    }

    public void Dispose() => signalObservable.Unsubscribe<HealCurrentCharacterSignal>(Heal);

    public UpdateSquadResponse TryAddMember(CharacterId characterId)
    {
        var isVisible = _squad.FindMember(characterId) is not null;
        if (!HasTemporaryCharacter && isVisible)
            return UpdateSquadResponse.AlreadyAdded;
        if (!characterService.CanSelect(characterId))
            return UpdateSquadResponse.CharacterLocked;
        if (!isVisible)
            _squad.AddMember(characterId);
        else if (!_squad.State.Members.Exists(member => member.CharacterId == characterId))
            _squad.State.Members.Add(new() { CharacterId = characterId }); // a lent hero who joins for good
        gameStateStorage.Save();
        return UpdateSquadResponse.Success;
    }

    public UpdateSquadResponse TryAddTemporaryMember(CharacterId characterId)
    {
        if (!characterService.CanSelect(characterId))
            return UpdateSquadResponse.CharacterLocked;
        _squad.AddTemporaryMember(characterId);
        return UpdateSquadResponse.Success;
    }

    public UpdateSquadResponse TryRemoveMember(CharacterId characterId)
    {
        if (Members.Count < 2)
            return UpdateSquadResponse.SquadCantBeEmpty;
        _squad.RemoveMember(characterId);
        gameStateStorage.Save();
        return UpdateSquadResponse.Success;
    }

    public SelectSquadHeroResponse TrySelectMember(CharacterId characterId)
    {
        if (_squad.FindMember(characterId) is not { } member)
            return SelectSquadHeroResponse.MemberNotExist;
        if (member.HealthNormalized.Value <= 0)
            return SelectSquadHeroResponse.Dead;
        if (member.IsSelected)
            return SelectSquadHeroResponse.AlreadySelected;
        PreviousCharacterId = SelectedMember.CharacterId;
        Select(characterId);
        return SelectSquadHeroResponse.Success;
    }

    public SelectSquadHeroResponse TrySelectFirstAliveMember() =>
        Members.FirstOrDefault(member => member.HealthNormalized.Value > 0) is { } alive
            ? TrySelectMember(alive.CharacterId)
            : SelectSquadHeroResponse.SquadDead;

    public void SetMemberHealth(CharacterId characterId, float normalizedHealth)
    {
        _squad.FindMember(characterId)?.HealthNormalized.Value = normalizedHealth;
        if (SelectedMember.CharacterId == characterId)
            RestorePlayerHealth(normalizedHealth);
    }

    /// Also restores the heroes whom a lent one hides.
    public void RestoreSquadHealth()
    {
        foreach (var member in _squad.AllHeroSquadMembers)
            member.HealthNormalized.Value = 1;
        RestorePlayerHealth(1);
        gameStateStorage.Save();
    }

    public void ReceiveSkillEnergy(int amount)
    {
        _energyToShare += amount * heroSquadConfiguration.SkillEnergyScale;
        var shared = (int)_energyToShare;
        _energyToShare -= shared;
        foreach (var member in Members)
        {
            if (member.HealthNormalized.Value <= 0)
                continue;
            var gain = member.IsSelected ? amount : shared;
            member.SkillEnergy.Value = Math.Clamp(member.SkillEnergy.Value + gain, 0, skillEnergySettings.RequiredAmountForUse);
        }
    }

    public void SetSelectedMemberHealth(float normalizedHealth) => SelectedMember.HealthNormalized.Value = normalizedHealth;

    public void SpendSkillEnergy(int amount) => SelectedMember.SkillEnergy.Value = Math.Max(SelectedMember.SkillEnergy.Value - amount, 0);

    public void RemoveAllTemporary()
    {
        if (!HasTemporaryCharacter)
            return;
        foreach (var member in Members)
            characterSkillTreeModel.RemoveSkillTree(member.CharacterId);
        _squad.RemoveAllTemporaryMember();
        Select(
            new[] { PreviousCharacterId, Selected?.CharacterId }.FirstOrDefault(hero =>
                hero is not null && characterService.CanSelect(hero)
            )
                ?? Members[0].CharacterId
        );
    }

    private void Select(CharacterId characterId)
    {
        characterService.Select(characterId);
        CharacterSelected?.Invoke(characterId);
    }

    private void Heal(HealCurrentCharacterSignal signal) =>
        SetMemberHealth(
            SelectedMember.CharacterId,
            Math.Clamp(SelectedMember.HealthNormalized.Value + signal.AdditionalNormalizedHeal, 0, 1)
        );

    /// Raises the hero's health to this share, but never lowers it.
    private void RestorePlayerHealth(float normalizedHealth)
    {
        if (playerProvider.Unit is { IsExist: true, Health: var health } && health.Normalize < normalizedHealth)
            health.Normalize = normalizedHealth;
    }
}
