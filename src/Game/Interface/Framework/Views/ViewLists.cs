namespace Korrin.UI;

/// The templates of all screens.
public sealed class ScreensConfig
{
    public List<View> Screens { get; init; } = [];
}

/// The templates of all popups. A later one is drawn above an earlier one.
public sealed class PopupsConfig
{
    public List<View> Popups { get; init; } = [];
}

public sealed class NotificationsConfig
{
    public List<View> Notifications { get; init; } = [];
}

/// The templates of small views; variants are asked for by id.
public sealed class ComponentsConfig
{
    public List<View> Components { get; init; } = [];
    public List<TemplateEntry> VariantComponents { get; init; } = [];
}

public sealed record TemplateEntry
{
    public string Id { get; init; } = "";
    public View? Template { get; init; }
}
