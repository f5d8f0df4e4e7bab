/*
 * Kills chosen or all active team heroes, who are named by the text of their preset ids. The team
 * changes during play without telling this class, so a refresh announces the selection again until
 * Dispose ends it.
 */
namespace Korrin.Cheats;

/// The heroes who fight beside the hero in play.
public sealed class HeroesTeamCheatOptions : LiveCheatOptions, IDisposable
{
    private readonly HeroesTeamManager _team;
    private readonly OptionRefresh _refresh;

    public HeroesTeamCheatOptions(HeroesTeamManager team, DebugPanel panel)
    {
        _team = team;
        _refresh = new(panel, 0.5f, () => Announce(nameof(SelectCharacter)));
    }

    public override bool IsEnabled => false;

    [CheatOption(CheatCategory.HeroesTeam, "Select Character", 0, Choices = nameof(GetSelectedCharacters))]
    public string? SelectCharacter { get; set; }

    [CheatOption(CheatCategory.HeroesTeam, "Kill", 1)]
    public void KillActiveUnit()
    {
        // The choice may be older than the current team, as it is kept as plain text.
        if (SelectCharacter is { } hero)
            _team.KillHero(hero);
    }

    [CheatOption(CheatCategory.HeroesTeam, "Kill All", 1)]
    public void KillAllActiveUnits()
    {
        // The list is a finished copy, so a kill that changes the team does not disturb the loop.
        foreach (var hero in GetSelectedCharacters())
            _team.KillHero(hero);
    }

    public IReadOnlyList<string> GetSelectedCharacters() => [.. _team.ActiveHeroesUnits.Select(unit => $"{unit.Stats.Preset.Id}")];

    public void Dispose() => _refresh.Dispose();
}
