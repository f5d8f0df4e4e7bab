namespace Korrin.Common.Metagame.Entities;

/// A hero with the player's progress: level, outfit, gadgets. Level 0 stands for a hero who has not joined.
public sealed class Character(CharacterState state, ICharacterConfiguration characterConfiguration, IGadgetFactory gadgetFactory)
    : IHasState<CharacterState>
{
    public CharacterState State => state;
    public CharacterId Id => state.Id;
    public int Level => state.Level;
    public bool IsObtained => Level > 0;
    public int MaxLevel => characterConfiguration.GetMaxLevel(Id);
    public bool HasMaxLevel => Level >= MaxLevel;
    public float BaseDamage => characterConfiguration.GetBaseDamage(Id);
    public GadgetSet GadgetSet { get; } = new(state.GadgetSet, gadgetFactory);
    public SpriteAssetId CharactersListIconId { get; } = characterConfiguration.GetCharactersListIconId(state.Id);
    public CharacterSkinId? CurrentSkin => state.SelectedSkin;
    public IReadOnlyList<Stat> Stats => GetStats(Level);
    public IPrice LevelUpPrice => HasMaxLevel ? ResourcePrice.Zero : characterConfiguration.GetLevelUpPrice(Id, Level);

    public IReadOnlyList<Stat> GetStats(int level) => characterConfiguration.GetStats(Id, Math.Min(level, MaxLevel));

    public bool CanLevelUp() => !HasMaxLevel;

    public void SelectSkin(CharacterSkinId skinId) => state.SelectedSkin = skinId;

    public void LevelUp()
    {
        if (HasMaxLevel)
            throw new InvalidOperationException("The character can't level up now");
        state.Level++;
    }
}
