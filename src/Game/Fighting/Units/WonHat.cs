namespace Korrin.Units;

/// The hat that the player has won goes with a hero's everyday clothes. Any other outfit brings its own.
public sealed class WonHat(
    IEquipmentService equipmentService,
    IEquipmentConfiguration equipmentConfiguration,
    ICharacterConfiguration characterConfiguration,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory
)
{
    public EquipmentId? Id => equipmentService.ActiveHat;

    public bool GoesWith(UnitPreset hero, CharacterSkinId? outfit) =>
        outfit is null || outfit == characterConfiguration.GetDefaultSkin(new(hero.Id));

    /// Puts it on a hero who is on show, as he would wear it in the street.
    public void ShowOn(IUnitAnimator skin, UnitPreset hero)
    {
        if (Id is not { } hat || string.IsNullOrEmpty(hat) || !GoesWith(hero, skin.CharacterSkinId))
            return;
        var item = equipmentConfiguration.GetEquipmentItemConfig(hat);
        if (
            item.PositioningConfigs.Find(place => place.UnitId == hero.Id) is not { } place
            || skin.Bones.GetBone(place.Bone) is not { } head
        )
            return;
        UnitEquipment.Hang(
            gameObjectFactory.Instantiate(assetDatabase.GetGameObject(item.ObjectAssetId), head, injectDependencies: false),
            place
        );
        skin.SkinTransform!.Get<Figure>().SetBareheaded(true);
    }
}
