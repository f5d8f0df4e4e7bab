namespace Korrin.Common.Metagame.Core;

/// Something that the player has seen or done once. Lessons can wait for it.
public sealed class TutorialEventId(string? value = "") : StringEntityId<TutorialEventId>(value)
{
    public static readonly TutorialEventId VisitedHeroesScreenBeforeTutorial = new("VisitedHeroesScreenBeforeTutorial");
    public static readonly TutorialEventId VisitedHeroesScreenAfterTutorial = new("VisitedHeroesScreenAfterTutorial");
    public static readonly TutorialEventId StartBattlePassTutorial = new("StartBattlePassTutorial");
    public static readonly TutorialEventId SeenGadgetUpgrades = new("SeenGadgetUpgrades");
}
