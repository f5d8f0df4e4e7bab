namespace Korrin.UI.ViewMediators;

/// One part of the battle screen: it fills its own models and handles its own buttons. It is enabled and disabled with the screen.
public interface IBattleScreenPart
{
    /// Called once, before the screen is first shown.
    void Begin(BattleScreenViewModel screen);

    /// Called before each Enable, and whenever a mission is completed or the logbook changes, because a button may have been unlocked.
    void Refresh() { }

    void Enable() { }
    void Disable() { }
}
