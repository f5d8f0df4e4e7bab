namespace Korrin.Common.Metagame.State;

public sealed class TimerSetState
{
    public List<CharacterUnlockTimerState> CharacterUnlockTimers { get; set; } = [];

    /// When the next skill may be learnt for free; universal time.
    public DateTime FreeSkillTime { get; set; }
}

public sealed class CharacterUnlockTimerState
{
    public CharacterId CharacterId { get; set; } = null!;

    /// When the hero's next free cake can be had, in local time.
    public DateTime AdRefreshTime { get; set; }
}
