/*
 * Opens a wall painting in two steps. HandleHyperCasual shows the rubbing popup and returns
 * whether the round was won; OpenLootBox then removes the salt, records the opening, fires the
 * signal and plays the effects. LootBoxService awaits the first step before it opens the box. The
 * tap count and duration of the round pass from one step to the other through fields.
 */
namespace Korrin.World;

/// One of Pim's paintings under a crust of salt. The player has to rub it free.
public sealed class GraffitiLootBox : LootBoxWithBeacon, IHyperCasualLootBox
{
    private const string GraffitiOpenSoundKey = "GraffitiyLootBox_Open";
    private const float TimeToStart = 0.8f;
    private const float SecondsBetweenEffects = 0.2f;

    private IPopupProvider _popupProvider = null!;
    private IDateTimeProvider _clock = null!;
    /// <summary>
    /// Set when the popup closes and read in OpenLootBox, so that the completed event describes the
    /// round just won.
    /// </summary>
    private int _tapCount;
    private int _duration;

    public required Painting Painting { get; init; }
    public required Billboard Picture { get; init; }

    /// The crust that hides the picture.
    public required Billboard Salt { get; init; }
    public required Painting SaltPainting { get; init; }

    /// How often the effect is shown when the picture is free, and how large.
    public int SpawnVFXTimes { get; init; } = 3;
    public float VFXScale { get; init; } = 5;

    public override LootBoxType LootBoxType => LootBoxType.Graffiti;

    private string District => DistrictIdProvider.GetUnlockedDistrictId(Transform.Position)?.ToString() ?? "";

    public void Construct(IPopupProvider popupProvider, IDateTimeProvider clock)
    {
        _popupProvider = popupProvider;
        _clock = clock;
    }

    /// <summary>
    /// LootBoxInitializer calls this for a picture that was opened earlier, so the salt goes
    /// without a minigame.
    /// </summary>
    public override void SetCollected()
    {
        base.SetCollected();
        Salt.SceneObject.IsActive = false;
    }

    /// Runs the minigame; true when enough of the picture is free.
    public async Task<bool> HandleHyperCasual()
    {
        var popup = _popupProvider.Show<HyperCasualGraffitiPopupViewModel>(null, asSingle: true);
        popup.SetSprite.Execute(Painting.Sprite);
        Analytics.LocationLootBoxOpened(AnalyticEvent.LocationGraffitiStarted, Id, District);
        var isClosed = false;
        popup.Close.AddListener(End);
        await Wait.Until(() => isClosed);
        popup.Close.RemoveListener(End);

        _tapCount = popup.TapCount;
        // The cast drops fractions: 12.9 seconds are reported as 12.
        _duration = (int)(_clock.UtcNow - popup.TimeStamp).TotalSeconds;
        // Only a lost round is reported here; OpenLootBox reports a won one.
        if (!popup.Success)
            Analytics.LocationGraffitiClosed(Id, District, _tapCount, _duration, popup.Progress);
        return popup.Success;

        void End() => isClosed = true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Painting creates its sprite on first use and fills it in the background, so asking here
        // leaves time before the player comes near.
        Picture.Sprite = Painting.Sprite;
        Salt.Sprite = SaltPainting.Sprite;
    }

    protected override async Task OpenLootBox()
    {
        Beacon?.IsActive = false;
        Salt.SceneObject.IsActive = false;
        // LootBoxInitializer looks in the same OpenedGraffiti record to keep the picture free.
        RememberOpened(progress => progress.OpenedGraffiti);

        SignalBus.Fire(new OpenGraffitiLootBoxSignal(Id, SceneId!));
        GlobalAudioPlayer.PlaySFXAtPosition(GraffitiOpenSoundKey, Transform.Position);
        GameMetricWriter.WriteMetric(new OpenLootBoxMetric(LootBoxType, DistrictIdProvider.GetUnlockedDistrictId(Transform.Position)));
        Analytics.LocationGraffitiCompleted(Id, District, _tapCount, _duration);
        // With the default of 3 effects the loop takes 3 * 0.2 = 0.6 seconds; with the wait after
        // it, the task lasts about 1.4.
        for (var i = 0; i < SpawnVFXTimes; i++)
        {
            PlayOpenedEffect(RandomServiceProvider.GetDefault().InsideUnitSphere, VFXScale);
            await Wait.Seconds(SecondsBetweenEffects);
        }
        await Wait.Seconds(TimeToStart);
    }
}
