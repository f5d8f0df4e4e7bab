namespace Korrin.Common.Metagame.Entities;

/// One thing that a hero or a gadget can learn. At level 0 it is not learnt yet.
public sealed class Skill(SkillState state, ISkillConfigurationBase configuration) : IHasState<SkillState>, DCGraph<Skill>.INode
{
    public SkillState State => state;
    public SkillId Id => state.Id;
    public int Level => state.Level;
    public bool IsObtained => Level > 0;
    public int MaxLevel => configuration.GetMaxLevel(Id);
    public bool HasMaxLevel => Level >= MaxLevel;

    /// The price that leads from the present level to the next.
    public IPrice LevelUpPrice => HasMaxLevel ? ResourcePrice.Zero : configuration.GetLevelUpPrice(Id, Level);
    public LocalizationId LocalizedNameKey => configuration.GetLocalizedNameKey(Id);
    public LocalizationId LocalizedDescriptionKey => configuration.GetLocalizedDescriptionKey(Id);
    public SpriteAssetId IconId => configuration.GetIconId(Id);
    public SpriteAssetId PreviewIconId => configuration.GetPreviewIconId(Id);
    public IReadOnlyList<SkillComboItemData> ComboSequence => configuration.GetComboSequence(Id);

    public bool CanLevelUp() => !HasMaxLevel;

    public void LevelUp()
    {
        if (HasMaxLevel)
            throw new InvalidOperationException("The skill can't level up now");
        state.Level++;
    }

    bool DCGraph<Skill>.INode.Equals(Skill x) => x.Id == Id;
}
