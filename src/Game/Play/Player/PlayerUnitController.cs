using Korrin.UI.ViewMediators;

namespace Korrin.Session;

/// Replaces the hero in play by the selected one, in the selected outfit.
public sealed class PlayerUnitController(
    ISignalObservable signalObservable,
    ICharacterProvider characterProvider,
    IPlayerProvider playerProvider,
    IPlayerFactory playerFactory,
    IHeroesSquadService squad,
    IUnitSettings unitSettings,
    IViewNavigationTrackingService views,
    PendingThanks thanks
) : INeedInitialize, IDisposable
{
    /// The charges of the skills of heroes who have left play, and when they left.
    private readonly Dictionary<(string Hero, string Skill), (float Charges, double Left)> _waiting = [];
    private CharacterSkinId? _gift;

    public void Initialize()
    {
        signalObservable.Subscribe<CharacterSkinObtainedSignal>(OnCharacterSkinObtained);
        signalObservable.Subscribe<CharacterSkinSelectedSignal>(OnCharacterSkinSelected);
        signalObservable.Subscribe<IRestoreHealthSignal>(RestoreHealthBySignal);
        signalObservable.Subscribe<CampaignMissionCompleteStartSignal>(OnCampaignMissionCompleting);
        squad.CharacterSelected += NewCharacterSelected;
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<CharacterSkinObtainedSignal>(OnCharacterSkinObtained);
        signalObservable.Unsubscribe<CharacterSkinSelectedSignal>(OnCharacterSkinSelected);
        signalObservable.Unsubscribe<IRestoreHealthSignal>(RestoreHealthBySignal);
        signalObservable.Unsubscribe<CampaignMissionCompleteStartSignal>(OnCampaignMissionCompleting);
        squad.CharacterSelected -= NewCharacterSelected;
    }

    /// Restores the health of all heroes after a fight that was won, and before a new mission.
    private void RestoreHealthBySignal()
    {
        squad.RestoreSquadHealth();
        _waiting.Clear();
    }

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

    private void OnCharacterSkinObtained(CharacterSkinObtainedSignal signal) => _gift = signal.CharacterSkinId;

    private void OnCharacterSkinSelected(CharacterSkinSelectedSignal signal)
    {
        var isGift = _gift == signal.SkinId;
        _gift = null;
        if (playerProvider.Unit is not { } player || characterProvider.Find(signal.SkinId)?.Id != squad.SelectedMember.CharacterId)
            return;
        if (isGift)
            ChangeClothesWhenTold(player).Forget();
        else
            ChangeClothes(player);
    }

    /// An outfit from a mission is put on while its window covers the hero, and not before, in the street.
    private async Task ChangeClothesWhenTold(IUnit player)
    {
        await Wait.Frame; // by then the window for the outfit is in the queue
        await Wait.Until(() => !thanks.IsAny || views.CurrentViewName == nameof(UnlockSkinViewMediator));
        if (playerProvider.Unit == player)
            ChangeClothes(player);
    }

    private void ChangeClothes(IUnit player) =>
        RebuildCharacter(player, [.. player.State.Attributes.Attributes.Except(unitSettings.AttributesToExcludeForSkin)]);

    private void RebuildCharacter(IUnit old, IReadOnlyList<UnitAttribute> savedAttributes)
    {
        var place = old.Body.Transform.Place;
        var isInAir = !old.State.IsOnGround;
        foreach (var skill in SkillsOf(old))
            if (skill.GetCurrentCharges() < skill.MaxCharges)
                _waiting[(IdOf(old), skill.Key)] = (skill.GetCurrentCharges(), Clock.Now);
        playerFactory.RegeneratePlayer(squad.SelectedMember, place.Position, place.Rotation);
        var player = playerProvider.Unit!;
        player.State.Attributes.TryApply(savedAttributes);
        if (isInAir)
            player.State.ArriveInAir();
        player.IsActive = true;
        // Skills also recharge while their hero is not in play, at the usual speed.
        foreach (var skill in SkillsOf(player))
            if (_waiting.Remove((IdOf(player), skill.Key), out var rest))
                skill.GoOnCharging(rest.Charges, (float)(Clock.Now - rest.Left));
    }

    private static string IdOf(IUnit hero) => hero.Stats.Preset.Id.ToString()!;

    private static IReadOnlyList<IActiveSkill> SkillsOf(IUnit hero) => hero.CombatManager.ActiveSkills?.AllSkills ?? [];
}
