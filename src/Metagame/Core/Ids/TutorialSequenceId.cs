namespace Korrin.Common.Metagame.Core;

/// A lesson.
public sealed class TutorialSequenceId(string? value = "") : StringEntityId<TutorialSequenceId>(value)
{
    public static readonly TutorialSequenceId BattlePass = new("BattlePass");
    public static readonly TutorialSequenceId SkinUnlocked = new("SkinUnlocked");
    public static readonly TutorialSequenceId SelectCharacter = new("SelectCharacter");
    public static readonly TutorialSequenceId SelectCharacterAlternative = new("SelectCharacterAlternative");
    public static readonly TutorialSequenceId GadgetEquip = new("GadgetEquip");
    public static readonly TutorialSequenceId GadgetLevelUp = new("GadgetLevelUp");
    public static readonly TutorialSequenceId SkillLevelUp = new("SkillLevelUp");
    public static readonly TutorialSequenceId BlockingSkillLevelUp = new("BlockingSkillLevelUp");
    public static readonly TutorialSequenceId TamePet = new("TamePet");
    public static readonly TutorialSequenceId UpgradePet = new("UpgradePet");
}
