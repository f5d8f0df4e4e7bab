namespace Korrin.Common.Metagame.Core;

/// An event that a lesson waits for.
public sealed class TutorialEventId(string? value = "") : StringEntityId<TutorialEventId>(value)
{
    public static readonly TutorialEventId VisitedHeroesScreenBeforeTutorial = new("VisitedHeroesScreenBeforeTutorial");
    public static readonly TutorialEventId VisitedHeroesScreenAfterTutorial = new("VisitedHeroesScreenAfterTutorial");
    public static readonly TutorialEventId StartBattlePassTutorial = new("StartBattlePassTutorial");
}
