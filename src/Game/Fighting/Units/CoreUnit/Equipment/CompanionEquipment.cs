namespace Korrin.Units.CoreUnit;

/// The equipment of a companion. Items are attached in the same way as on the hero that the companion represents.
public sealed class CompanionEquipment : UnitEquipment
{
    /// The hero whose seat position is used for heroes without their own.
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
