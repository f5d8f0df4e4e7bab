/*
 * Acts once on the hero, the companions or the stored equipment when a mission invokes the action.
 * Each config record names what its action class needs, and the class passes it on to the hero or
 * to a service. None of these actions can be reverted, so whatever they change stays until
 * something else changes it.
 */
namespace Korrin.Missions;

/// Lets the hero use a skill without the player.
public sealed record PlayerLaunchSkillMissionActionConfig : AbstractMissionActionConfig
{
    public required ActiveSkillModel Skill { get; init; }
    public override string Name => $"Player launch skill ({Skill.Key})";
}

public sealed class PlayerLaunchSkillMissionAction(PlayerLaunchSkillMissionActionConfig config, IPlayerProvider playerProvider)
    : MissionAction
{
    /// <summary>
    /// A hero must be present when this runs, so it belongs after the player has spawned.
    /// </summary>
    protected override void Invoke() => playerProvider.Unit!.Launch(config.Skill);
}

/// Makes the hero leave a mount or vehicle.
public sealed record DropPlayerFromVehicleMissionActionConfig : AbstractMissionActionConfig
{
    public override string Name => "Drop player from vehicle";
}

public sealed class DropPlayerFromVehicleMissionAction : MissionAction
{
    private readonly IPlayerProvider _playerProvider;

    /// <summary>
    /// The factory passes a config to each action that it makes. The constructor accepts this one
    /// although it holds no settings.
    /// </summary>
    public DropPlayerFromVehicleMissionAction(DropPlayerFromVehicleMissionActionConfig _, IPlayerProvider playerProvider) =>
        _playerProvider = playerProvider;

    protected override void Invoke()
    {
        // Without a hero there is nobody to dismount, and the action ends quietly.
        if (_playerProvider.Unit is not { } player)
            return;
        player.State.SetSelectedMount(null);
        // Leaving the mount is not enough: the flight attributes and the broom are separate state
        // and are cleared separately.
        player.State.Attributes.TryRemove([.. UnitAttributesUtility.AirAttributes, UnitAttributesUtility.FlightBoost]);
        player.Equipment?.BroomSlot.Unequip();
    }
}

public sealed record DestroyCompanionMissionActionConfig : AbstractMissionActionConfig
{
    public required UnitPreset CompanionPreset { get; init; }
    public override string Name => $"Destroy companion ({CompanionPreset.Id})";
}

public sealed class DestroyCompanionMissionAction(DestroyCompanionMissionActionConfig config, ICompanionsManager companionsManager)
    : MissionAction
{
    protected override void Invoke() => companionsManager.Destroy(config.CompanionPreset);
}

/// Equips an item that the player owns, permanently.
public sealed record EquipEquipmentMissionActionConfig : AbstractMissionActionConfig
{
    public required EquipmentId EquipmentId { get; init; }
    public override string Name => $"Equip ({EquipmentId})";
}

public sealed class EquipEquipmentMissionAction(EquipEquipmentMissionActionConfig config, IEquipmentService equipmentService)
    : MissionAction
{
    protected override void Invoke()
    {
        // Only an item that the player has can be equipped. A missing one is logged instead of
        // thrown, so the mission's next actions still run.
        if (equipmentService.HasEquipment(config.EquipmentId))
            equipmentService.Equip(config.EquipmentId);
        else
            DevLogs.LogError($"Equipment {config.EquipmentId} not obtained");
    }
}

public sealed record ResetEquipmentActionConfig : AbstractMissionActionConfig
{
    public override string Name => "Reset equipment in storage";
}

public sealed class ResetEquipmentAction : MissionAction
{
    private readonly IEquipmentService _equipmentService;

    public ResetEquipmentAction(ResetEquipmentActionConfig _, IEquipmentService equipmentService) => _equipmentService = equipmentService;

    protected override void Invoke() => _equipmentService.Reset();
}
