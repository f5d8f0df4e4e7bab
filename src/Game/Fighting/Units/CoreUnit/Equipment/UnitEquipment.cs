/*
 * Attaches equipment objects to a unit and keeps track of them by id. TryEquip finds the item's
 * configuration, its place for this unit and its parent transform, then creates the object; Remove
 * destroys it. The three slots sit on top: they call back into this class and add what a family
 * needs, such as a weapon in the hand or a broom trail. Construct must run first, because it
 * supplies the services and creates the slots. Subclasses can change where items go and whether a
 * hat is accepted.
 */
namespace Korrin.Units.CoreUnit;

public class UnitEquipment : UnitSceneComponent, IUnitEquipment
{
    /// <summary>
    /// Holds an entry for each item now worn. TryEquip adds and Remove deletes, so one id has at
    /// most one object.
    /// </summary>
    private readonly Dictionary<EquipmentId, SceneObject> _equippedObjects = [];
    private IAssetDatabase _assetDatabase = null!;
    private IGameObjectFactory _gameObjectFactory = null!;
    private IEquipmentConfiguration _equipmentConfiguration = null!;

    public event Action? OnEquipmentUpdate;

    public IBroomSlot BroomSlot { get; private set; } = null!;
    public IWandSlot WandSlot { get; private set; } = null!;
    public IHatSlot HatSlot { get; private set; } = null!;

    public void Construct(
        IAssetDatabase assetDatabase,
        IGameObjectFactory gameObjectFactory,
        IEquipmentConfiguration equipmentConfiguration,
        IEquipmentService equipmentService
    )
    {
        _assetDatabase = assetDatabase;
        _gameObjectFactory = gameObjectFactory;
        _equipmentConfiguration = equipmentConfiguration;
        BroomSlot = new BroomSlot(this, equipmentService);
        WandSlot = new WandSlot(this, equipmentService);
        HatSlot = new HatSlot(this, equipmentService);
    }

    /// <summary>
    /// Drops the result, so a refused item goes unnoticed; use TryEquip where that matters.
    /// </summary>
    public void Equip(EquipmentId equipmentId) => TryEquip(equipmentId);

    public bool TryEquip(EquipmentId equipmentId)
    {
        if (HasEquipment(equipmentId) || FindItem(equipmentId) is not { } item)
            return false;
        // Place and parent are settled before anything is created, so a refusal leaves no stray
        // object in the scene.
        if (FindPlace(item) is not { } place || FindAnchor(item, place) is not { } anchor)
            return false;

        var thing = _gameObjectFactory.Instantiate(_assetDatabase.GetGameObject(item.ObjectAssetId), anchor, injectDependencies: false);
        Hang(thing, place);
        _equippedObjects.Add(equipmentId, thing);
        // Runs after the dictionary has changed, because it looks there for a hat. Subscribers are
        // told last and see the finished state.
        FitHead();
        OnEquipmentUpdate?.Invoke();
        return true;
    }

    /// <summary>
    /// Sends wands, brooms and hats through their slots, so that CurrentEquipmentId and the
    /// follow-up work stay in step. Other families, such as a broom trail, are attached directly.
    /// </summary>
    public bool TryEquipInSlot(EquipmentId equipmentId)
    {
        var family = FamilyOf(equipmentId);
        if (family is null)
            return false;
        if (family == EquipmentFamilyId.Wand)
            return WandSlot.TryEquip(equipmentId);
        if (family == EquipmentFamilyId.Broom)
            return BroomSlot.TryEquip(equipmentId);
        return family == EquipmentFamilyId.Hat ? HatSlot.TryEquip(equipmentId) : TryEquip(equipmentId);
    }

    public void Remove(EquipmentId? equipmentId)
    {
        // Null, empty and unworn ids end here without an update event, so removing an item twice
        // is harmless.
        if (string.IsNullOrEmpty(equipmentId) || !_equippedObjects.Remove(equipmentId, out var thing))
            return;
        thing.Destroy();
        FitHead();
        OnEquipmentUpdate?.Invoke();
    }

    public void RemoveFamily(EquipmentFamilyId equipmentFamilyId)
    {
        // The matching ids are copied first, because Remove changes the dictionary that the query
        // reads.
        foreach (var id in _equippedObjects.Keys.Where(id => FamilyOf(id) == equipmentFamilyId).ToArray())
            Remove(id);
    }

    public bool CanEquip(EquipmentId equipmentId) => !HasEquipment(equipmentId);

    public bool HasEquipment(EquipmentId equipmentId) => _equippedObjects.ContainsKey(equipmentId);

    /// <summary>
    /// Throws KeyNotFoundException if the item is not worn, so check HasEquipment first.
    /// </summary>
    public SceneObject GetEquippedObject(EquipmentId equipmentId) => _equippedObjects[equipmentId];

    /// <summary>
    /// A live view of the keys, not a copy: it changes as items come and go.
    /// </summary>
    public IReadOnlyCollection<EquipmentId> GetEquipment() => _equippedObjects.Keys;

    /// False if the unit's outfit already has a hat.
    internal virtual bool TakesHat => true;

    /// <summary>
    /// Position, rotation and scale are relative to the parent, so the object must already hang on
    /// its anchor.
    /// </summary>
    internal static void Hang(SceneObject thing, EquipmentItemUnitPositioningConfig place)
    {
        thing.Transform.LocalPlace = new(place.Position, Quaternion.Angles(place.Rotation));
        thing.Transform.LocalScale = place.Scale;
    }

    internal EquipmentFamilyId? FamilyOf(EquipmentId equipmentId) => FindItem(equipmentId)?.Family;

    /// Hides the outfit's own hat while a hat is equipped.
    private void FitHead() =>
        Unit.Animator.SkinTransform?.Find<Figure>()?.SetBareheaded(_equippedObjects.Keys.Any(id => FamilyOf(id) == EquipmentFamilyId.Hat));

    /// Finds an item. The catalogue reports an unknown id as an error, but here it only means that this build lacks the item.
    private EquipmentItemConfig? FindItem(EquipmentId equipmentId)
    {
        try
        {
            return string.IsNullOrWhiteSpace(equipmentId) ? null : _equipmentConfiguration.GetEquipmentItemConfig(equipmentId);
        }
        catch (ConfigurationException)
        {
            return null;
        }
    }

    /// <summary>
    /// Null means that the item has no place on this unit, and TryEquip then refuses it.
    /// CompanionEquipment overrides this to try other unit ids through the static overload.
    /// </summary>
    protected virtual EquipmentItemUnitPositioningConfig? FindPlace(EquipmentItemConfig item) => FindPlace(item, Unit.Stats.Preset.Id);

    protected static EquipmentItemUnitPositioningConfig? FindPlace(EquipmentItemConfig item, string unitId) =>
        item.PositioningConfigs.Find(place => place.UnitId == unitId);

    /// The parent of an item. A trail is attached to the broom; without a broom the result is null.
    private Transform? FindAnchor(EquipmentItemConfig item, EquipmentItemUnitPositioningConfig place)
    {
        // The broom must be both recorded in its slot and present in the dictionary. With the slot
        // set to a broom that could not be attached, the lookup fails and the trail is refused.
        if (item.Family == EquipmentFamilyId.BroomTrail)
            return BroomSlot.CurrentEquipmentId is { } broom && _equippedObjects.TryGetValue(broom, out var thing)
                ? ChildAt(thing.Transform, place.BonePath)
                : null;
        // A broom takes this branch even when IsHumanBone is false; its BonePath is not read.
        if (place.IsHumanBone || item.Family == EquipmentFamilyId.Broom)
            return Unit.Animator.Bones.GetBone(place.Bone);
        return ChildAt(Unit.Body.Transform, place.BonePath);
    }

    /// <summary>
    /// An empty path means the parent itself.
    /// </summary>
    private static Transform? ChildAt(Transform parent, string? path) => string.IsNullOrEmpty(path) ? parent : parent.FindChild(path);
}
