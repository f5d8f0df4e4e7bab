namespace Korrin.Units.CoreUnit;

/// What a companion carries hangs where it hangs on the hero whom it is.
public sealed class CompanionEquipment : UnitEquipment
{
    /// The hero whose seat fits everybody who has none.
    private const string BroomFallbackUnitId = "WizardBoy";

    private IHeroTeamConfiguration _heroes = null!;

    public void Construct(IHeroTeamConfiguration heroes) => _heroes = heroes;

    protected override EquipmentItemUnitPositioningConfig? FindPlace(EquipmentItemConfig item)
    {
        if (base.FindPlace(item) is { } own)
            return own;
        if (_heroes.GetCharacterId(Unit.Stats.Preset) is { } hero && FindPlace(item, hero) is { } place)
            return place;
        return item.Family == EquipmentFamilyId.Broom || item.Family == EquipmentFamilyId.BroomTrail
            ? FindPlace(item, BroomFallbackUnitId)
            : null;
    }
}
