namespace Korrin.Units;

/// Chooses the skin of a unit: the one of its preset, or the outfit that the player has chosen for this hero.
public sealed class UnitClothes(
    ICharacterProvider characterProvider,
    ICharacterSkinSetProvider characterSkinSetProvider,
    IHeroTeamConfiguration heroTeamConfiguration,
    IAssetDatabase assetDatabase
)
{
    public void PutOn(AbstractUnit unit, UnitPreset preset, bool useCharacterSkin)
    {
        if (!useCharacterSkin)
        {
            unit.SetSkin(preset.Skin, null);
            return;
        }
        var worn = characterProvider.Get(heroTeamConfiguration.GetCharacterId(preset) ?? new(preset.Id)).CurrentSkin!;
        unit.SetSkin(assetDatabase.GetConfigAsset<Skin>(characterSkinSetProvider.Get().FindSkin(worn)!.SkinAssetId), worn);
    }
}
