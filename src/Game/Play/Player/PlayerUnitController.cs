/*
 * Swaps the unit in play when another character or another outfit is selected. Both ways end in
 * RebuildCharacter, which reads the old unit, lets the factory create the new one and then hands
 * over attributes, input and belongings; they differ in which attributes pass on. Restoring health
 * also refills the charges kept for absent heroes.
 */
namespace Korrin.Session;

/// Replaces the hero in play by the selected one, in the selected outfit.
public sealed class PlayerUnitController(
    ISignalObservable signalObservable,
    ICharacterProvider characterProvider,
    IPlayerProvider playerProvider,
    IPlayerFactory playerFactory,
    IHeroesSquadService squad,
    IUnitSettings unitSettings,
    PendingThanks thanks
) : INeedInitialize, IDisposable
{
    /// <summary>
    /// Lives as long as the controller, so a hero finds the spent charges again after several
    /// swaps.
    /// </summary>
    private readonly HeroBelongings _belongings = new();

    public void Initialize()
    {
        signalObservable.Subscribe<CharacterSkinSelectedSignal>(OnCharacterSkinSelected);
        signalObservable.Subscribe<IRestoreHealthSignal>(RestoreHealthBySignal);
        signalObservable.Subscribe<CampaignMissionCompleteStartSignal>(OnCampaignMissionCompleting);
        squad.CharacterSelected += NewCharacterSelected;
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<CharacterSkinSelectedSignal>(OnCharacterSkinSelected);
        signalObservable.Unsubscribe<IRestoreHealthSignal>(RestoreHealthBySignal);
        signalObservable.Unsubscribe<CampaignMissionCompleteStartSignal>(OnCampaignMissionCompleting);
        squad.CharacterSelected -= NewCharacterSelected;
    }

    private void RestoreHealthBySignal()
    {
        squad.RestoreSquadHealth();
        _belongings.Refill();
    }

    private void OnCampaignMissionCompleting()
    {
        if (playerProvider.Unit is { IsExist: true } player)
            player.StandStill();
    }

    private void NewCharacterSelected(CharacterId characterId)
    {
        // Nothing to replace, or the hero is in play already; a new outfit for the same hero takes
        // the other way.
        if (playerProvider.Unit is not { } player || player.Stats.Preset.Id == new UnitId(characterId))
            return;
        // Another hero receives only the listed attributes that the old unit has, whereas a new
        // outfit keeps all but the excluded ones.
        RebuildCharacter(player, unitSettings.AttributesToSaveForCharacter.Where(player.State.Attributes.Has));
    }

    private void OnCharacterSkinSelected(CharacterSkinSelectedSignal signal) => ChangeClothes(signal.SkinId).Forget();

    /// An outfit from a mission is put on behind the window with the thanks, and not before, in the street.
    private async Task ChangeClothes(CharacterSkinId skin)
    {
        await Wait.Until(() => !thanks.IsAny || Clock.Scale == 0);
        // Checked after the wait, because the player may have chosen another hero or lost the unit
        // meanwhile. An outfit for a hero who is not selected changes nothing in play.
        if (playerProvider.Unit is { } player && characterProvider.Find(skin)?.Id == squad.SelectedMember.CharacterId)
            RebuildCharacter(player, player.State.Attributes.Attributes.Except(unitSettings.AttributesToExcludeForSkin));
    }

    private void RebuildCharacter(IUnit old, IEnumerable<UnitAttribute> attributesToSave)
    {
        // Place, velocity and footing are read before the interruption, which may alter them.
        var place = old.Body.Transform.Place;
        var velocity = old.Body.Velocity;
        var isInAir = !old.State.IsOnGround;
        // Skills and reactions take back what they have changed, before the rest passes to the new unit.
        old.CombatManager.InterruptAll();
        old.Body.Velocity = velocity;
        // The sequence is lazy and still reads the old unit. Copying it here leaves out what the
        // interrupted skills took back, and fixes the result before the unit is replaced.
        UnitAttribute[] savedAttributes = [.. attributesToSave];
        _belongings.Keep(old);
        playerFactory.RegeneratePlayer(squad.SelectedMember, place.Position, place.Rotation);
        var player = playerProvider.Unit!;
        player.State.Attributes.TryApply(savedAttributes);
        if (isInAir)
            player.State.ArriveInAir();
        old.Input.PassOn(player.Input);
        player.IsActive = player.Input.IsActive;
        // Belongings are filed by hero: going from A to B, Keep stores those of A, and Return
        // gives B what B left behind earlier.
        _belongings.Return(player);
    }
}
