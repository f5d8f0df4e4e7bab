using Art.Cast;

namespace Korrin.Units;

/// The hat that the player has won. It is worn only with a hero's default outfit, because other outfits have their own.
public sealed class WonHat(
    IEquipmentService equipmentService,
    IEquipmentConfiguration equipmentConfiguration,
    ICharacterConfiguration characterConfiguration,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory
)
{
    public EquipmentId? Id => equipmentService.ActiveHat;

    public bool GoesWith(CharacterId hero, CharacterSkinId? outfit) =>
        outfit is null || outfit == characterConfiguration.GetDefaultSkin(hero);

    /// Puts the hat on a hero who is only displayed, as in the game.
    public void ShowOn(IUnitAnimator skin, UnitPreset hero)
    {
        if (skin.SkinTransform?.Find<Figure>() is { } figure)
            ShowOn(figure, new(hero.Id), skin.CharacterSkinId);
    }

    public void ShowOn(Figure figure, CharacterId hero, CharacterSkinId? outfit)
    {
        if (FindWorn(hero, outfit) is not var (hat, place) || figure.Bone(Bone.Head) is not { } head)
            return;
        UnitEquipment.Hang(gameObjectFactory.Instantiate(hat, head, injectDependencies: false), place);
        figure.SetBareheaded(true);
    }

    /// The costume with the hat, for painted pictures; null if the hero does not wear the hat.
    public Costume? Dress(CharacterId hero, CharacterSkinId outfit, Costume clothes) =>
        FindWorn(hero, outfit) is var (hat, place) ? new Hatted(clothes, hat.Get<Figure>().Costume, place.Position, place.Scale.X) : null;

    private (SceneObject Hat, EquipmentItemUnitPositioningConfig Place)? FindWorn(CharacterId hero, CharacterSkinId? outfit)
    {
        if (Id is not { } id || string.IsNullOrEmpty(id) || !GoesWith(hero, outfit))
            return null;
        var item = equipmentConfiguration.GetEquipmentItemConfig(id);
        return item.PositioningConfigs.Find(place => place.UnitId == hero.ToString()) is { } place
            ? (assetDatabase.GetGameObject(item.ObjectAssetId), place)
            : null;
    }
}
