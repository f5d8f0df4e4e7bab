namespace Korrin.Cheats;

/// A title with text under it, as high as both need.
public sealed class InfoBlock : SceneComponent
{
    private const float Gap = 6;

    public required Label Title { get; init; }
    public required Label Content { get; init; }

    public void Write(string text)
    {
        if (Content.Text == text)
            return;
        Content.Text = text;
        var box = Get<UiBox>();
        Content.Box.Size = Content.Box.Size with { Y = Content.SizeFor().Y };
        box.Size = box.Size with { Y = Title.Box.Size.Y + Content.Box.Size.Y + Gap };
    }
}
