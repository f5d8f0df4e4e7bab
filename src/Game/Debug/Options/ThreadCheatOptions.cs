/*
 * Lets developers take a swing apart. The swing options keep no copy: they read and write
 * SwingDebugSettings directly, so a change counts for whatever shares that object. SwingsByTaps
 * goes to the game's configuration instead, and ShootTestThreads gives the player's unit a test
 * skill and uses it at once.
 */
using Korrin.Common.Metagame.Configuration;

namespace Korrin.Cheats;

/// The forces of a swing, one by one, and threads to look at.
public sealed class ThreadCheatOptions(SwingDebugSettings swing, IPlayerProvider playerProvider, IGameConfigProvider gameConfigProvider)
    : ICheatOptions
{
    /// <summary>
    /// Must lead to an asset that loads as a TestWebSkillModel.
    /// </summary>
    private const string TestThreads = "Skills/Web/TestThreads";

    [CheatOption(CheatCategory.Player, "Swing: Draw Path", 10)]
    public bool DrawPathTrail
    {
        get => swing.DrawPathTrail;
        set => swing.DrawPathTrail = value;
    }

    [CheatOption(CheatCategory.Player, "Swing: Path Seconds", 11, Min = 1, Max = 60, Step = 1)]
    public float PathTrailDuration
    {
        get => swing.PathTrailDuration;
        set => swing.PathTrailDuration = value;
    }

    [CheatOption(CheatCategory.Player, "Swing: Floor Force", 12)]
    public bool ApplyFloorForce
    {
        get => swing.ApplyFloorForce;
        set => swing.ApplyFloorForce = value;
    }

    [CheatOption(CheatCategory.Player, "Swing: Building Force", 13)]
    public bool ApplyBuildingForce
    {
        get => swing.ApplyBuildingForce;
        set => swing.ApplyBuildingForce = value;
    }

    [CheatOption(CheatCategory.Player, "Swing: Tension", 14)]
    public bool ApplyTensionForce
    {
        get => swing.ApplyTensionForce;
        set => swing.ApplyTensionForce = value;
    }

    [CheatOption(CheatCategory.Player, "Swing: Shorten Thread", 15)]
    public bool UpdateRopeLength
    {
        get => swing.UpdateRopeLength;
        set => swing.UpdateRopeLength = value;
    }

    /// A tap is enough to swing, and the hero lets go by himself.
    [CheatOption(CheatCategory.Player, "Swing: By Taps", 16)]
    public bool SwingsByTaps
    {
        get => gameConfigProvider.Get().GameFeatures.IsWebSwingOnTapEnabled;
        // The configuration is fetched from the provider at each read and write, so no older one
        // is held here.
        set => gameConfigProvider.Get().GameFeatures.IsWebSwingOnTapEnabled = value;
    }

    [CheatOption(CheatCategory.Player, "Shoot Test Threads", 17)]
    public void ShootTestThreads()
    {
        // Needs an active unit that has ActiveSkills; otherwise the button does nothing. The
        // pattern also checks for null along the way, so a missing unit or combat manager ends
        // here too.
        if (playerProvider.Unit is not { IsActive: true, CombatManager.ActiveSkills: { } skills })
            return;
        var threads = skills.Add(Assets.Load<TestWebSkillModel>(TestThreads));
        threads.Interrupt();
        threads.Use(ButtonState.None, []);
    }
}
