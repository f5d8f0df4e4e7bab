namespace Korrin.Cheats;

/// Overlays that can be shown during play.
public sealed class OverlayCheatOptions : ICheatOptions
{
    [CheatOption(CheatCategory.DebugInfo, "Show Held Keys", 6)]
    public bool ShowsHeldKeys { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Show Speed And FOV", 7)]
    public bool ShowsUnitInfo { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Show Enemy States", 8)]
    public bool ShowsEnemyMarks { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Show Scuffle Timers", 8)]
    public bool ShowsEncounterInfo { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Show Colliders", 9)]
    public bool ShowsColliders { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Show World Areas", 9)]
    public bool ShowsAreas { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Show Throws", 9)]
    public bool ShowsThrows { get; set; }

    /// A table on which each kind of touch stick can be tried with the pointer.
    [CheatOption(CheatCategory.DebugInfo, "Try Touch Sticks", 12)]
    public bool ShowsSticks { get; set; }

    /// Shows which places in the city are expensive to draw; `Showroom --survey` measures them.
    [CheatOption(CheatCategory.DebugInfo, "Show Picture Costs", 10)]
    public bool ShowsPictureCosts { get; set; }

    [CheatOption(CheatCategory.DebugInfo, "Picture Costs In", 11)]
    public ViewType PictureCostsIn { get; set; } = ViewType.Triangles;
}
