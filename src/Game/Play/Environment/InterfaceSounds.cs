/*
 * Turns view changes, signals and changes of the hero's state into sounds. Initialize subscribes
 * to the lasting sources and Dispose leaves them. Whenever a player spawns, Follow drops the
 * subscriptions to the previous one and stores the new health and energy readiness. Feel and Fill
 * compare each later change with these stored values, so that a sound marks a transition and not a
 * state.
 */
using Korrin.UI;
using Korrin.UI.ViewMediators;
using R3;

namespace Korrin.World;

/// Sounds for events of the game: a window opens, a hero joins or is defeated, a mission is done.
public sealed class InterfaceSounds(
    IPlayerProvider playerProvider,
    IViewNavigationTrackingService views,
    ISignalObservable signals,
    ISpeechService speech
) : IInitialize, IDisposable
{
    private const string BattleScreen = "BattleScreenViewMediator";
    private const float JingleSeconds = 4;

    /// The least share of the full health that has to be restored for a sound.
    private const float Help = 0.08f;

    /// Views with a sound of their own, or without any.
    private static readonly string[] SilentViews =
    [
        "ConversationScreenViewMediator",
        "CutsceneScreenViewMediator",
        "EmptyScreenViewMediator",
        "LoadingScreenViewMediator",
        "FadePopupViewMediator",
    ];

    /// <summary>
    /// Subscriptions to the present player only, kept apart because they are replaced at each
    /// spawn.
    /// </summary>
    private readonly List<IDisposable> _player = [];
    private CharacterId? _hero;
    private bool _isReady;
    private float _health = 1;

    public void Initialize()
    {
        views.CurrentViewChanged += Move;
        playerProvider.OnSpawnPlayer += Follow;
        signals.Subscribe<MainMissionCompleteSignal>(EndMission);
        signals.Subscribe<SideMissionCompleteSignal>(EndMission);
        signals.Subscribe<BattlePassLevelChangedSignal>(TurnPage);
        signals.Subscribe<ShowMissionInJournalSignal>(Begin);
        signals.Subscribe<ShowTextNotificationSignal>(Notice);
        signals.Subscribe<ShowRewardNotificationSignal>(Notice);
        signals.Subscribe<ShowBattlePassExperienceNotificationSignal>(Write);
    }

    public void Dispose()
    {
        views.CurrentViewChanged -= Move;
        playerProvider.OnSpawnPlayer -= Follow;
        signals.Unsubscribe<MainMissionCompleteSignal>(EndMission);
        signals.Unsubscribe<SideMissionCompleteSignal>(EndMission);
        signals.Unsubscribe<BattlePassLevelChangedSignal>(TurnPage);
        signals.Unsubscribe<ShowMissionInJournalSignal>(Begin);
        signals.Unsubscribe<ShowTextNotificationSignal>(Notice);
        signals.Unsubscribe<ShowRewardNotificationSignal>(Notice);
        signals.Unsubscribe<ShowBattlePassExperienceNotificationSignal>(Write);
        _player.DisposeAll();
    }

    private static void Notice() => GlobalAudioPlayer.PlaySFX("Notice");

    private static void Write() => GlobalAudioPlayer.PlaySFX("LogbookLine");

    private static void Begin() => GlobalAudioPlayer.PlaySFX("ObjectiveNew");

    private static void Move(string view, string before)
    {
        // One silent view on either side is enough, so going from a cutscene to the battle screen
        // plays nothing.
        if (view == before || SilentViews.Contains(view) || SilentViews.Contains(before))
            return;
        // Only leaving or entering the battle screen sounds, and a change between two other views
        // is silent. An empty previous name means that there was no view to close.
        if (before == BattleScreen)
            GlobalAudioPlayer.PlaySFX("PanelOpen");
        else if (view == BattleScreen && before.Length > 0)
            GlobalAudioPlayer.PlaySFX("PanelClose");
    }

    private void TurnPage() => speech.PlayJingle("LevelUp", JingleSeconds / 2);

    private void EndMission() => speech.PlayJingle("MissionDone", JingleSeconds);

    private void Follow(IUnit player)
    {
        _player.DisposeAll();
        CharacterId hero = new(player.Stats.Preset.Id.ToString());
        // Silent for the first hero and when the same hero spawns again.
        if (_hero is not null && _hero != hero)
            GlobalAudioPlayer.PlaySFX("HeroSwitch");
        _hero = hero;
        // Stored before subscribing, so if a subscription reports the present value at once, it
        // equals the stored one and no sound is played.
        _health = player.State.HealthNormalized;
        _isReady = player.State.HaveEnoughSkillEnergy();
        _player.Add(player.State.Health.Subscribe(_ => Feel(player.State)));
        _player.Add(player.State.SkillEnergy.Subscribe(_ => Fill(player.State)));
    }

    private void Feel(IUnitState state)
    {
        // Each change is compared with the one just before. A step from 0.50 to 0.60 sounds, but
        // 0.50 to 0.55 does not, and slow healing in small steps stays silent however much it
        // restores. Defeat and return are tested first, so rising from 0 to 0.5 plays HeroBack and
        // not Heal.
        var before = _health;
        var now = state.HealthNormalized;
        _health = now;
        if (now <= 0 && before > 0)
            GlobalAudioPlayer.PlaySFX("HeroDown");
        else if (before <= 0 && now > 0)
            GlobalAudioPlayer.PlaySFX("HeroBack");
        else if (now > before + Help)
            GlobalAudioPlayer.PlaySFX("Heal");
    }

    private void Fill(IUnitState state)
    {
        var isReady = state.HaveEnoughSkillEnergy();
        // Plays once when the energy becomes sufficient, and again only after it has been
        // insufficient in between.
        if (isReady && !_isReady)
            GlobalAudioPlayer.PlaySFX("FinisherReady");
        _isReady = isReady;
    }
}
