namespace Korrin.Common.Metagame.Services;

public enum UpdateSquadResponse
{
    Success = 0,

    /// The hero has neither joined nor been lent.
    CharacterLocked = 1,
    SquadCantBeEmpty = 3,
    AlreadyAdded = 4,
}

public enum SelectSquadHeroResponse
{
    Success = 0,
    MemberNotExist = 1,

    /// The chosen hero has no health left.
    Dead = 2,

    /// No hero of the squad has any health left.
    SquadDead = 3,
    AlreadySelected = 4,
}

/// The members of the squad, the one in play, and each one's health and energy.
public interface IHeroesSquadService
{
    bool IsInitialized { get; }

    /// Families of skills that end when another hero takes over.
    string[] AvailableToInterruptFamilies { get; }
    ReactiveList<IHeroSquadMember> Members { get; }
    bool HasSelectedMember { get; }
    IHeroSquadMember SelectedMember { get; }

    /// The hero who was in play before.
    CharacterId? PreviousCharacterId { get; }
    bool HasTemporaryCharacter { get; }
    event Action<CharacterId>? CharacterSelected;
    UpdateSquadResponse TryAddMember(CharacterId characterId);
    UpdateSquadResponse TryAddTemporaryMember(CharacterId characterId);
    UpdateSquadResponse TryRemoveMember(CharacterId characterId);
    SelectSquadHeroResponse TrySelectMember(CharacterId characterId);
    SelectSquadHeroResponse TrySelectFirstAliveMember();
    void SetMemberHealth(CharacterId characterId, float normalizedHealth);
    void RestoreSquadHealth();

    /// Gives energy to the hero in play. The others get a share of it.
    void ReceiveSkillEnergy(int amount);
    void SetSelectedMemberHealth(float normalizedHealth);
    void SpendSkillEnergy(int amount);
    void RemoveAllTemporary();
}
