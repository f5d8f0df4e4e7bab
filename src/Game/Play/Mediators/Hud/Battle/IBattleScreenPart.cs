namespace Korrin.UI.ViewMediators;

/// One part of the battle screen: fills its own models and answers its own buttons. It comes and goes with the screen.
public interface IBattleScreenPart
{
    /// Called once, before the screen is first shown.
    void Begin(BattleScreenViewModel screen);

    /// Called before each Enable, and whenever a mission is completed or the logbook has news: a button may have come.
    void Refresh() { }

    void Enable() { }
    void Disable() { }
}
