using Korrin.ProvingGround;

namespace Korrin.Tests.Units;

public sealed class EquipmentTests : EngineTest
{
    private static readonly EquipmentId Oar = new("Broom_OldOar");
    private static readonly EquipmentId Harbour = new("Broom_Harbour");
    private static readonly EquipmentId Chalk = new("Trail_Chalk");

    private readonly Wardrobe _wardrobe = new();
    private readonly PlayerEquipment _equipment;

    public EquipmentTests()
    {
        var hero = new Lab().MakeHero("WizardMain", Vector3.Zero);
        _equipment = hero.Body.Transform.Get<PlayerEquipment>();
        _equipment.IsOn = false;
        // Only the places of these objects matter here.
        Assets.MakeWith(path => path.StartsWith("Broom_") || path.StartsWith("Trail_") ? new SceneObject(path) : null);
        _equipment.Construct(
            new AssetDatabase(),
            new GameObjectFactory(Scenes.Services),
            new EquipmentConfiguration(Assets.Load<EquipmentSetConfig>("Settings/Equipment")),
            _wardrobe
        );
        _equipment.IsOn = true;
    }

    [Fact]
    public void A_trail_needs_a_broom()
    {
        Assert.False(_equipment.TryEquip(Chalk));

        _wardrobe.ActiveBroom = Oar;
        _wardrobe.ActiveBroomTrail = Chalk;
        _equipment.BroomSlot.Equip();
        Assert.Equal([Oar, Chalk], _equipment.GetEquipment());
        Assert.Equal(_equipment.GetEquippedObject(Oar).Transform, _equipment.GetEquippedObject(Chalk).Transform.Parent);

        _equipment.BroomSlot.Unequip();
        Assert.Empty(_equipment.GetEquipment());
    }

    [Fact]
    public void A_borrowed_broom_draws_the_chosen_trail()
    {
        _wardrobe.ActiveBroomTrail = Chalk;
        _equipment.BroomSlot.Equip();
        Assert.True(_equipment.BroomSlot.TryEquip(Oar));
        Assert.Equal([Oar, Chalk], _equipment.GetEquipment());
    }

    [Fact]
    public void Nothing_is_worn_twice_and_nothing_unknown_at_all()
    {
        Assert.True(_equipment.TryEquip(Oar));
        Assert.False(_equipment.TryEquip(Oar));
        Assert.True(_equipment.TryEquipInSlot(Oar));
        Assert.False(_equipment.TryEquip(new("Broom_Nobody_has")));
        Assert.Single(_equipment.GetEquipment());
    }

    [Fact]
    public void A_rider_changes_brooms_in_flight_and_others_see_none()
    {
        _wardrobe.Choose(Oar);
        Assert.Empty(_equipment.GetEquipment());

        _equipment.BroomSlot.Equip();
        _wardrobe.Choose(Harbour);
        Assert.Equal([Harbour], _equipment.GetEquipment());
    }

    /// The equipment that the player owns and has chosen.
    private sealed class Wardrobe : IEquipmentService
    {
        public event Action<EquipmentId, EquipmentFamilyId>? Equipped;
        public event Action<EquipmentId, EquipmentFamilyId>? Unequipped;
        public event Action<EquipmentId, EquipmentFamilyId>? Added
        {
            add { }
            remove { }
        }

        public EquipmentId? ActiveWand => null;
        public EquipmentId? ActiveBroom { get; set; }
        public EquipmentId? ActiveBroomTrail { get; set; }
        public EquipmentId? ActiveHat => null;

        public void Choose(EquipmentId broom)
        {
            if (ActiveBroom is { } old)
                Unequipped?.Invoke(old, EquipmentFamilyId.Broom);
            ActiveBroom = broom;
            Equipped?.Invoke(broom, EquipmentFamilyId.Broom);
        }

        public bool TryAddEquipment(EquipmentId equipmentId, bool equipImmediately) => false;

        public bool CanEquip(EquipmentId equipmentId) => true;

        public bool HasEquipment(EquipmentId equipmentId) => true;

        public void Equip(EquipmentId equipmentId) { }

        public void Unequip(EquipmentId equipmentId) { }

        public void Reset() { }
    }
}
