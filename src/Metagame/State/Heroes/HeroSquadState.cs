/*
 * Saves the squad as a list of members, each naming a hero by id.
 */
namespace Korrin.Common.Metagame.State;

public sealed class HeroSquadState
{
    public List<HeroSquadMemberState> Members { get; set; } = [];
}

public sealed class HeroSquadMemberState
{
    public CharacterId CharacterId { get; set; } = null!;
}
