namespace Korrin.UI;

/// The name is a term; the duration are seconds.
public readonly record struct MissionJournalRecordDetails(Sprite? MissionIcon, Color IconColor, string Name, float VisibilityDuration);

/// Something new stands in the book of missions.
public sealed class MissionsJournalPopupViewModel : PopupViewModelBase
{
    public INotifyCommand<MissionJournalRecordDetails> ShowRecord { get; } = new NotifyCommand<MissionJournalRecordDetails>();
}

public sealed class MissionsJournalPopupView : PopupViewBase<MissionsJournalPopupViewModel>
{
    public required Picture MissionIcon { get; init; }
    public required LocalizedLabel Message { get; init; }
    public required NoticePanel Panel { get; init; }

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
