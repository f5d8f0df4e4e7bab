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

    /// Whether the player may choose: these clothes go with the hat and without it.
    public bool IsUpToPlayer(CharacterId hero, CharacterSkinId outfit) =>
        outfit == characterConfiguration.GetDefaultSkin(hero) && FindFor(hero) is not null;

    /// Takes it off, or puts it on again.
    public void Change(CharacterId hero)
    {
        if (FindFor(hero) is not { } hat)
            return;
        if (hat == Id)
            equipmentService.Unequip(hat);
        else
            equipmentService.Equip(hat);
    }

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

    private EquipmentId? FindFor(CharacterId hero) =>
        equipmentConfiguration
            .GetFamily(EquipmentFamilyId.Hat)
            .Where(hat => hat.PositioningConfigs.Exists(place => place.UnitId == hero.ToString()))
            .Select(hat => hat.Id)
            .FirstOrDefault(equipmentService.HasEquipment);
}
