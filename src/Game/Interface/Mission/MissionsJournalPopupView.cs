namespace Korrin.UI;

/// The name is a term; the duration is in seconds.
public readonly record struct MissionJournalRecordDetails(Sprite? MissionIcon, Color IconColor, string Name, float VisibilityDuration);

/// Announces a new entry in the mission journal.
public sealed class MissionsJournalPopupViewModel : PopupViewModelBase
{
    public INotifyCommand<MissionJournalRecordDetails> ShowRecord { get; } = new NotifyCommand<MissionJournalRecordDetails>();

    /// Whether the squad's cards are hidden, as while the player watches a scene.
    public bool IsSquadHidden { get; set; }
}

public sealed class MissionsJournalPopupView : PopupViewBase<MissionsJournalPopupViewModel>
{
    /// Pixels from the bottom of the screen while the squad's cards are hidden, which is below all faces; and the speed on the way there,
    /// in pixels a second.
    private const float Foot = 72;
    private const float Speed = 1200;

    private float _overSquad;

    public required Picture MissionIcon { get; init; }
    public required LocalizedLabel Message { get; init; }
    public required NoticePanel Panel { get; init; }

    protected override void OnPrepared() => _overSquad = Panel.Get<UiBox>().Offset.Y;

    protected override void OnFrame()
    {
        var box = Panel.Get<UiBox>();
        var height = ViewModel is { IsSquadHidden: true } ? Foot : _overSquad;
        box.Offset = box.Offset with
        {
            Y = Panel.SceneObject.IsActive ? float.MoveTowards(box.Offset.Y, height, Speed * Clock.RealDelta) : height,
        };
    }

    protected override void OnBind(MissionsJournalPopupViewModel model) =>
        Obey(
            model.ShowRecord,
            record =>
            {
                Message.SetTermOrRawText(record.Name);
                MissionIcon.Sprite = record.MissionIcon;
                MissionIcon.Color = record.IconColor;
                Panel.Reveal(record.VisibilityDuration);
            }
        );
}
