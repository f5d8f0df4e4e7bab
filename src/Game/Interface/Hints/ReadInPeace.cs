namespace Korrin.UI;

/// What stands in this box is read at any time: nothing that follows the world lies over it.
public sealed class ReadInPeace : SceneComponent
{
    public static List<UiBox> Kept => Scenes.Services.Get<IWindowProvider>().GetPopup<HintsPopupViewModel>(asSingle: true).Kept;

    protected override void OnEnabled() => Kept.Add(Get<UiBox>());

    protected override void OnDisabled() => Kept.Remove(Get<UiBox>());
}
