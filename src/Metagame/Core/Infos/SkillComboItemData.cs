namespace Korrin.Common.Metagame.Core;

/// One step of the hint that shows how a skill is played.
public sealed class SkillComboItemData(SkillComboItemData.ComboType type, SpriteAssetId? iconId, int count, bool useCounter)
{
    public ComboType Type { get; private set; } = type;
    public SpriteAssetId? IconId { get; private set; } = iconId;
    public int Count { get; private set; } = count;
    public bool UseCounter { get; private set; } = useCounter;

    public enum ComboType
    {
        Tap,
        Hold,
        BeforeZip,
    }
}
