/*
 * Feeds one badge view model with a pet's name, level, care progress and status, and adds it to or
 * takes it from the shared hints popup. Construct has to run first, as it creates the view model;
 * then Setup binds a tame pet and follows its collection, or SetupWild fills in fixed texts for a
 * wild one. Each change of the collection runs Refresh, which rewrites the values and shows the
 * badge again. One routine updates the growth timer every second, another hides the badge after a
 * delay.
 */
using Korrin.UI.Pets;

namespace Korrin.World;

public sealed record PetInfoBadgeVisualConfig
{
    public LocalizationId LevelLabelLocalizationId { get; init; } = new("pet/Level");
    public LocalizationId CareButtonLabelLocalizationId { get; init; } = new("pet/Care");
    public LocalizationId CatchLabelLocalizationId { get; init; } = new("pet/Catch");
    public LocalizationId UpgradeTimerLabelLocalizationId { get; init; } = new("pet/Growing");
    public LocalizationId AwayLabelLocalizationId { get; init; } = new("pet/Away");
    public LocalizationId DuelScoreLabelLocalizationId { get; init; } = new("pet/Won");
    public float AutoHideDurationSeconds { get; init; } = 3;
}

/// Shows the name and state of a pet above it.
public sealed class PetInfoBadge : SceneComponent
{
    private const float Gap = 0.3f;

    private readonly CoroutineContainer _upgradeTimerRoutine = new();
    private readonly CoroutineContainer _autoHideRoutine = new();
    private PetInfoBadgeViewModel _badge = null!;
    private HintsPopupViewModel _hints = null!;
    private IDateTimeProvider _dateTimeProvider = null!;
    private PetModel? _pet;
    private IPetCollectionService? _service;
    private PetInfoBadgeVisualConfig _visualConfig = new();
    private bool _autoHide;
    /// <summary>
    /// True while the view model is in the popup's list, so that Show and Hide can be called
    /// repeatedly without adding or removing it twice.
    /// </summary>
    private bool _isShown;

    /// The badge has hidden by itself. Then it appears again only with news, not each time the player looks at the pet.
    private bool _isRead;

    /// Metres above the feet of a grown pet; lower for a small one.
    public float Height { get; init; } = 1.7f;

    public void Construct(
        IWindowProvider windowProvider,
        IDateTimeProvider dateTimeProvider,
        IPlayerProvider players,
        IWatchedScenes watched
    )
    {
        _badge = new()
        {
            Hero = () => players.Unit is { IsExist: true, IsActive: true } hero ? hero.Body.Transform : null,
            IsAside = () => watched.IsWatching,
        };
        _hints = windowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
        _dateTimeProvider = dateTimeProvider;
    }

    public void Setup(PetModel pet, IPetCollectionService service, PetInfoBadgeVisualConfig visualConfig, bool autoHide)
    {
        _pet = pet;
        _service = service;
        _visualConfig = visualConfig;
        _autoHide = autoHide;
        Refresh();
        service.Changed += Refresh;
    }

    public void SetupWild(LocalizationId displayName, PetInfoBadgeVisualConfig visualConfig)
    {
        _badge.Name.Value = displayName.ToString()!;
        _badge.Status.Value = (visualConfig.CatchLabelLocalizationId.ToString()!, "");
        _badge.IsTame.Value = false;
        Show();
    }

    protected override void OnDisabled() => Hide();

    protected override void OnEnabled()
    {
        // Without a name nothing has been set up yet; the badge then waits for Setup or SetupWild,
        // which show it themselves.
        if (_badge.Name.Value.Length == 0 || _isRead)
            return;
        Show();
        if (_autoHide)
            _autoHideRoutine.Start(HideLater());
    }

    protected override void OnGone()
    {
        if (_service is { } service)
            service.Changed -= Refresh;
        _upgradeTimerRoutine.Stop();
        _autoHideRoutine.Stop();
        Hide();
    }

    private void Refresh()
    {
        _isRead = false;
        _badge.Name.Value = _pet!.DisplayNameLocalizationId.ToString()!;
        _badge.Level.Value = (_visualConfig.LevelLabelLocalizationId.ToString()!, _pet.Level);
        _badge.IsTame.Value = true;
        var (progress, perLevel) = _pet.CareProgress;
        // A growing pet gets -1 instead of a share. A level that needs fewer than two cares counts
        // as full, which also avoids dividing by zero; otherwise 3 of 4 gives 0.75. The cast
        // prevents integer division, which would give 0 there.
        _badge.Progress.Value =
            _pet.IsUpgrading ? -1
            : perLevel < 2 ? 1
            : progress / (float)perLevel;
        _badge.ProgressText.Value = _pet.IsUpgrading ? "" : $"{progress}/{perLevel}";
        _badge.DuelScore.Value = (_visualConfig.DuelScoreLabelLocalizationId.ToString()!, _pet.DuelWins);
        BuildStatusText();
        if (_pet.IsUpgrading)
            _upgradeTimerRoutine.Start(CountDown());
        else
            _upgradeTimerRoutine.Stop();
        Show();
        if (_autoHide)
            _autoHideRoutine.Start(HideLater());
    }

    private void BuildStatusText() =>
        _badge.Status.Value = _pet!.Status switch
        {
            PetStatus.Upgrading => (
                _visualConfig.UpgradeTimerLabelLocalizationId.ToString()!,
                TimeText(_pet.GetUpgradeRemaining(_dateTimeProvider.UtcNow))
            ),
            PetStatus.Away => (_visualConfig.AwayLabelLocalizationId.ToString()!, ""),
            _ => (_visualConfig.CareButtonLabelLocalizationId.ToString()!, ""),
        };

    /// <summary>
    /// Hours are counted in total, so that days are not lost: 1 day, 2 hours, 3 minutes and 4
    /// seconds gives 26:03:04.
    /// </summary>
    private static string TimeText(TimeSpan left) => $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}";

    private Routine CountDown()
    {
        while (_pet!.IsUpgrading)
        {
            yield return Wait.Seconds(1);
            // Runs after the wait, so the last pass, when growth is over, replaces the timer with
            // the new status. Until then an expired timer stays at 00:00:00, as the remaining time
            // is never below zero.
            BuildStatusText();
        }
    }

    private Routine HideLater()
    {
        yield return Wait.Seconds(_visualConfig.AutoHideDurationSeconds);
        // Counts as read only if the component is working at this moment. A badge that was
        // disabled when its time ran out was not on view, and so appears again in OnEnabled.
        _isRead = IsWorking;
        Hide();
    }

    private void Show()
    {
        if (_isShown || !IsWorking)
            return;
        _isShown = true;
        _badge.Target.Value = Transform;
        // Scaled by the figure found under the same parent, or by 1 if there is none: at scale 0.5
        // the default height gives 1.7 * 0.5 + 0.3 = 1.15 metres.
        _badge.Height.Value = Height * (Transform.Parent?.Find<Figure>(In.AllChildren)?.Transform.Scale.Y ?? 1) + Gap;
        _hints.Badges.Add(_badge);
    }

    private void Hide()
    {
        if (!_isShown)
            return;
        _isShown = false;
        _hints.Badges.Remove(_badge);
    }
}
