namespace Korrin.Session;

/// Puts the chosen hero, in the chosen outfit, in the place of the present one.
public sealed class PlayerUnitController(
    ISignalObservable signalObservable,
    ICharacterProvider characterProvider,
    IPlayerProvider playerProvider,
    IPlayerFactory playerFactory,
    IHeroesSquadService squad,
    IUnitSettings unitSettings
) : INeedInitialize, IDisposable
{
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

    /// After a fight that is won, and before a new mission, everybody is on their feet.
    private void RestoreHealthBySignal() => squad.RestoreSquadHealth();

    private void OnCampaignMissionCompleting()
    {
        if (playerProvider.Unit is { IsExist: true } player)
            player.StandStill();
    }

    private void NewCharacterSelected(CharacterId characterId)
    {
        if (playerProvider.Unit is not { } player || player.Stats.Preset.Id == new UnitId(characterId))
            return;
        RebuildCharacter(player, [.. unitSettings.AttributesToSaveForCharacter.Where(player.State.Attributes.Has)]);
    }

    private void OnCharacterSkinSelected(CharacterSkinSelectedSignal signal)
    {
        if (playerProvider.Unit is not { } player || characterProvider.Find(signal.SkinId)?.Id != squad.SelectedMember.CharacterId)
            return;
        RebuildCharacter(player, [.. player.State.Attributes.Attributes.Except(unitSettings.AttributesToExcludeForSkin)]);
    }

    private void RebuildCharacter(IUnit old, IReadOnlyList<UnitAttribute> savedAttributes)
    {
        var place = old.Body.Transform.Place;
        var isInAir = !old.State.IsOnGround;
        playerFactory.RegeneratePlayer(squad.SelectedMember, place.Position, place.Rotation);
        var player = playerProvider.Unit!;
        player.State.Attributes.TryApply(savedAttributes);
        if (isInAir)
            player.State.ArriveInAir();
        player.IsActive = true;
    }
}
