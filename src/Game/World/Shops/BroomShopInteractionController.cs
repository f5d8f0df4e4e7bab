/*
 * Lets the hero try the selected broom or trail while floating at the counter, and puts back the
 * earlier broom at the end. ShowScreen remembers that broom, ShowSelected changes the equipment
 * with each selection, and HideScreen undoes it and lands the hero. If the hero can't put the item
 * on, the base class shows it close to the camera instead. One class serves both kinds of counter;
 * Config.Family decides between them.
 */
namespace Korrin.World;

/// Sells brooms and their trails. Heroes who can ride try them at once; for others the items turn.
public sealed class BroomShopInteractionController : EquipmentShopInteractionController
{
    private IEquipmentService _equipmentService = null!;
    private EquipmentId? _previousBroom;

    /// Metres that a rider floats above the customer's place.
    public float HoverHeight { get; init; } = 0.55f;

    /// The broom used to try trails if the player has none.
    public EquipmentId? SpareBroom { get; init; }

    /// <summary>
    /// Read by the base ShowSelected after the try-on, so an item that the hero now wears isn't
    /// shown a second time.
    /// </summary>
    protected override bool IsSelectedPreviewNeeded => SelectedItemId is not { } id || Player?.Equipment?.HasEquipment(id) != true;

    public void Construct(IEquipmentService equipmentService) => _equipmentService = equipmentService;

    protected override void ShowScreen()
    {
        // Has to come before the base call, which calls ShowSelected and so takes the present
        // broom off.
        _previousBroom = Player?.Equipment?.BroomSlot.CurrentEquipmentId;
        base.ShowScreen();
    }

    protected override void ShowSelected()
    {
        if (Player is { Equipment: { } equipment } player && SelectedItemId is { } selected && !equipment.HasEquipment(selected))
        {
            var isBroom = Config.Family == EquipmentFamilyId.Broom;
            TakeOff(equipment);
            // A trail needs a broom under it. With a trail selected and no active broom,
            // SpareBroom is put on; if that fails, the hero stays on the ground and the trail is
            // shown as a preview.
            if (
                equipment.BroomSlot.TryEquip(
                    isBroom ? selected
                    : string.IsNullOrEmpty(_equipmentService.ActiveBroom) ? SpareBroom
                    : _equipmentService.ActiveBroom
                )
            )
            {
                if (!isBroom)
                {
                    // Done once the broom is on, so that the selected trail is the only one left.
                    equipment.RemoveFamily(EquipmentFamilyId.BroomTrail);
                    equipment.Equip(selected);
                }
                Hover(player);
            }
        }
        base.ShowSelected();
    }

    protected override void HideScreen()
    {
        base.HideScreen();
        if (Player is not { Equipment: { } equipment } player)
            return;
        TakeOff(equipment);
        equipment.BroomSlot.TryEquip(_previousBroom);
        Land(player);
    }

    /// Shows the items one frame later, after the hero's own equipment has been updated.
    protected override void HandleEquipmentShopStateChanged(EquipmentId equipmentId, EquipmentFamilyId family)
    {
        base.HandleEquipmentShopStateChanged(equipmentId, family);
        if (family == Config.Family)
            StartRoutine(ShowAgain());
    }

    private Routine ShowAgain()
    {
        yield return Wait.Frame;
        // The visit may have ended during that frame; ShowSelected would then put the hero back in
        // the air after Land.
        if (IsInteractionRunning)
            ShowSelected();
    }

    private static void TakeOff(IUnitEquipment equipment)
    {
        equipment.RemoveFamily(EquipmentFamilyId.BroomTrail);
        equipment.BroomSlot.Unequip();
    }

    private void Hover(IUnit player)
    {
        // Counted from the standing place and not from the present height, so repeated try-ons
        // stay at 0.55 metres instead of climbing.
        if (PlayerPosition is { } standing)
            player.Body.Transform.Position = standing.Position + Vector3.Up * HoverHeight;
        var flight = FlightOf(player);
        var driver = player.Animator.Driver;
        // The number is set before the trigger, so that it is in place when the animation starts.
        // Its name is built from the trigger's: Fly would give FlyId.
        driver.SetInt(flight.FlyParameterTrigger + "Id", flight.FlyParameterId);
        driver.SetTrigger(flight.FlyParameterTrigger);
        player.Animator.SetIsGrounded(false);
        Lean(player, flight.AnimationValueMultiplier);
    }

    private void Land(IUnit player)
    {
        if (PlayerPosition is { } standing)
            player.Body.Transform.Position = standing.Position;
        // Clears the forward value that Hover set, before the trigger interrupts the flying
        // animation.
        Lean(player, 0);
        player.Animator.SetIsGrounded(true);
        player.Animator.Driver.SetTrigger(UnitAnimatorUtility.InterruptTriggerHash);
    }

    private static void Lean(IUnit player, float ahead)
    {
        var flight = FlightOf(player);
        var driver = player.Animator.Driver;
        driver.SetFloat(flight.FlyXDirectionParameterName, 0);
        driver.SetFloat(flight.FlyYDirectionParameterName, 0);
        driver.SetFloat(flight.FlyZDirectionParameterName, ahead);
    }

    private static FloatInAirMovementStateSettings FlightOf(IUnit player) =>
        player.Settings.MovementStateMachineConfig.GetStateMachineSettings(player).FloatInAirSettings;
}
