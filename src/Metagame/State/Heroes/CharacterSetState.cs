namespace Korrin.Common.Metagame.State;

/// The heroes who belong to the player or are lent for a while.
public sealed class CharacterSetState
{
    public CharacterId? SelectedCharacter { get; set; }

    /// The hero who takes over when a lent one leaves.
    public CharacterId? PreviousSelectedCharacter { get; set; }

    /// The player's own hero while a mission lets another one have a turn; otherwise null.
    public CharacterId? OwnCharacter { get; set; }
    public List<CharacterState> Characters { get; set; } = [];
    public List<CharacterState> TemporaryCharacters { get; set; } = [];

    /// Gadgets won for heroes who have not joined yet, or are only lent.
    public List<GadgetId> WaitingGadgets { get; set; } = [];

    /// The skills that the player was shown as possible surprises, the latest first. The surprise is the first of these that can be learnt.
    public List<SkillId> PromisedSkills { get; set; } = [];
}
