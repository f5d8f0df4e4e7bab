namespace DefaultUtils;

/// An address for buttons to open.
public sealed class Link : SceneComponent
{
    public string Url { get; init; } = "";

    public void OpenUrl() => ServiceUtils.OpenUrl(Url);
}
